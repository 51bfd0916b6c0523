/*
 * Drives the server connection by state: SetState stores the new state, EnterState acts on it, and
 * then listeners hear of it. WaitForConnect hooks the adapter's callbacks, which lead later
 * changes back into SetState. A failure or an unexpected loss ends in Disconnected and raises
 * FatalConnectionError.
 */
#include "Game/Client/GameStates/GameStateMachine.h"

namespace Game::Client::GameStates {

GameStateMachine::GameStateMachine(Core::Dep<ClientSide::Ether::IConnectionAdapter> connectionAdapter,
                                   Core::Dep<Core::ILogger> log)
    : _connectionAdapter(std::move(connectionAdapter))
    , _log(std::move(log)) {}

GameStateMachine::~GameStateMachine() {
    // The handlers capture this, so the adapter must not keep them beyond the machine's life.
    _connectionAdapter->OnConnectHandler(nullptr);
    _connectionAdapter->OnErrorHandler(nullptr);
    _connectionAdapter->OnDisconnectHandler(nullptr);
}

void GameStateMachine::SetState(GameState state) {
    if (state == _currentState) return;
    _log->Info("SM: {0} => {1}", _currentState, state);
    _currentState = state;
    // May call SetState again. ConnectionFailed leads on to Disconnected in here, so the inner
    // call tells listeners Disconnected, and the outer one then tells them the same once more.
    EnterState();
    OnStateChanged.Invoke(_currentState);
}

void GameStateMachine::SetDisconnectState(DisconnectCodes code) {
    SetState(GameState::Disconnected);
    _log->Warn("SetDisconnectState: {0}", code);
    FatalConnectionError.Invoke(code);
}

void GameStateMachine::EnterState() {
    switch (_currentState) {
    case GameState::Disconnected: return _connectionAdapter->DisconnectFromServer();
    case GameState::ConnectionFailed: return SetDisconnectState(DisconnectCodes::SERVER_COMMUNICATION_ERROR);
    case GameState::WaitForConnect: return WaitForConnect();
    default: return;
    }
}

void GameStateMachine::WaitForConnect() {
    // These stay for as long as the connection does, whatever the state by then.
    _connectionAdapter->OnConnectHandler([this] {
        // It may have been closed since.
        if (_connectionAdapter->IsConnected()) SetState(GameState::Connected);
    });
    _connectionAdapter->OnErrorHandler([this] { SetState(GameState::ConnectionFailed); });
    _connectionAdapter->OnDisconnectHandler([this] {
        _log->Warn("[{0}] Disconnected from server or can't connect.", _currentState);
        // SetState stores Disconnected before it closes the connection, so a close that we asked
        // for isn't reported as a loss.
        if (_currentState != GameState::Disconnected)
            SetDisconnectState(DisconnectCodes::DISCONNECTED_FROM_SERVER);
    });
    if (_connectionAdapter->IsConnected())
        SetState(GameState::Connected);
    else
        _connectionAdapter->TryConnectToServer();
}

} // namespace Game::Client::GameStates
