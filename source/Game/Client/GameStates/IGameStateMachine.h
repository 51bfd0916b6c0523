#pragma once

#include "Core/Base/Enum.h"
#include "Core/Reflection/Event.h"

namespace Game::Client::GameStates {

/// How we stand with the game server: without a connection, on the way to one, connected, then in a room.
ENUM(GameState, int, Undefined, Disconnected, ConnectionFailed, WaitForConnect, Connected, Authenticated,
     RoomJoined, RoomEntered, RoomExited);

/// Why the client was forced off the server.
ENUM(DisconnectCodes, uint8_t, SERVER_COMMUNICATION_ERROR = 1, DISCONNECTED_FROM_SERVER,
     DISCONNECTED_BY_PING = 4, AUTH_CHANGE_ACCOUNT, REQUEST_TIMEOUT_ERROR, OPERATION_HANDLE_FAIL,
     AUTH_DELETE_ACCOUNT, LANGUAGE_CHANGE);

/// Opens and closes the connection as its state asks for, and follows what becomes of it. Main thread only.
class IGameStateMachine {
public:
    virtual ~IGameStateMachine() = default;
    virtual GameState State() const = 0;
    virtual void SetState(GameState state) = 0;
    /// Every forced disconnect goes through here.
    virtual void SetDisconnectState(DisconnectCodes code) = 0;

    /// Gets the state that the machine has by then: entering one may lead on to another. Listeners may set
    /// the state again.
    Core::Event<GameState> OnStateChanged;
    Core::Event<DisconnectCodes> FatalConnectionError;
};

} // namespace Game::Client::GameStates
