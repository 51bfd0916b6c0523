/*
 * Takes pictures of what a player sees after a match: the ranking, the team result, the page of
 * rewards and the windows about an empty treasury. Each test ends a match through Results.End with
 * made-up players and rewards, and only then shows a view, which finds the result there. Server
 * messages are added where a page has more to tell. Play picks the moment of each picture.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryEmptyViewModel.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryFirstEmptyViewModel.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Code/ResultsScreens.h"

namespace Code {

using namespace Game::Common::Protocol;
using Game::Common::Protocol::Service::ApiMsgHighScores;
using Game::Common::Protocol::Service::ApiMsgPlayAgain;

/// Pictures lie below build/results/.
class ResultsPictureTest : public ResultsScreens {};

TEST_F(ResultsPictureTest, SomebodyElseHasWon) {
    // The user is the third of four and has place 3.
    Results.End(*Rooms, Players(3), Reward());
    ASSERT_TRUE(Manager->ShowView<MatchResultsViewModel>());
    // One run of the view is caught at 1.2 s, at 3.5 s and from 4 s on, so changing one Play
    // shifts all later pictures.
    Play(12);
    SavePicture("results/message.png");
    Play(23);
    SavePicture("results/landing.png");
    Play(5);
    SaveShapes("results/versus");
    ExpectNoErrors();
}

TEST_F(ResultsPictureTest, TheTeamHasWon) {
    // In teams the third player belongs to team 1, which has place 1, so the user wins.
    Results.End(*Rooms, Players(3, true), Reward());
    ASSERT_TRUE(Manager->ShowView<CoopMatchResultsViewModel>());
    Play(40);
    SavePicture("results/team.png");
    // Takes the first result away, so that the second is not drawn over it.
    Manager->ResetLayers();
    auto players = Players(2, true);
    // Players gives two teams with places 1 and 2; here all four become one team at place 4.
    for (auto& player : players) player.TeamId = 1, player.Place = 4;
    Services.Resolve<UserProfile::CharDifficultySnapshotContainer>()->SaveSnapshot(
        1, 2); // a hard league for him
    Results.End(*Rooms, players, Reward());
    ASSERT_TRUE(Manager->ShowView<CoopMatchResultsViewModel>());
    Play(40);
    SavePicture("results/team_alone.png");
    ExpectNoErrors();
}

TEST_F(ResultsPictureTest, WhatItHasBrought) {
    // Progress has to be there before the page is made, for the page to tell of it.
    MoveQuests();
    Results.End(*Rooms, Players(2), Reward(), {.Vudovaz = 64, .Bp = 40});
    const auto page = Manager->ShowView<MatchResultPlayerInfoViewModelRevised>();
    ASSERT_TRUE(page);
    ApiMsgHighScores::ContestCounterChangedS2C contest;
    contest.ContestType = Game::Common::Entities::HighScores::HighScoresContestType::Vudovaz;
    contest.Streak = 1;
    contest.Counter = 128;
    contest.CounterDiff = 41;
    contest.CounterToNeighbor = 12;
    contest.Place = 57;
    contest.PlaceTop = 100;
    Server->Receive(Wrap<ApiHighScoresEvent>(contest));
    ApiMsgPlayAgain::StateS2C offer;
    offer.Mode = PlayAgainMode::Revenge;
    // The test plays about 3 s after this, so the offer is still open in each picture.
    offer.UntilTimerFinish = Core::TimeSpan::FromSeconds(30);
    using enum Game::Common::Entities::PlayAgain::PlayAgainMemberStatus;
    // The first element is written as std::pair to give the list its type; the braces after it
    // follow. There is one member for each of three answers.
    for (const auto& [skin, status] : {std::pair(6102, Agreed), {6101, Pending}, {6112, Refused}})
        offer.Members.push_back(Game::Common::Entities::PlayAgain::PlayAgainMemberDto{
            .UserId = 2, .SkinId = skin, .Status = status});
    Server->Receive(Wrap<ApiPlayAgainEvent>(offer));
    // Runs what the messages have queued before the page is played.
    Dispatcher->Run();
    Play(25);
    SavePicture("results/page_counting.png");
    // The picture before shows the page still counting; the tap comes before the final shapes.
    // SaveShapes plays 0.2 s before its first picture, so no Play is needed here.
    Tap("Canvas/Hub/MatchResultsPlayerInfoScreen/Page/Tap");
    SaveShapes("results/page");
    ExpectNoErrors();
}

TEST_F(ResultsPictureTest, ANewcomerIsShownWhereItComesFrom) {
    using namespace Game::Common::Definitions::Enums;
    // No quests and no server messages this time, but the match is given a mode and a slot.
    Results.End(*Rooms, Players(1), Reward(), {.Vudovaz = 64, .Bp = 40},
                {GameModeCode::BattleForVudovaz, GameModeConfigSlot::C3});
    ASSERT_TRUE(Manager->ShowView<MatchResultPlayerInfoViewModelRevised>());
    Play(5);
    Tap("Canvas/Hub/MatchResultsPlayerInfoScreen/Page/Tap");
    Play(5);
    SavePicture("results/page_newcomer.png");
    ExpectNoErrors();
}

TEST_F(ResultsPictureTest, TheTreasuryHasRunEmpty) {
    Results.End(*Rooms, Players(2), Reward(), {.Bp = 12});
    // The group is set and the profile initialized before each window is made, so the two pictures
    // differ only by the group.
    for (const bool hasVipPass : {false, true}) { // to buy
        Entry.TestGroup = hasVipPass ? "" : "vip_available:b";
        Profile->Initialize(Entry);
        const auto window = Manager->ShowView<TreasuryEmptyViewModel>();
        ASSERT_TRUE(window);
        Play(5);
        SavePicture(hasVipPass ? "results/refill_vip.png" : "results/refill.png");
        // Otherwise the second window would open over the first.
        window->Dispose();
    }
    const auto first = Manager->ShowView<TreasuryFirstEmptyViewModel>();
    ASSERT_TRUE(first);
    // This view is given its result by hand, with the same 12 that ended the match.
    first->InitFromPlayerResult({.Bp = 12}, true);
    Play(5);
    SavePicture("results/firstempty.png");
    ExpectNoErrors();
}

} // namespace Code
