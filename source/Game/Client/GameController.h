#pragma once

#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/Rooms/IRoomController.h"

namespace Game::Client {

/// Holds what lives as long as the game: the connection and the rooms.
class GameController : public Core::IDisposable {
public:
    /// Closes the connection and leaves the room.
    void Dispose() override;

    const Core::Dep<Rooms::IRoomController> RoomController = Core::Service;

private:
    Core::Dep<ClientSide::Ether::IConnectionAdapter> _connectionAdapter = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    bool _isDisposed = false;
};

} // namespace Game::Client
