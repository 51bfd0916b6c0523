/*
 * Shuts the game down once, closing the connection before the room is left for Null.
 */
#include "Game/Client/GameController.h"

namespace Game::Client {

void GameController::Dispose() {
    if (std::exchange(_isDisposed, true)) return;
    _log->Trace("Dispose");
    _connectionAdapter->Dispose();
    RoomController->RoomJoin(Rooms::RoomTypeCode::Null);
}

} // namespace Game::Client
