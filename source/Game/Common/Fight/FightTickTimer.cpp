/*
 * Starts a timer by noting the current tick and a length in whole ticks, from which the rest is
 * computed on demand.
 */
#include "Game/Common/Fight/FightTickTimer.h"

namespace Game::Common::Fight {

MEMBERS(FightTickTimer);

void FightTickTimer::Start(Core::TimeSpan duration) {
    SetStartedAtGameTick(Now());
    // Rounded down: with ticks of 50 ms, 120 ms become 2 ticks, and 20 ms become 1.
    SetDurationInGameTicks(static_cast<int>(
        std::max<int64_t>(1, duration.Ticks() / TimersService()->GameTickDuration().Ticks())));
    SetIsStarted(true);
    SetStartRetrigger(!StartRetrigger());
}

void FightTickTimer::Start(int durationMs) {
    Start(Core::TimeSpan(durationMs * Core::TimeSpan::TicksPerMillisecond));
}

float FightTickTimer::Progress() const {
    return IsStarted() ? static_cast<float>(ElapsedGameTicks()) / static_cast<float>(DurationInGameTicks())
                       : 0;
}

} // namespace Game::Common::Fight
