/*
 * Checks how long a revenge stays on offer and who may stop that time. A lone user can pause it,
 * while with two users SetPause refuses and the time runs on.
 */
#include "tools/GameService/Matches/PlayAgain.h"

#include "tests/Core/Chron/TestClock.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Players/Player.h"

namespace Tools::GameService {

TEST(PlayAgainTest, TheTimeForARevengeStandsStillForWhoIsAlone) {
    Core::TestClock clock;
    const auto world = Game::Common::Definitions::SampleWorld();
    const auto matches = PackDefinitions::ReadMatches("content/matches.jsonc");
    const auto match =
        std::ranges::find(matches, Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz,
                          [](const auto& each) { return each.GameMode.Mode; });
    const auto pass = [&](double seconds) { clock.Advance(Core::TimeSpan::FromSeconds(seconds)); };
    for (const int users : {1, 2}) {
        PlayAgain offer(MakeRoom(*match, Player().Profile, users));
        const auto isOpen = [&] {
            // The offer is polled first, so that the time which has passed shows in the state.
            offer.Poll(false);
            return offer.StateFor(1).Mode == PlayAgainMode::Revenge;
        };
        pass(20);
        ASSERT_TRUE(isOpen());
        EXPECT_EQ(offer.SetPause(true), users == 1);
        pass(60);
        EXPECT_EQ(isOpen(), users == 1) << "nobody waits for another's windows";
        offer.SetPause(false);
        // The 60 paused seconds don't count for one user: 20 + 8 = 28 is still open, 3 more make
        // 31 and close it. For two users it is closed after 80.
        pass(8);
        EXPECT_EQ(isOpen(), users == 1);
        pass(3);
        EXPECT_FALSE(isOpen());
    }
}

} // namespace Tools::GameService
