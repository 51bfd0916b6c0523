#pragma once

#include "Game/Common/Fight/TimersService.h"

namespace Game::Common::Fight {

/// A timer in game ticks, held by another entity; both sides know it. Started at tick 10 for 3 ticks, it is
/// in progress up to tick 13 and finished from 14 on.
class FightTickTimer final : public Entity, public ISubEntity {
    CLASS(FightTickTimer, Entity, ISubEntity, Code<Protocol::EntityTypeCode::FightTickTimer>)
    PROPERTY(StartedAtGameTick, int) = 0;
    PROPERTY(DurationInGameTicks, int) = 0;
    PROPERTY(StartRetrigger, bool) = false; // flips at every start, so that a restart is always a change
    PROPERTY(IsStarted, bool) = false;
    PROPERTY(TimersService, Singleton<Fight::TimersService>) = {};

public:
    /// At least for one tick.
    void Start(Core::TimeSpan duration);
    void Start(int durationMs);
    void Stop() { SetIsStarted(false); }

    /// These go on after the end.
    int ElapsedGameTicks() const { return IsStarted() ? Now() - StartedAtGameTick() : 0; }
    int ElapsedMs() const { return ElapsedGameTicks() * TickMs(); }
    float Progress() const;
    /// These count while it is stopped, too.
    int RemainedGameTicks() const { return StartedAtGameTick() + DurationInGameTicks() - Now(); }
    int RemainedMs() const { return RemainedGameTicks() * TickMs(); }

    bool IsFinished() const { return IsStarted() && RemainedGameTicks() < 0; }
    bool IsInProgress() const { return IsStarted() && RemainedGameTicks() >= 0; }

private:
    int Now() const { return TimersService()->GameTick(); }
    int TickMs() const { return TimersService()->GameTickDuration().Milliseconds(); }
};

} // namespace Game::Common::Fight
