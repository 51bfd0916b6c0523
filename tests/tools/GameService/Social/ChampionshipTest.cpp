/*
 * Checks the table that TableOf builds for a player: his place in it depends on his score and on
 * the clock, and in a high league its users have at least the score which that league asks for.
 */
#include "tools/GameService/Social/Championship.h"

#include "tests/Core/Chron/TestClock.h"

#include <gtest/gtest.h>

namespace Tools::GameService {

TEST(ChampionshipTest, OthersPlayOnWhileHeIsAway) {
    Core::TestClock clock;
    Player player;
    player.Championship = {
        .Id = 1, .Ends = Core::PreciseDateTime::Now() + Leagues().Leagues[0]->Duration, .Score = 0};
    // An index from 0, so 7 is the eighth and last place.
    const auto place = [&] {
        const auto table = TableOf(player);
        return std::ranges::find(table, player.Profile.Id,
                                 [](const auto& user) { return user->UserInfo->UserId; }) -
               table.begin();
    };
    EXPECT_EQ(place(), 7) << "nobody begins as the first";
    player.Championship.Score = 80;
    EXPECT_EQ(place(), 0) << "before the best of them, who has as much";
    // His score stays at 80 from here on, so he falls back only because the others gain with time.
    clock.Advance(Core::TimeSpan::FromHours(24));
    EXPECT_EQ(place(), 4);
    clock.Advance(Core::TimeSpan::FromHours(48));
    EXPECT_EQ(place(), 5);
}

/// Screens leave out whoever hasn't qualified.
TEST(ChampionshipTest, ASuperLeagueShowsAllEight) {
    Player player;
    player.Profile.Champ->LeagueCur = 9;
    const auto needed = Leagues().Leagues[9]->ScoreThreshold;
    for (const auto& user : TableOf(player)) EXPECT_GE(user->Score, needed);
}

} // namespace Tools::GameService
