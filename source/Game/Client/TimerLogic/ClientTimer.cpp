/*
 * Works out the time left from the moment it is given and, at zero, closes the timer before
 * telling that it has expired.
 */
#include "Game/Client/TimerLogic/ClientTimer.h"

namespace Game::Client::TimerLogic {

MEMBERS(ClientTimer);

void ClientTimer::Update(Core::DateTime now) {
    if (_isDisposed) return;
    _timeLeft = std::max(_expiresAt - now, Core::TimeSpan::Zero);
    if (_timeLeft > Core::TimeSpan::Zero) return;
    // Comes before the listeners hear of it, so an Update called by one of them returns at once.
    _isDisposed = true;
    SetIsExpired(true);
}

} // namespace Game::Client::TimerLogic
