#pragma once

#include "Game/Common/Fight/TimersService.h"

namespace Game::Common::Fight {

/// A timer in game time, held by another entity; both sides know it. When its time is reached it is finished.
class Timer final : public Entity, public ISubEntity {
    CLASS(Timer, Entity, ISubEntity, Code<Protocol::EntityTypeCode::Timer>)
    PROPERTY(Started, Core::TimeSpan) = {};
    PROPERTY(Duration, Core::TimeSpan) = {};
    PROPERTY(StartRetrigger, bool) = false; // flips at every start, so that a restart is always a change
    PROPERTY(IsStarted, bool) = false;
    PROPERTY(TimersService, Singleton<Fight::TimersService>) = {};

public:
    void Start(Core::TimeSpan duration);
    void Stop() { SetIsStarted(false); }

    /// Neither clamped nor zero when it is stopped.
    float Progress() const;
    Core::TimeSpan Elapsed() const;
    Core::TimeSpan Remained() const;
    bool IsFinished() const { return IsStarted() && Remained() <= Core::TimeSpan::Zero; }
    bool IsInProgress() const { return IsStarted() && Remained() > Core::TimeSpan::Zero; }
};

} // namespace Game::Common::Fight
