/*
 * Measures a span of game time from a stored start, so nothing has to count it down and it stands
 * still whenever the game clock does.
 */
#include "Game/Common/Fight/Timer.h"

namespace Game::Common::Fight {

MEMBERS(Timer);

void Timer::Start(Core::TimeSpan duration) {
    SetStarted(TimersService()->GameTime());
    SetDuration(duration);
    SetIsStarted(true);
    SetStartRetrigger(!StartRetrigger());
}

float Timer::Progress() const {
    const auto passed = TimersService()->GameTime() - Started();
    // At least one tick in the divisor keeps a zero duration from dividing by zero.
    return static_cast<float>(passed.Ticks()) / static_cast<float>(std::max<int64_t>(1, Duration().Ticks()));
}

Core::TimeSpan Timer::Elapsed() const {
    return IsStarted() ? std::max(Core::TimeSpan::Zero, TimersService()->GameTime() - Started())
                       : Core::TimeSpan::Zero;
}

Core::TimeSpan Timer::Remained() const {
    // Started at 10 s for 5 s, it gives 3 s at 12 s and zero from 15 s on.
    return std::max(Core::TimeSpan::Zero, Started() + Duration() - TimersService()->GameTime());
}

} // namespace Game::Common::Fight
