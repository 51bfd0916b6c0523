/*
 * Plans the local reminders that the device shows while the game is closed. ScheduleNotifications
 * checks the localizer and the permission, lets MakePlan gather the reminders with their texts and
 * times, and gives them to the device in one call. MakePlan draws on the install day in the prefs,
 * the stored championship and the stored daily reward. Both public calls that touch the device do
 * nothing but log until the localizer is initialized, and they log exceptions instead of passing
 * them on.
 */
#include "Code/IoC/LocalNotification/GameNotificationManager.h"

#include "Core/Base/Random.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Extensions/StringExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Code::IoC::LocalNotification {

using Core::DateTime, Core::TimeSpan;
using Game::Client::Engine::DevicePermissions::DevicePermissionType;
using namespace Game::Client::UI::Extensions;

namespace {

// The numbers that grow with the day stand ten apart, so ten is the most that fits: with an
// eleventh day TimeToNextBigReward + 10 would be 110, the number of CollectDailyLoginReward.
constexpr int PrePlaningDaysCount = 10;
constexpr const char* InstallDayKey = "InstallDayKey"; // "24.12.2026"

// The device knows a reminder by its number. The four below have one more for each day ahead.
enum NotificationId {
    // Values without a number count on from the one before: DoubleReward is 3, SevenDays is 5 and
    // ChampionshipNew is 9. A value put in between would shift those after it, so keep all numbers
    // distinct.
    PlayAgain = 2,
    DoubleReward,
    ThreeDays,
    SevenDays,
    ChampionshipEndSoon = 7,
    ChampionshipEnd,
    ChampionshipNew,
    TimeToNextBigReward = 100,
    CollectDailyLoginReward = 110,
    ChampionshipPlace = 120,
    NewFriend = 130
};

// Counts from 1, so 1 January is 1. After a year of 365 days two odd days meet, 365 and 1, and the
// alternation in MakePlan repeats one kind there.
int DayOfYear(DateTime time) {
    return (time.Date() - DateTime(time.Year(), 1, 1)).Days() + 1;
}

} // namespace

/// What is to come, with its texts.
class GameNotificationManager::Plan {
public:
    explicit Plan(const Core::Client::ILocalizer& localizer) : _localizer(localizer) {}

    /// The texts stand under PUSH_<name>_HEADER and PUSH_<name>_TEXT; what follows there is the suffix.
    template <class... Args>
    Kit::Reminder& Add(int id, std::string_view name, DateTime time, std::string_view suffix = "",
                       const Args&... args) {
        // For the name CHAMPIONSHIP_END and the suffix _2 the keys are
        // PUSH_CHAMPIONSHIP_END_HEADER_2 and PUSH_CHAMPIONSHIP_END_TEXT_2. The same args go into
        // both texts.
        const auto localize = [&](std::string_view part) {
            return LocalizeAndFormat(
                _localizer,
                ToLocalizedFormatString(fmt::format("PUSH_{}_{}{}", name, part, suffix), args...));
        };
        // The reference points into the vector and may dangle after the next Add, so use it at
        // once, as MakePlan does for RepeatsDaily.
        return Reminders.emplace_back(Kit::Reminder{.Id = id,
                                                    .Title = localize("HEADER"),
                                                    .Body = localize("TEXT"),
                                                    .Time = time,
                                                    .SmallIcon = "app_icon_small",
                                                    .LargeIcon = "app_icon_large"});
    }
    /// One of several wordings.
    void AddOneOf(int variants, int id, std::string_view name, DateTime time) {
        // The number is drawn once for each reminder, so the header and the text belong to the
        // same wording.
        Add(id, name, time, fmt::format("_{}", Core::ConcurrentRandom::Instance().Next(variants)));
    }

    std::vector<Kit::Reminder> Reminders;

private:
    // Only a reference: the localizer must outlive the plan.
    const Core::Client::ILocalizer& _localizer;
};

GameNotificationManager::GameNotificationManager(
    Core::Dep<Kit::Reminders> reminders, Core::Dep<Game::Client::App::Localizer> localizer,
    Core::Dep<Core::ILocalPlayerPrefs> prefs,
    Core::Dep<Game::Client::Engine::DevicePermissions::IDevicePermissionsManager> permissions,
    Core::Dep<Game::Client::Contexts::IChampionshipInfoIO> championship,
    Core::Dep<Game::Client::Contexts::IDailyLoginRewardInfoIO> dailyLoginReward, Core::Dep<Core::ILogger> log)
    : _reminders(std::move(reminders))
    , _localizer(std::move(localizer))
    , _prefs(std::move(prefs))
    , _permissions(std::move(permissions))
    , _championship(std::move(championship))
    , _dailyLoginReward(std::move(dailyLoginReward))
    , _log(std::move(log)) {}

bool GameNotificationManager::IsAllowed() const {
    return _permissions->HasPermission(DevicePermissionType::Notifications);
}

void GameNotificationManager::ScheduleNotifications() {
    if (!_localizer->IsInitialized())
        return _log->Warn("ScheduleNotifications couldn't be started due localizer not initialized");
    try {
        if (!IsAllowed()) return;
        const auto plan = MakePlan();
        _reminders->Plan(plan.Reminders);
        _log->Info("schedule notifications.count: {0}", plan.Reminders.size());
    } catch (...) {
        _log->Error("ERROR ScheduleNotifications", std::current_exception());
    }
}

