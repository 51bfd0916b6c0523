#pragma once

#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/Rooms/IRoomController.h"

namespace Game::Client {

/// Holds what lives as long as the game: the connection and the rooms.
class GameController : public Core::IDisposable {
public:
    GameController(Core::Dep<ClientSide::Ether::IConnectionAdapter> connectionAdapter,
                   Core::Dep<Rooms::IRoomController> roomController, Core::Dep<Core::ILogger> log)
        : RoomController(std::move(roomController))
        , _connectionAdapter(std::move(connectionAdapter))
        , _log(std::move(log)) {}

    /// Closes the connection and leaves the room.
    void Dispose() override;

    const Core::Dep<Rooms::IRoomController> RoomController;

private:
    Core::Dep<ClientSide::Ether::IConnectionAdapter> _connectionAdapter;
    Core::Dep<Core::ILogger> _log;
    bool _isDisposed = false;
};

} // namespace Game::Client
