/*
 * Plays the server's part towards the MatchContext of the current room and checks what the context
 * shows and sends. Messages go in through Server and take effect when Dispatcher runs, while Pass
 * moves time on for the countdown of a revenge. Requests that the context sends are counted or
 * read on Server and answered with Reply, so a reply needs its request first. Analytics events are
 * read back from Events.
 */
#include "Game/Client/Fight/Contexts/MatchContext.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/World/Content.h"

namespace Game::Client::Fight::Contexts {

using namespace Common::Protocol;

class MatchContextTest : public Client::Contexts::ContextTest {
protected:
    MatchContextTest() {
        Enter({"MatchContext"});
        // The context comes from the current room, so the room has to be entered first.
        Match = Rooms->Current->RequestContext<MatchContext>();
    }
    // Delivers the state of a play-again offer as a server event, with user 7002 as its one
    // member. Running the dispatcher at the end means that the context has handled the message
    // when this returns.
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

    // Members are built before the constructor's body runs, so these definitions are in place when
    // the context is requested there.
    World::Content Content{[](auto& definitions) {
        definitions.Common = Core::New;
        definitions.Common->BattleRewardsDef =
            Common::Definitions::Models::BattleRewards::BattleRewardsDef{.BonusPercentByLeague = {0, 10, 25}};
    }};
    Core::Ref<MatchContext> Match;
};

TEST_F(MatchContextTest, TellsTheRewardWhenAllElseIsInPlace) {
    int seen = 0;
    // The checks run inside the notification of the reward, not after EndMatch. They would fail if
    // EndMatch set the reward before the results, the mode or the league bonus, because a listener
    // would then read a half-filled context.
    const auto watching =
        Core::Rx::When<&MatchContext::MatchReward>(*Match).Subscribe([&](const auto& reward) {
            if (!reward) return;
            ++seen;
            EXPECT_EQ(Match->Results()->size(), 1u);
            EXPECT_EQ(Match->GameMode(), Common::Definitions::Enums::GameModeCode::FlagCapture);
            // The list {0, 10, 25} has entries for 0 to 2, and a greater league takes the last
            // one.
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
    // 0.96 is 4.8 of 5 seconds: of the 0.25 seconds passed, 0.2 are counted so far, so the bar
    // moves in steps.
    EXPECT_NEAR(Match->PlayAgainTimerProgressBarFillAmount(), 0.96, 1e-5);
    Tell(PlayAgainMode::Revenge, 3, PlayAgainMemberStatus::Agreed);
    // A later state updates the members but doesn't restart a running countdown: 3 seconds instead
    // of 5 leave the bar where it was.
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
    // A refusal has to clear the clicked flag, or the player could not ask a second time.
    Server->Reply<ApiPlayAgainC2S>(reply);
    Dispatcher->Run();
    EXPECT_FALSE(Match->IsPlayAgainClicked()) << "the button works again";

    Rooms->Current->Dispose();
    Pass(1);
    // The countdown ends with its room: a whole second after Dispose the bar still stands at 0.96.
    EXPECT_NEAR(Match->PlayAgainTimerProgressBarFillAmount(), 0.96, 1e-5);
}

/// Unless others wait for him.
TEST_F(MatchContextTest, ARevengeWaitsWhileHeReadsSomethingElse) {
    // Asks to hold or release the countdown, lets the server answer with the status, and returns
    // how much of the bar goes in the next second. With an offer of 10 seconds a running countdown
    // loses about 0.1 and a held one almost nothing.
    const auto hold = [&](bool isHeld, StatusCode status) {
        Match->HoldPlayAgain(isHeld);
        SetMatchStateS2C reply;
        reply.Status = status;
        Server->Reply<SetMatchStateC2S>(reply);
        Dispatcher->Run();
        const float before = Match->PlayAgainTimerProgressBarFillAmount();
        Pass(1);
        return before - Match->PlayAgainTimerProgressBarFillAmount();
    };
    Match->HoldPlayAgain(true);
    EXPECT_EQ(Server->Count<SetMatchStateC2S>(), 0) << "nobody has offered one";
    Tell(PlayAgainMode::Revenge, 10, PlayAgainMemberStatus::Pending);
    EXPECT_LT(hold(true, StatusCode::Ok), 0.03f);
    EXPECT_NEAR(hold(false, StatusCode::Ok), 0.1f, 0.03f);
    // A hold that the server refuses must not stop the bar, since the server's own time runs on.
    EXPECT_NEAR(hold(true, StatusCode::NotAllowed), 0.1f, 0.03f);
}

TEST_F(MatchContextTest, PlayersWhoAgreeGoOnTogether) {
    ApiMsgPlayAgain::GoToMatchmakingS2C next;
    next.Descriptor = "sq7";
    ApiPlayAgainEvent message;
    message.Msg = next;
    Server->Receive(message);
    Dispatcher->Run();
    EXPECT_EQ(Rooms->Joined, std::vector{Client::Rooms::RoomTypeCode::MatchMaking});
    EXPECT_EQ(Rooms->LastDescriptor, Core::Text("sq7"));
}

TEST_F(MatchContextTest, TellsWhetherTheServerHoldsTheMatch) {
    std::vector<bool> told;
    for (const auto status : {StatusCode::Ok, StatusCode::NotAllowed}) {
        const auto waiting =
            Match->SetMatchState(true).Subscribe([&](bool isDone) { told.push_back(isDone); });
        EXPECT_TRUE(Server->Last<SetMatchStateC2S>()->IsPause);
        SetMatchStateS2C reply;
        reply.Status = status;
        Server->Reply<SetMatchStateC2S>(reply);
        // The subscription gets its value here, when the reply is handled: true for Ok and false
        // for NotAllowed. A refusal is thus an ordinary value and not an error.
        Dispatcher->Run();
    }
    EXPECT_EQ(told, (std::vector{true, false}));
}

TEST_F(MatchContextTest, AnalyticsHearOfResultsThatTheUserSees) {
    using Common::Entities::MatchResult::PlayerMatchRewardDetailedDto;
    using Event = Analytics::GameViewEventMatchResultsViewEnabled;
    Common::Definitions::Models::Inventory::CharacterSkinDef skin;
    skin.CharacterId = 3;
    PlayerMatchResult own{.TeamId = 1, .IsCurrent = true, .Place = 2, .Score = 5};
    // The result keeps a pointer to the skin, so the skin has to outlive the results made from it.
    own.PlayerDescriptor.SkinDef = &skin;
    const PlayerMatchResult other{.TeamId = 2, .Place = 1, .Score = 7};
    PlayerMatchRewardDto reward;
    reward.DetailedReceived = Core::New;
    reward.DetailedReceived->Vudovaz = PlayerMatchRewardDetailedDto{.BaseValue = 10, .EnemyBonus = 4};
    reward.DetailedReceived->Bp = Core::New;
    const auto tell = [&](std::vector<PlayerMatchResult> results, int mode) {
        Match->EndMatch(std::move(results), reward, {}, GameModeIdent::Decode(mode), 1);
        // Ending the match may leave events behind. Clearing them ensures that Last finds just
        // what SendMatchResultEvent sent, or nothing.
        Events->All.clear();
        SendMatchResultEvent(*Match, Client::Rooms::RoomTypeCode::Battle);
        return Events->Last<Event>();
    };

    // Mode 40 reports the place from the user's own row. Mode 102 reports 3 although that row says
    // 2, and gives the score with the user's team first, 5-7. Without an opposing row there is no
    // score to tell.
    struct {
        int Mode;
        std::vector<PlayerMatchResult> Results;
        int Place;
        Core::Text Score;
    } const cases[] = {{40, {other, own}, 2, {}}, {102, {other, own}, 3, "5-7"}, {102, {own}, 3, {}}};
    for (const auto& [mode, results, place, score] : cases) {
        const auto event = tell(results, mode);
        ASSERT_TRUE(event);
        EXPECT_EQ(event->Place, place);
        EXPECT_EQ(event->LamaScore, score);
        // The reward is the sum of its parts, 10 of base value and 4 of enemy bonus.
        EXPECT_EQ(event->MurbleReward, 14);
        EXPECT_EQ(event->CharacterId, 3);
    }
    EXPECT_FALSE(tell({other}, 40)) << "he wasn't there";
}

} // namespace Game::Client::Fight::Contexts
