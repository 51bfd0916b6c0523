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
    GameReset(Core::Dep<RestartedServices> services, Core::Dep<Client::Rooms::IRoomController> rooms,
              Core::Dep<ClientSide::Ether::IConnectionAdapter> connection,
              Core::Dep<GameStates::IGameStateMachine> states,
              Core::Dep<Core::Coroutines::ICoroutineManager> coroutines,
              Core::Dep<Client::UI::IGamePreloader> preloader, Core::Dep<Core::ILogger> log);

    bool GoToDefaultRoom() override;
    void ExitRoom() override;
    void ExitRoomAndDisconnect() override;
    void HardReset() override;

private:
    Core::Dep<RestartedServices> _services;
    Core::Dep<Client::Rooms::IRoomController> _rooms;
    Core::Dep<ClientSide::Ether::IConnectionAdapter> _connection;
    Core::Dep<GameStates::IGameStateMachine> _states;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutines;
    Core::Dep<Client::UI::IGamePreloader> _preloader;
    Core::Dep<Core::ILogger> _log;
};

} // namespace Game::Client::Engine::App
