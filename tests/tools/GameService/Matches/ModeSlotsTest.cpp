/*
 * Walks the last mode slot of the service through eight days and compares each day with the one
 * before. A closed slot already names the mode that opens next, and an open one lists its follower
 * first in NextModes.
 */
#include "tools/GameService/Matches/ModeSlots.h"

#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

namespace Tools::GameService {

using Game::Common::Protocol::GameModeSlotDto;

TEST(ModeSlots, TheGuestThatIsAnnouncedIsTheOneThatComes) {
    const Core::RecordedLog log;
    const auto world = Game::Common::Definitions::SampleWorld();
    const Service service(Settings{.BeginsWithTutorial = true});
    Core::TestClock clock;
    std::optional<GameModeSlotDto> yesterday;
    for (int day = 0; day < 8; ++day, clock.Advance(Core::TimeSpan::FromDays(1))) {
        const GameModeSlotDto today = *SlotsOf(service, service.Player).GameModeSlots.back();
        // The first day has nothing to compare with, so eight days give seven comparisons, in
        // which opening and closing must alternate.
        if (yesterday) {
            EXPECT_NE(today.IsAvailable, yesterday->IsAvailable);
            if (today.IsAvailable) {
                EXPECT_EQ(today.CurrentGameMode, yesterday->CurrentGameMode);
                EXPECT_EQ(today.SwitchTime, Core::PreciseDateTime::Now().Date() + Core::TimeSpan::FromDays(1))
                    << "when it leaves";
            }
            if (!today.IsAvailable)
                EXPECT_EQ(today.CurrentGameMode, yesterday->NextModes[0]->GameMode)
                    << "it follows the one that has just closed";
        }
        yesterday = today;
    }
}

} // namespace Tools::GameService