void GameNotificationManager::CancelAllNotification() {
    if (!_localizer->IsInitialized())
        return _log->Info("CancelAllNotification couldn't be started due localizer not initialized");
    try {
        if (IsAllowed()) _reminders->Clear();
    } catch (...) {
        _log->Error("ERROR CancelAllNotification", std::current_exception());
    }
}

GameNotificationManager::Plan GameNotificationManager::MakePlan() {
    // One reading of the clock serves the whole plan, so no two reminders can disagree about what
    // today is. Times are local, since the hours below are meant for the player's own day.
    const auto now = Core::PreciseDateTime::Now().ToLocalTime(), today = now.Date();
    const auto at = [](DateTime day, int hour) { return day + TimeSpan::FromHours(hour); };
    // The next time the clock shows that hour. At 16:00 next(17) is today at 17:00; at 17:00 sharp
    // it is already tomorrow, because the comparison is strict.
    const auto next = [&](int hour) {
        return at(now < at(today, hour) ? today : today + TimeSpan::FromDays(1), hour);
    };
    Plan plan(*_localizer);

    // The device repeats this one and the next daily, so a single entry is enough and the loop
    // below needn't plan them.
    plan.Add(PlayAgain, "PLAY_AGAIN", next(17)).RepeatsDaily = true;
    plan.Add(DoubleReward, "DOUBLE_REWARD", next(21)).RepeatsDaily = true;
    const auto installDay = GetInstallDay(today);
    // Installed on 24 December, the player is reminded on the 27th at 19:00. Once that moment has
    // passed, nothing is added, and the same holds for the seventh day.
    if (const auto time = at(installDay + TimeSpan::FromDays(3), 19); time > now)
        plan.Add(ThreeDays, "THREE_DAY", time);
    if (const auto time = at(installDay + TimeSpan::FromDays(7), 19); time > now)
        plan.Add(SevenDays, "SEVEN_DAY", time);

    const auto championship = _championship->TryReadChampionshipInfo();
    // Where none has run yet, the server gives no time.
    if (championship && championship->ExpireTime > DateTime::MinValue &&
        championship->ExpireTime < DateTime::MaxValue) {
        const auto end = championship->ExpireTime.ToLocalTime();
        if (championship->IsRunning) {
            // For an end at 20:00 this is 16:00. With less than four hours left it is skipped, and
            // only the end itself is announced.
            if (const auto soon = end - TimeSpan::FromHours(4); soon >= now)
                plan.AddOneOf(2, ChampionshipEndSoon, "CHAMPIONSHIP_END_SOON", soon);
            plan.AddOneOf(4, ChampionshipEnd, "CHAMPIONSHIP_END", end);
        }
        // For a running championship at adds twelve hours to the moment of the end and doesn't
        // mean noon: an end at 20:00 gives 08:00 the next day. If none is running, the stored time
        // itself is used.
        plan.AddOneOf(3, ChampionshipNew, "CHAMPIONSHIP_NEW", championship->IsRunning ? at(end, 12) : end);
    }

    const auto reward = _dailyLoginReward->ReadDailyLoginRewardInfo();
    for (int day = 0; day < PrePlaningDaysCount; ++day) {
        // Each row finds its own first day. Planned at 11:00, the mornings begin tomorrow but the
        // afternoons today, so one value of day can stand for two dates.
        const auto morning = next(10) + TimeSpan::FromDays(day),
                   afternoon = next(13) + TimeSpan::FromDays(day);
        // The kind depends on the date and not on the loop's counter, so planning again on another
        // day keeps the same kind for each date. 10 January is even and gets the daily reward; 11
        // January gets the big one, or nothing in the morning if that isn't active.
        if (DayOfYear(morning) % 2 == 0)
            plan.AddOneOf(3, CollectDailyLoginReward + day, "COLLECT_DAILY_LOGIN_REWARD", morning);
        else if (reward.IsActive)
            plan.Add(TimeToNextBigReward + day, "TIME_TO_NEXT_BIG_REWARD", morning,
                     fmt::format("_{}", reward.NextBigRewardStuffId), reward.DaysToNextBigReward);
        if (DayOfYear(afternoon) % 2 == 0)
            plan.AddOneOf(3, ChampionshipPlace + day, "CHAMPIONSHIP_PLACE", afternoon);
        else
            plan.AddOneOf(3, NewFriend + day, "NEW_FRIEND", afternoon);
    }
    return plan;
}

/// Today, when nothing is known of it.
DateTime GameNotificationManager::GetInstallDay(DateTime today) {
    // "24.12.2026" is turned into "2026-12-24" for Parse. An empty text, another shape or an
    // impossible date falls through, and today is stored in its place.
    const auto text = _prefs->GetString(InstallDayKey);
    if (text.size() == 10 && text[2] == '.' && text[5] == '.')
        if (const auto day =
                DateTime::Parse(text.substr(6) + "-" + text.substr(3, 2) + "-" + text.substr(0, 2)))
            return *day;
    // The zeros in front keep the text at ten characters, as in "05.01.2026", which the check
    // above needs at the next reading.
    _prefs->SetString(InstallDayKey,
                      fmt::format("{:02}.{:02}.{:04}", today.Day(), today.Month(), today.Year()));
    return today;
}

} // namespace Code::IoC::LocalNotification
