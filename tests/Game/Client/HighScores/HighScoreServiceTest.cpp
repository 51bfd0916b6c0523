/*
 * Feeds the high score service with pushed events and replies and checks what it knows of current,
 * completed and finished contests. Push wraps a message as an event the server sends by itself;
 * Reply answers a request, so it needs a call such as FinishContest before it. Messages for the
 * player and the results of calls land in Told together.
 */
#include "Game/Client/HighScores/HighScoreService.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::HighScores {

using namespace Common::Protocol;
using enum UserHighScoresContestState;
using Common::Entities::HighScores::HighScoresUserContestState;

class HighScoreServiceTest : public ClientTest {
protected:
    HighScoreServiceTest() {
        // The preferences are real ones kept in a temporary folder, and are bound before the
        // service is created.
        Services.Bind<Core::ILocalPlayerPrefs>().ToObject(
            Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path)));
        Scores = Services.Create<HighScoreService>();
        Scores->Initialize();
        Scores->Info().Subscribe([this](const auto& message) { Told.push_back(message->ToString()); });
    }
    template <class T> void Push(T message) { Server->Receive(Wrap<ApiHighScoresEvent>(std::move(message))); }
    template <class T> void Reply(T message) {
        Server->Reply<ApiHighScoresC2S>(Wrap<ApiHighScoresS2C>(std::move(message)));
    }

    Core::TempFolder Folder;
    Core::Ref<HighScoreService> Scores;
    std::vector<std::string> Told;
};

TEST_F(HighScoreServiceTest, RewardsOfTheCompletedContestAreCollected) {
    // Asked for before any model has come, so there is no contest to give: the expected list
    // starts with the not-found message and has no "a contest".
    Scores->GetContestCompleted().Subscribe([this](const auto&) { Told.push_back("a contest"); });
    ApiMsgHighScores::ClientModelInitS2C model;
    model.MyContestStates = {HighScoresUserContestState{.ContestId = 4, .State = Finished},
                             HighScoresUserContestState{.ContestId = 5, .State = Completed}};
    model.CurrentContest = HighScoresContestInfo{.ContestId = 6};
    Push(model);
    EXPECT_TRUE(Scores->HasContestCompleted());
    EXPECT_EQ(Scores->PreviousContestId(), 4);
    EXPECT_EQ(Scores->CurrentContestId(), 6);

    Scores->FinishContest().Subscribe(
        [this](const RewardList& rewards) { Told.push_back(std::to_string(rewards.size())); });
    ApiMsgHighScores::FinishContestS2C reply;
    reply.Rewards = {Common::Definitions::Models::Stuff::StuffRewardDescription{}};
    // The reply carries contest 5 itself with its board, which moves the previous contest on from
    // 4 to 5 and lets GetContest(5) below do without a request.
    reply.LastContestInfo = ApiMsgHighScores::GetContestInfoS2C();
    reply.LastContestInfo->Info = HighScoresContestInfo{.ContestId = 5};
    reply.LastContestInfo->Board = Core::New;
    Reply(reply);
    EXPECT_FALSE(Scores->HasContestCompleted());
    EXPECT_EQ(Scores->PreviousContestId(), 5);
    EXPECT_EQ(Told, (std::vector<std::string>{"HIGHSCORE_CONTESTNOTFOUND_MESSAGE", "1"}));

    const int sent = Server->Count<ApiHighScoresC2S>();
    Scores->GetContest(5); // over, and all is known of it
    EXPECT_EQ(Server->Count<ApiHighScoresC2S>(), sent);
    Scores->GetContest(6);
    EXPECT_EQ(Server->Count<ApiHighScoresC2S>(), sent + 1);
}

TEST_F(HighScoreServiceTest, ABrokenStreakCanBeSaved) {
    EXPECT_TRUE(Scores->IsStreakActive());
    ApiMsgHighScores::ContestCounterChangedS2C counter;
    counter.Streak = 3;
    Push(counter);
    ApiMsgHighScores::ContestStateChangedS2C state;
    state.ContestId = 6;
    // The streak ends with this state although a counter of 3 came before; the same contest going
    // back to Streak restores it.
    state.State = Broken;
    Push(state);
    EXPECT_FALSE(Scores->IsStreakActive());
    state.State = Streak;
    Push(state);
    EXPECT_TRUE(Scores->IsStreakActive());
}

} // namespace Game::Client::HighScores
