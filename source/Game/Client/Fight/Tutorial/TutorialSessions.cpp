/*
 * Drives the tutorial match's server and client sides, each on the core it is given. Both look up
 * the server's and the user's player there once and keep references, so the players must exist
 * first and the core must outlive the session.
 */
#include "Game/Client/Fight/Tutorial/TutorialSessions.h"

namespace Game::Client::Fight::Tutorial {

using Common::Fight::NetPlayerManager;

namespace {

Common::Fight::NetPlayer& PlayerOf(Common::Fight::RavuVeva& core, uint8_t netId) {
    return core.Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(netId);
}

} // namespace

TutorialServerGameSession::TutorialServerGameSession(Common::Fight::RavuVeva& core)
    : ServerGameSessionBase(core)
    , _server(PlayerOf(core, NetPlayerManager::ServerNetPlayerId))
    , _client(PlayerOf(core, UserNetId)) {}

void TutorialServerGameSession::OnUpdate(int) {
    ProcessCoreLogic();
    // ProcessCoreLogic can stop the session. EventsToClient then still holds the events of the
    // tick before.
    if (IsStopped) return; // the match has ended
    ProcessCleanup();
    EventsToClient.clear();
    GetDtoEventsForPlayer(_server, EventsToClient);
}

TutorialClientGameSession::TutorialClientGameSession(Common::Fight::RavuVeva& core)
    : ClientGameSessionBase(core)
    , _server(PlayerOf(core, NetPlayerManager::ServerNetPlayerId))
    , _client(PlayerOf(core, UserNetId)) {}

// The frame index is stored in this core's own record of the user.
void TutorialClientGameSession::ApplyEventsFromServer(const Events& events, int lastSyncedFrameIdx) {
    _client.LastSyncedFrameIdx = lastSyncedFrameIdx;
    ClientGameSessionBase::ApplyEventsFromServer(events, _server);
}

void TutorialClientGameSession::TellServer() {
    EventsToServer.clear();
    GetDtoEvents(EventsToServer);
}

} // namespace Game::Client::Fight::Tutorial
