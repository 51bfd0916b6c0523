#pragma once

#include "Core/Extensions/IService.h"
#include "Game/Client/TimerLogic/ClientTimer.h"

namespace Game::Client::TimerLogic {

/// Moves on all timers, three times a second, until they expire or are disposed.
class ITimerManager : public Core::IService {
public:
    virtual Core::Ref<ClientTimer> GetClientTimer(Core::DateTime clientExpiresAt) = 0;
    /// To a moment by the server's time.
    virtual Core::Ref<ClientTimer> GetClientServerTimer(Core::DateTime serverExpiresAt) = 0;
};

} // namespace Game::Client::TimerLogic
