/*
 * Declares the controller that ties the init steps to the connection, sounds, pings, notifications
 * and adverts. Launch has to come first: Pause and Shutdown do nothing before it, nor after the
 * end. The destructor shuts down as well, so the services held here are still there when they are
 * told to end.
 */
#pragma once

#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Game/Client/Advertising/IAdvertisingManager.h"
#include "Game/Client/App/IGameNotificationManager.h"
#include "Game/Client/App/IStoreReviewManager.h"
#include "Game/Client/Engine/App/AppInit.h"
#include "Game/Client/Engine/App/GameViewController.h"
#include "Game/Client/Engine/App/IGameReset.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/GameController.h"
#include "Game/Client/GameServer/IGlobalMessagesListener.h"
#include "Game/Client/Helpers/IPingHandler.h"
#include "Game/Client/Social/IDeepLinkProvider.h"
#include "Game/Client/Social/TeamManager.h"

namespace Game::Client::Engine::App {

/// The game from its launch to its end: begins each run of the start, and turns what becomes of the
/// connection into errors.
class AppController {
public:
    ~AppController() { Shutdown(); }

    void Launch();
    // True schedules the notifications and stops the pings; false cancels the notifications and
    // starts the pings again if they had been running.
    void Pause(bool isPaused);
    /// Ends what was launched, once.
    void Shutdown();

private:
    // Acts on Disconnected only.
    void OnStateChanged(GameStates::GameState state);
    // Passes the error on, unless it belongs to a connection attempt still under way.
    void OnFatalConnectionError(GameStates::DisconnectCodes code);

    Core::Dep<AppInit> _init = Core::Service;
    Core::Dep<GameController> _game = Core::Service;
    Core::Dep<GameStates::IGameStateMachine> _states = Core::Service;
    Core::Dep<Client::App::IErrorHandler> _errors = Core::Service;
    Core::Dep<IGameReset> _gameReset = Core::Service;
    Core::Dep<GameServer::IGlobalMessagesListener> _messages = Core::Service;
    Core::Dep<GameViewController> _views = Core::Service;
    Core::Dep<Helpers::IPingHandler> _pings = Core::Service;
    Core::Dep<Social::IDeepLinkProvider> _links = Core::Service;
    Core::Dep<Social::TeamManager> _teams = Core::Service;
    Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> _sounds = Core::Service;
    Core::Dep<Client::App::IStoreReviewManager> _reviews = Core::Service;
    Core::Dep<Client::App::IGameNotificationManager> _notifications = Core::Service;
    Core::Dep<INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<Advertising::IAdvertisingManager> _advertising = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    // Removals of the listeners that Launch attached.
    Core::Rx::CompositeDisposable _subscriptions;
    bool _isLaunched = false;
    // Pings were running when the pause stopped them. A disconnect clears this.
    bool _hasPausedPings = false;
};

} // namespace Game::Client::Engine::App
