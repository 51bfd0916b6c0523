#include "Game/Client/Fight/Contexts/MatchContext.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/World/Content.h"

namespace Game::Client::Fight::Contexts {

using namespace Common::Protocol;

class MatchContextTest : public Client::Contexts::ContextTest {
protected:
    MatchContextTest() {
        Enter({"MatchContext"});
        Match = Rooms->Current->RequestContext<MatchContext>();
    }
    void Tell(PlayAgainMode mode, double seconds, PlayAgainMemberStatus status) {
        ApiMsgPlayAgain::StateS2C state;
        state.Mode = mode;
        state.UntilTimerFinish = Core::TimeSpan::FromSeconds(seconds);
        state.Members = {PlayAgainMemberDto{.UserId = 7002, .Status = status}};
        ApiPlayAgainEvent message;
        message.Msg = state;
        Server->Receive(message);
        Dispatcher->Run();
    }

    World::Content Content{[](auto& definitions) {
        definitions.Common = Core::New;
        definitions.Common->BattleRewardsDef =
            Common::Definitions::Models::BattleRewards::BattleRewardsDef{.BonusPercentByLeague = {0, 10, 25}};
    }};
    Core::Ref<MatchContext> Match;
};

TEST_F(MatchContextTest, TellsTheRewardWhenAllElseIsInPlace) {
    int seen = 0;
    const auto watching =
        Core::Rx::When<&MatchContext::MatchReward>(*Match).Subscribe([&](const auto& reward) {
            if (!reward) return;
            ++seen;
            EXPECT_EQ(Match->Results()->size(), 1u);
            EXPECT_EQ(Match->GameMode(), Common::Definitions::Enums::GameModeCode::FlagCapture);
            EXPECT_EQ(Match->LeagueBonusPercent(), 25) << "league 9 is beyond the list";
            EXPECT_TRUE(Match->IsCurrentUserCharacterTired());
        });
    Match->EndMatch({PlayerMatchResult{.IsCurrent = true, .IsTired = true}},
                    PlayerMatchRewardDto{.League = 9}, {}, GameModeIdent::Decode(40), 1);
    EXPECT_EQ(seen, 1);
}

TEST_F(MatchContextTest, ARevengeCountsDownByItself) {
    Tell(PlayAgainMode::Revenge, 5, PlayAgainMemberStatus::Pending);
    EXPECT_FLOAT_EQ(Match->PlayAgainTimerProgressBarFillAmount(), 1);
    Pass(0.25);
    EXPECT_NEAR(Match->PlayAgainTimerProgressBarFillAmount(), 0.96, 1e-5);
    Tell(PlayAgainMode::Revenge, 3, PlayAgainMemberStatus::Agreed);
    EXPECT_NEAR(Match->PlayAgainTimerProgressBarFillAmount(), 0.96, 1e-5);
    EXPECT_EQ(Match->PlayAgainMembers()->at(0)->Status(), PlayAgainMemberStatus::Agreed);

    Match->PlayAgain();
    EXPECT_EQ(Server->Count<ApiPlayAgainC2S>(), 1);
    EXPECT_EQ(Events->Last<Analytics::GameViewEventBattleResultsPlayAgainButtonClick>()->ActionName,
              "Revenge");
    EXPECT_TRUE(Match->IsPlayAgainClicked());
    ApiMsgPlayAgain::AgreeS2C refusal;
    refusal.Result = StatusCode::NotAllowed;
    ApiPlayAgainS2C reply;
    reply.Msg = refusal;
    Server->Reply<ApiPlayAgainC2S>(reply);
    Dispatcher->Run();
    EXPECT_FALSE(Match->IsPlayAgainClicked()) << "the button works again";

    Rooms->Current->Dispose();
    Pass(1);
    EXPECT_NEAR(Match->PlayAgainTimerProgressBarFillAmount(), 0.96, 1e-5);
}

} // namespace Game::Client::Fight::Contexts
