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

/// The game from its launch to its end: begins each run of the start, and turns what becomes of the connection
/// into errors.
class AppController {
public:
    AppController(Core::Dep<AppInit> init, Core::Dep<GameController> game,
                  Core::Dep<GameStates::IGameStateMachine> states,
                  Core::Dep<Client::App::IErrorHandler> errors, Core::Dep<IGameReset> gameReset,
                  Core::Dep<GameServer::IGlobalMessagesListener> messages,
                  Core::Dep<GameViewController> views, Core::Dep<Helpers::IPingHandler> pings,
                  Core::Dep<Social::IDeepLinkProvider> links, Core::Dep<Social::TeamManager> teams,
                  Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> sounds,
                  Core::Dep<Client::App::IStoreReviewManager> reviews,
                  Core::Dep<Client::App::IGameNotificationManager> notifications,
                  Core::Dep<INativeButtonsHandler> nativeButtons,
                  Core::Dep<Advertising::IAdvertisingManager> advertising, Core::Dep<Core::ILogger> log);
    ~AppController() { Shutdown(); }

    void Launch();
    void Pause(bool isPaused);
    /// Ends what was launched, once.
    void Shutdown();

private:
    void OnStateChanged(GameStates::GameState state);
    void OnFatalConnectionError(GameStates::DisconnectCodes code);

    Core::Dep<AppInit> _init;
    Core::Dep<GameController> _game;
    Core::Dep<GameStates::IGameStateMachine> _states;
    Core::Dep<Client::App::IErrorHandler> _errors;
    Core::Dep<IGameReset> _gameReset;
    Core::Dep<GameServer::IGlobalMessagesListener> _messages;
    Core::Dep<GameViewController> _views;
    Core::Dep<Helpers::IPingHandler> _pings;
    Core::Dep<Social::IDeepLinkProvider> _links;
    Core::Dep<Social::TeamManager> _teams;
    Core::Dep<Core::Client::SoundSystem::ISoundEventMapper> _sounds;
    Core::Dep<Client::App::IStoreReviewManager> _reviews;
    Core::Dep<Client::App::IGameNotificationManager> _notifications;
    Core::Dep<INativeButtonsHandler> _nativeButtons;
    Core::Dep<Advertising::IAdvertisingManager> _advertising;
    Core::Dep<Core::ILogger> _log;
    Core::Rx::CompositeDisposable _subscriptions;
    bool _isLaunched = false;
    bool _hasPausedPings = false;
};

} // namespace Game::Client::Engine::App
