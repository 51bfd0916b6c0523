/*
 * Takes pictures of the quest page and the daily reward window in several states. Quests are put
 * straight into the quest manager, while daily rewards arrive as a profile message from the
 * server, as news would in play. Each test shows its view once and then changes the data under it,
 * so the later pictures also depend on the open view following the change.
 */
#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Code {

using namespace Game::Client::Engine::UI::ViewModels;

/// Pictures lie below build/road/.
class QuestsPictureTest : public PicturedScreens {
protected:
    using enum Game::Client::Quests::UserQuestState;

    QuestsPictureTest() { Game::Client::UI::Models::BindNoVideos(Services); }
};

TEST_F(QuestsPictureTest, SayWhatToTryNext) {
    // Fifty hours are 2 days and 2 hours; the test plays only about 3 s, so these quests do not
    // run out before the last picture.
    const auto soon = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(50);
    // Quests 1, 50 and 60 are completed and the others are running, some of them without any
    // progress.
    Services.Resolve<Game::Client::Quests::IQuestManager>()->Initialize(
        {{.Id = 1, .State = Completed, .Counter = 3},
         {.Id = 18, .State = Running, .Counter = 21},
         {.Id = 2, .State = Running, .Counter = 4},
         {.Id = 666001, .State = Running},
         {.Id = 34, .State = Running, .Counter = 12},
         {.Id = 38, .State = Running},
         {.Id = 50, .State = Completed, .Counter = 1},
         {.Id = 55, .State = Running, .Counter = 3},
         {.Id = 59, .State = Running},
         {.Id = 60, .State = Completed, .Counter = 1},
         {.Id = 70, .State = Running, .ExpiresAt = soon},
         {.Id = 71, .State = Running, .ExpiresAt = soon},
         {.Id = 72, .State = Running, .ExpiresAt = soon}});
    const auto quests = Manager->ShowView<Game::Client::Engine::UI::ViewModels::Quests::QuestsViewModel>();
    ASSERT_TRUE(quests);
    Play(12);
    SaveShapes("road/quests");
    Tap("Canvas/Pages/Quests/Tabs/Tasks");
    Play(6);
    SavePicture("road/tasks.png");
    Tap("Canvas/Pages/Quests/Tabs/Events");
    Play(6);
    SavePicture("road/events.png");
    // An empty list replaces all quests while the page stays open.
    Services.Resolve<Game::Client::Quests::IQuestManager>()->Initialize({});
    Play(6);
    SavePicture("road/alldone.png");
    ExpectNoErrors();
}

TEST_F(QuestsPictureTest, EachDayBringsSomething) {
    // Both day counts get the same value, and so do both claims. Entry keeps the change, so a
    // later call starts from it.
    const auto come = [&](int days, int claimed) {
        *Entry.DailyLoginReward = {.TotalLoginDays = days,
                                   .ConsecutiveLoginDays = days,
                                   .LastRewardTotal = claimed,
                                   .LastRewardConsecutive = claimed};
        Game::Common::Protocol::ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
    };
    // Three days with two claimed leave one reward to take; come(3, 3) below leaves none.
    come(3, 2);
    ASSERT_TRUE(Manager->ShowView<DailyReward::DailyRewardViewModel>());
    Game::Common::Protocol::CheckRewardTimerS2C timer;
    // Date() drops the time of day, so 24 hours more is the coming midnight.
    timer.TimeUpdate = Core::PreciseDateTime::Now().Date() + Core::TimeSpan::FromHours(24);
    Server->Reply<Game::Common::Protocol::CheckRewardTimerC2S>(timer);
    Play(12);
    SaveShapes("road/daily");
    come(3, 3);
    Play(6);
    SavePicture("road/daily_taken.png");
    ExpectNoErrors();
}

} // namespace Code
