/*
 * Declares the start-up steps that take a client with a chosen server through to a room, as free
 * functions of one shape: the InitStep to report to comes first and the services follow as Dep
 * parameters. Nothing is returned, so a step's outcome travels through its InitStep, and what one
 * step finds out for the next travels through the shared services. UserProfileController is the
 * main such link: the step that gets the profile takes it, and so do several steps that come
 * after. The declarations stand in the order of these dependencies, from connection to player to
 * what depends on him.
 */
#pragma once

#include "Game/Client/Advertising/IAdvertisingManager.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/App/IAppFrameRate.h"
#include "Game/Client/Auth/AuthenticationManager.h"
#include "Game/Client/Engine/App/InitStep.h"
#include "Game/Client/Engine/DevicePermissions/IDevicePermissionsManager.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/GameModes/GameModeController.h"
#include "Game/Client/GameStates/IGameStateMachine.h"
#include "Game/Client/Helpers/IPingHandler.h"
#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Scoring/IScoringManager.h"
#include "Game/Client/Scoring/IVisualUserProfile.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/UI/IGamePreloader.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"
#include "Game/Client/UserProfile/UserRuntimeProfile.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

/// The second half of the start: from a server that has been chosen to the player's default room.
namespace Game::Client::Engine::App {

using Core::Dep, Core::ILogger;
using Core::Client::Engine::ResourceSystem::IResourceManager;
using Messaging::IGameServerApi;
using UserProfile::UserProfileController;

// The connection.
void InitStepConnectToServer(InitStep& step, Dep<GameStates::IGameStateMachine> states);
// Needs the server api, which InitStepSelectServer initialises before it hands the host to the
// connection adapter; this step therefore belongs after both that choice and the connection.
void InitStepVerifyClientIdentity(InitStep& step, Dep<IGameServerApi> api,
                                  Dep<Client::App::ClientIdentity> identity,
                                  Dep<Analytics::IAnalyticSystem> analytics,
                                  Dep<Core::ILocalPlayerPrefs> prefs);
void InitStepStartPingState(InitStep& step, Dep<Helpers::IPingHandler> pings);

// Who plays.
void InitStepAuth(InitStep& step, Dep<Auth::AuthenticationManager> authentication);
// Takes the account context and the server state together with the api, but no profile controller:
// the profile itself is the business of the next step.
void InitStepInitialState(InitStep& step, Dep<IGameServerApi> api,
                          Dep<GameServer::GameServerState> serverState,
                          Dep<UserProfile::ReferralBonusStateModel> referralBonus,
                          Dep<Account::IUserAccountContext> accounts);
// Takes the controller that the advertising, battle pass, warm-up and game mode steps below also
// depend on, so keep those after this one when the order changes.
void InitStepGetUserProfile(InitStep& step, Dep<IGameServerApi> api, Dep<UserProfileController> profile,
                            Dep<UserProfile::UserRuntimeProfile> runtimeProfile,
                            Dep<Scoring::IVisualUserProfile> visualProfile,
                            Dep<Scoring::IScoringManager> scoring);

// What his profile decides on.
void InitStepAdvertising(InitStep& step, Dep<Advertising::IAdvertisingManager> advertising,
                         Dep<ServerDiscovery::IServerDiscoveryService> discovery,
                         Dep<UserProfileController> profile);
// Shares the profile controller and the preloader with InitStepWarmupCommonResources, but goes
// through IResourcesLocator where that one goes through IResourceManager.
void InitStepBattlePassPreloaderContent(InitStep& step, Dep<UserProfileController> profile,
                                        Dep<ResourcesSystem::IResourcesLocator> resources,
                                        Dep<Client::UI::IGamePreloader> preloader, Dep<ILogger> log);
void InitStepWarmupCommonResources(InitStep& step, Dep<UserProfileController> profile,
                                   Dep<IResourceManager> resources, Dep<Client::UI::IGamePreloader> preloader,
                                   Dep<ILogger> log);
// Its signature names neither the profile nor the server api, so nothing in it ties this step to
// the profile the way its neighbours are tied.
void InitStepAppFrameRate(InitStep& step, Dep<Client::App::IAppFrameRate> frameRate, Dep<ILogger> log);
void InitStepMetaTutorialState(InitStep& step, Dep<UserProfile::MetaTutorialStateModel> tutorial);
void InitStepNotifications(InitStep& step, Dep<DevicePermissions::IDevicePermissionsManager> permissions);
void InitStepQuests(InitStep& step, Dep<IGameServerApi> api, Dep<Quests::IQuestManager> quests);
// Takes both the api and the profile controller, so it depends on the connection as well as on
// InitStepGetUserProfile.
void InitStepRefreshGameModeSlots(InitStep& step, Dep<IGameServerApi> api,
                                  Dep<GameModes::GameModeController> modes,
                                  Dep<UserProfileController> profile);
void InitStepSocial(InitStep& step, Dep<Social::ISocialTeamService> team,
                    Dep<Social::ISocialServiceFriends> friends,
                    Dep<HighScores::IHighScoreService> highScores);
void InitStepVipPass(InitStep& step, Dep<UserProfile::VipPassInfo> vipPass);
void InitStepPurchaseRestore(InitStep& step, Dep<Purchasing::IPurchasingContext> purchasing,
                             Dep<ILogger> log);
// Ends the sequence and works through IRoomController alone. DebugToolsManager compares that
// controller's room in every frame, so a change of room made here is also what makes it drop an
// old overlay.
void InitStepJoinDefaultRoom(InitStep& step, Dep<Client::Rooms::IRoomController> rooms);

} // namespace Game::Client::Engine::App
