#pragma once

#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::Pipes {

/// Moves a pack each time that its load time has passed. Its owner makes it, and ends it when somebody has
/// left.
class MurblePipe : public Entity, public ISteppable {
    CLASS(MurblePipe, Entity, ISteppable)
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    int TransferPackTimeMs = 0;

protected:
    bool IsPackLoaded() const { return NamedTickTimers()->IsFinished(Timer, TransferPackTimeMs); }
    bool IsLoading() const { return NamedTickTimers()->IsInProgress(Timer); }
    void StartLoading() { NamedTickTimers()->Start(Timer); }
    void ResetLoading() { NamedTickTimers()->Reset(Timer); }

private:
    static constexpr auto Timer = NamedTimerSlot::StealIteration;
};

} // namespace Game::Server::Fight::Pipes
