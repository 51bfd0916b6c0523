#include "Code/IoC/LocalNotification/GameNotificationManager.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Services/RecordedDevice.h"

#include <gtest/gtest.h>

namespace Code::IoC::LocalNotification {

using namespace Game::Client;
using Core::DateTime, Core::TimeSpan;

struct PlannedReminders : Kit::Reminders {
    // Each plan replaces the whole list, so a test sees the latest plan alone. That also ends the
    // life of pointers that Find gave out before.
    void Plan(const std::vector<Kit::Reminder>& reminders) override { All = reminders; }
    void Clear() override { All.clear(); }
    bool HasLaunched() const override { return false; }

    const Kit::Reminder* Find(int id) const {
        const auto found = std::ranges::find(All, id, &Kit::Reminder::Id);
        return found != All.end() ? &*found : nullptr;
    }

    std::vector<Kit::Reminder> All;
};

struct Permission : Engine::DevicePermissions::IDevicePermissionsManager {
    bool HasPermission(Engine::DevicePermissions::DevicePermissionType) const override { return IsGranted; }
    Core::Coroutines::Coroutine
    Validate(std::vector<Engine::DevicePermissions::DevicePermissionType>) override {
        return {};
    }
    bool IsGranted = true;
};

// One object answers for both sources and is handed to the manager twice. Writes are dropped, so
// just the test decides what is read.
struct KnownInfo : Contexts::IChampionshipInfoIO, Contexts::IDailyLoginRewardInfoIO {
    std::optional<Contexts::ChampionshipInfo> TryReadChampionshipInfo() const override {
        return Championship;
    }
    void WriteChampionshipInfo(const Contexts::ChampionshipInfo&) override {}
    Contexts::DailyLoginRewardInfo ReadDailyLoginRewardInfo() const override { return Reward; }
    void WriteDailyLoginRewardInfo(const Contexts::DailyLoginRewardInfo&) override {}

    std::optional<Contexts::ChampionshipInfo> Championship;
    Contexts::DailyLoginRewardInfo Reward;
};

class GameNotificationTest : public testing::Test {
protected:
    GameNotificationTest() {
        // The one text loaded is for reward 1605, the id that the reward test uses.
        Localizer->LoadStaticLocale({{"PUSH_TIME_TO_NEXT_BIG_REWARD_TEXT_1605", "In {0} days"}});
    }

    /// 2026-03-09 is day 68 of its year.
    void PlanAt(int hour, int minute) {
        // Reminders are due at local hours while the clock takes universal time. Starting from a
        // local time and converting it keeps the expectations the same in any time zone.
        Now = DateTime(2026, 3, 9, hour, minute, 0, Core::DateTimeKind::Local);
        const Core::TestClock clock(Now.ToUniversalTime());
        Manager.ScheduleNotifications();
    }
    /// "9 17" is 17:00 on the 9th.
    std::string TimeOf(int id) const {
        // A reminder that isn't planned gives an empty string, so one comparison covers both
        // absence and time. Minutes are left out.
        const auto reminder = Reminders->Find(id);
        return reminder ? fmt::format("{} {}", reminder->Time.Day(), reminder->Time.TimeOfDay().Hours()) : "";
    }

    Core::RecordedLog Log;
    Core::TempFolder Folder;
    DateTime Now;
    Core::Ref<PlannedReminders> Reminders = Core::Make<PlannedReminders>();
    Core::Ref<Core::ILocalPlayerPrefs> Prefs = Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path));
    Core::Ref<App::Localizer> Localizer = Core::Make<App::Localizer>(
        Core::Dep(Prefs), Core::Dep<Kit::Device>(Core::Make<Kit::RecordedDevice>()),
        Core::Dep(Core::LogManager::GetLogger("Localizer")));
    Core::Ref<Permission> Allowed = Core::Make<Permission>();
    Core::Ref<KnownInfo> Known = Core::Make<KnownInfo>();
    // Comes last because members are built in the order of their declaration and the manager takes
    // those above.
    GameNotificationManager Manager{
        Reminders, Localizer, Prefs, Allowed, Known, Known, Core::LogManager::GetLogger("Notifications")};
};

