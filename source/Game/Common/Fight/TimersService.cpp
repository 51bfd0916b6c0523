/*
 * Derives game time from the loop's tick count less the ticks spent paused. OnPauseChanged keeps
 * that sum, and Step applies it.
 */
#include "Game/Common/Fight/TimersService.h"

namespace Game::Common::Fight {

MEMBERS(TimersService);

int TimersService::GameTick() const {
    NoteRead_(GameTickMember_());
    return _gameTick;
}

void TimersService::SetGameTick(int tick) {
    _gameTick = tick;
    SetGameTime(GameTickDuration() * tick);
    Changed_(GameTickMember_());
}

Core::TimeSpan TimersService::GameTickDuration() const {
    return LoopProvider()->TickDuration;
}

void TimersService::Step() {
    if (!_isPaused) SetGameTick(LoopProvider()->CurrentTick() - _pauseTicksTotal);
}

void TimersService::OnPauseChanged(bool isPaused) {
    const int now = LoopProvider()->CurrentTick();
    if (isPaused)
        _pauseTickNumber = now;
    else
        _pauseTicksTotal += now - _pauseTickNumber;
    _isPaused = isPaused;
}

} // namespace Game::Common::Fight
