/*
 * Declares a state machine in which SetState alone changes the current state; the private methods
 * act on the state just entered and listen to the connection.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/GameStates/IGameStateMachine.h"

namespace Game::Client::GameStates {

class GameStateMachine : public IGameStateMachine {
public:
    GameStateMachine(Core::Dep<ClientSide::Ether::IConnectionAdapter> connectionAdapter,
                     Core::Dep<Core::ILogger> log);
    ~GameStateMachine() override;

    GameState State() const override { return _currentState; }
    void SetState(GameState state) override;
    void SetDisconnectState(DisconnectCodes code) override;

private:
    void EnterState();
    void WaitForConnect();

    Core::Dep<ClientSide::Ether::IConnectionAdapter> _connectionAdapter;
    Core::Dep<Core::ILogger> _log;
    // Differs from Disconnected, so even a first SetState(Disconnected) counts as a change and
    // closes the connection.
    GameState _currentState = GameState::Undefined;
};

} // namespace Game::Client::GameStates
