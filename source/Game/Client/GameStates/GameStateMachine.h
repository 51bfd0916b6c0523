#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"

namespace Game::Client::GameStates {

/// How we stand with the game server: without a connection, on the way to one, connected, then in a room.
ENUM(GameState, int, Undefined, Disconnected, ConnectionFailed, WaitForConnect, Connected, Authenticated,
     RoomJoined, RoomEntered, RoomExited);

/// Why the client was forced off the server.
ENUM(DisconnectCodes, uint8_t, SERVER_COMMUNICATION_ERROR = 1, DISCONNECTED_FROM_SERVER,
     DISCONNECTED_BY_PING = 4, AUTH_CHANGE_ACCOUNT, REQUEST_TIMEOUT_ERROR, OPERATION_HANDLE_FAIL,
     AUTH_DELETE_ACCOUNT, LANGUAGE_CHANGE);

/// Opens and closes the connection as its state asks for, and follows what becomes of it. Main thread only.
class GameStateMachine {
public:
    GameStateMachine(Core::Dep<ClientSide::Ether::IConnectionAdapter> connectionAdapter,
                     Core::Dep<Core::ILogger> log);
    ~GameStateMachine();

    GameState State() const { return _currentState; }
    void SetState(GameState state);
    /// Every forced disconnect goes through here.
    void SetDisconnectState(DisconnectCodes code);

    /// Gets the state that the machine has by then: entering one may lead on to another. Listeners may set
    /// the state again.
    Core::Event<GameState> OnStateChanged;
    Core::Event<DisconnectCodes> FatalConnectionError;

private:
    void EnterState();
    void WaitForConnect();

    Core::Dep<ClientSide::Ether::IConnectionAdapter> _connectionAdapter;
    Core::Dep<Core::ILogger> _log;
    GameState _currentState = GameState::Undefined;
};

} // namespace Game::Client::GameStates
