/*
 * Declares the start-up steps that come before a connection: services, fonts and texts, analytics,
 * launch bookkeeping, input scheme, and the search for a server. Each is handed the InitStep it
 * reports to and its services as Dep parameters. A return from one of these functions doesn't mean
 * that the step is over, since some wait for the network or the player and report later.
 */
#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Client/UI/IUIManager.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/App/IEngineGamingServiceFacade.h"
#include "Game/Client/App/IGameNotificationManager.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/ClientSide/Ether/IConnectionAdapter.h"
#include "Game/Client/Engine/App/InitStep.h"
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"
#include "Game/Client/Service/IMetatypeCacheService.h"
#include "Game/Client/UI/ILocaleModifier.h"

/// What the start needs of this device, and which server it goes to.
namespace Game::Client::Engine::App {

using Core::Dep;

void InitStepCoreServices(InitStep& step, Dep<Core::Client::GameEventSystem::IGameEventBus> events,
                          Dep<Client::App::INativeButtonsHandler> nativeButtons);
// Runs the font change under its own error code, Resources_InternalFontLocaleModify.
void InitStepInternalLocaleModify(InitStep& step, Dep<Client::UI::ILocaleModifier> fonts);
/// The texts that came with the program.
void InitStepLocalizerStatic(InitStep& step, Dep<Client::App::Localizer> localizer);
void InitStepClientAnalyticSystem(InitStep& step, Dep<Analytics::IAnalyticSystem> analytics);
// Cancels the game's notifications at each start, and publishes an event if one of them launched
// it.
void InitStepGameNotifications(InitStep& step, Dep<Client::App::IGameNotificationManager> notifications);
// Keeps the number of starts in the local prefs and publishes an event on the first.
void InitStepUpdateGameLaunchInfo(InitStep& step, Dep<Core::ILocalPlayerPrefs> prefs);
/// Asks the player only when there are several, and he was never asked.
void InitStepSelectInputScheme(InitStep& step, Dep<Client::App::IPlatformInfo> platform,
                               Dep<Core::Client::UI::IUIManager> uiManager);
// Makes up to three requests before it fails with the last error.
void InitStepGetServers(InitStep& step, Dep<ServerDiscovery::IServerDiscoveryService> discovery);
/// Asks the player when neither discovery nor the configuration says which.
void InitStepSelectServer(InitStep& step, Dep<Core::Client::UI::IUIManager> uiManager,
                          Dep<Messaging::IGameServerApi> api,
                          Dep<ServerDiscovery::IServerDiscoveryService> discovery,
                          Dep<ClientSide::Ether::IConnectionAdapter> connection, Dep<Core::ILogger> log);
void InitStepEngineGamingService(InitStep& step, Dep<Client::App::IEngineGamingServiceFacade> service,
                                 Dep<Core::ILogger> log);
void InitStepWarmupEntityDtoConverter(InitStep& step, Dep<Service::IMetatypeCacheService> entities);

} // namespace Game::Client::Engine::App