TEST_F(GameNotificationTest, RemindersComeAtTheNextHourOfTheirs) {
    PlanAt(16, 59);
    EXPECT_EQ(TimeOf(2), "9 17");
    EXPECT_TRUE(Reminders->Find(2)->RepeatsDaily);
    EXPECT_EQ(TimeOf(4), "12 19"); // the game is new on this device
    EXPECT_EQ(TimeOf(5), "16 19");
    // An hour that has just struck counts as gone: at 16:59 the reminder was still due on the 9th,
    // at 17:00 it moves to the 10th.
    PlanAt(17, 0);
    EXPECT_EQ(TimeOf(2), "10 17");
    // The two reminders come 3 and 7 days after the install day. From the 5th that gives the 8th,
    // which is past and isn't planned, and the 12th; from the 9th it gave the 12th and the 16th.
    Prefs->SetString("InstallDayKey", "05.03.2026");
    PlanAt(11, 0);
    EXPECT_EQ(TimeOf(4), "");
    EXPECT_EQ(TimeOf(5), "12 19");

    Allowed->IsGranted = false;
    // Emptied by hand, so that the count below can't come from the earlier plan.
    Reminders->All.clear();
    PlanAt(11, 0);
    EXPECT_EQ(Reminders->All.size(), 0u);
}

TEST_F(GameNotificationTest, TenDaysAheadRewardsAndFriendsTakeTurns) {
    PlanAt(11, 0);
    // Mornings begin tomorrow, an odd day, and then there is a reward to speak of or nothing.
    EXPECT_EQ(Reminders->All.size(), 4u + 5 + 10);
    // The last digit goes up with the days: 100 is the first morning, the 10th, and 111 the
    // second. The afternoon row starts a day earlier, with 120 on the 9th and 131 on the 10th.
    EXPECT_EQ(TimeOf(111), "11 10");
    EXPECT_EQ(TimeOf(120), "9 13");
    EXPECT_EQ(TimeOf(131), "10 13");
    // An active reward fills the five odd mornings that were left out before, so the mornings grow
    // from 5 to 10.
    Known->Reward = {.IsActive = true, .NextBigRewardStuffId = 1605, .DaysToNextBigReward = 4};
    PlanAt(11, 0);
    EXPECT_EQ(Reminders->All.size(), 4u + 10 + 10);
    EXPECT_EQ(TimeOf(100), "10 10");
    EXPECT_EQ(Reminders->Find(100)->Body, "In 4 days");
}

TEST_F(GameNotificationTest, AChampionshipTellsOfItsEndAndOfTheNext) {
    const auto end = DateTime(2026, 3, 9, 14, 0, 0, Core::DateTimeKind::Local).ToUniversalTime();
    Known->Championship = {.IsRunning = true, .ExpireTime = end};
    PlanAt(11, 0); // too late for a last call
    // The end is at 14:00 and the next championship is announced 12 hours later, at 2:00 on the
    // 10th. With the last call missed, two reminders join the 19 of a plan without a championship.
    EXPECT_EQ(TimeOf(7) + "," + TimeOf(8) + "," + TimeOf(9), ",9 14,10 2");
    EXPECT_EQ(Reminders->All.size(), 21u);
    PlanAt(10, 0);
    EXPECT_EQ(TimeOf(7), "9 10");
    // When none is running, the same time is taken as the start of the next one, so reminder 9
    // comes at 14:00 itself, without the 12 hours.
    Known->Championship->IsRunning = false;
    PlanAt(10, 0);
    EXPECT_EQ(TimeOf(7) + "," + TimeOf(8) + "," + TimeOf(9), ",,9 14");
    Known->Championship = Contexts::ChampionshipInfo(); // there was none yet
    PlanAt(10, 0);
    EXPECT_EQ(TimeOf(9), "");
    EXPECT_EQ(TimeOf(2), "9 17");
}

} // namespace Code::IoC::LocalNotification
