/*
 * Takes three players through deaths, a replacement by a bot and a pause, and checks the single
 * report at the end. Deaths are signalled straight to the tracker for net id 2, so nobody has to
 * fight.
 */
#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight {

using Rows = std::vector<Entities::MatchResult::PlayerBattleRawStatsDto>;
using ::testing::ElementsAre;

TEST(GameModeBase, ReportsOnceWhatTheParticipantsHaveDone) {
    TestMatch match({7, 9, 8});
    std::vector<Rows> reports;
    match.Match->OnFinished.Add([&](const Rows& rows) { reports.push_back(rows); });
    const int scores[] = {50, 50, 30};
    for (uint8_t id = 1; id <= 3; ++id) match.Profile(id).Team()->SetScore(scores[id - 1]);
    const auto die = [&] {
        match.Get<MatchLogic::ActivityTracker>().CreateDeathSignal(nullptr, nullptr, match.Profile(2), {});
    };

    match.GoTo(10);
    match.Start();
    die();
    die();
    match.GoTo(40);
    match.Match->UserReplacedByBot(2);
    die();
    match.GoTo(50);
    EXPECT_TRUE(match.Match->SetPause(true));
    EXPECT_FALSE(match.Match->SetPause(true));
    match.GoTo(80);
    EXPECT_TRUE(match.Match->SetPause(false));
    match.GoTo(100);
    match.Match->End();
    match.Match->End();

    // The pause from frame 50 to 80 counts for the loop but not for the game clock.
    EXPECT_EQ(match.Fight.LoopProvider.CurrentTick() - match.Clock->GameTick(), 30);
    EXPECT_FALSE(match.Match->SetPause(true));
    ASSERT_EQ(reports.size(), 1u);
    std::vector<std::array<int64_t, 6>> told;
    for (const auto& row : reports[0])
        told.push_back(
            {row.ProfileId, row.Place, row.Deaths, row.ReplacedByBotFrame, row.StartFrame, row.LastFrame});
    using Row = std::array<int64_t, 6>;
    // Equal scores share place 1, and the next place is 3. Profile 9 has 2 deaths and not 3, since
    // a bot had replaced him at frame 40.
    EXPECT_THAT(told,
                ElementsAre(Row{9, 1, 2, 40, 10, 100}, Row{7, 1, 0, 0, 10, 100}, Row{8, 3, 0, 0, 10, 100}));
}

} // namespace Game::Server::Fight
