/*
 * Declares the listener that ties the room's view to the game's state. It is subscribed to the
 * state machine from its construction until Dispose, and in between it holds at most one view,
 * since the old one is ended before the next is made.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/Rooms/IRoomView.h"
#include "Game/Client/GameStates/IGameStateMachine.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/UI/IGamePreloader.h"

namespace Game::Client::Engine::App {

/// Shows the room in which the player is, and the loading screen between two of them.
class GameViewController final : public Core::IDisposable {
public:
    GameViewController(Core::Container& services);
    ~GameViewController() override { Dispose(); }

    void Dispose() override;

private:
    void OnStateChanged(GameStates::GameState state);
    void ShowRoom();
    void EndView();
    void ResetGraphics();

    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    Core::Dep<GameStates::IGameStateMachine> _states = Core::Service;
    Core::Dep<Social::ISocialServiceFriends> _friends = Core::Service;
    Core::Dep<Rooms::IRoomViewFactory> _views = Core::Service;
    Core::Dep<Client::UI::IGamePreloader> _preloader = Core::Service;
    Core::Container& _services;
    // Has to stay below _states: the constructor subscribes through _states to get this token, and
    // members are initialised in the order of their declaration.
    Core::Event<GameStates::GameState>::Token _listener;
    Core::Rx::CompositeDisposable _roomSubscriptions;
    Core::Ref<Rooms::IRoomView> _view;
};

} // namespace Game::Client::Engine::App
