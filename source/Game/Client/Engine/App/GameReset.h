/*
 * Declares the implementation of the ways back to a clean state. It keeps no state of its own
 * between calls, only handles to the services on which its four methods act: the room, the
 * connection, the state machine, the coroutines, the preloader and the restarted services.
 */
#pragma once

#include "Core/Coroutines/ICoroutineManager.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/Engine/App/IGameReset.h"
#include "Game/Client/Engine/App/RestartedServices.h"
#include "Game/Client/GameStates/IGameStateMachine.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/UI/IGamePreloader.h"

namespace Game::Client::Engine::App {

class GameReset final : public IGameReset {
public:
    bool GoToDefaultRoom() override;
    void ExitRoom() override;
    void ExitRoomAndDisconnect() override;
    void HardReset() override;

private:
    // The handles take their services from Core::Service, so the class declares no constructor.
    Core::Dep<RestartedServices> _services = Core::Service;
    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Dep<ClientSide::Ether::IConnectionAdapter> _connection = Core::Service;
    Core::Dep<GameStates::IGameStateMachine> _states = Core::Service;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutines = Core::Service;
    Core::Dep<Client::UI::IGamePreloader> _preloader = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
};

} // namespace Game::Client::Engine::App
