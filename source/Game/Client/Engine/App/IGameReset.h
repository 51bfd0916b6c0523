#pragma once

#include "Core/Reflection/Event.h"

namespace Game::Client::Engine::App {

/// The ways back to a clean state.
class IGameReset {
public:
    virtual ~IGameReset() = default;
    /// All is clean; the game may begin anew.
    Core::Event<> OnHardReset;

    /// Leaves the room and asks for the hub. False when there is no connection.
    virtual bool GoToDefaultRoom() = 0;
    virtual void ExitRoom() = 0;
    virtual void ExitRoomAndDisconnect() = 0;
    /// Ends whatever the services hold, definitions included.
    virtual void HardReset() = 0;
};

} // namespace Game::Client::Engine::App
