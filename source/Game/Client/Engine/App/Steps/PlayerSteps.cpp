/*
 * Leads from the connection to the server to the player's first room. Some steps send a request
 * through step.Ask and hand the reply to the services, others start a service and finish at once.
 * Two things are shared: the InitialStateS2C, which InitStepInitialState leaves as a result for
 * the steps on advertising, warm-up and frame rate, and the profile controller, which
 * InitStepGetUserProfile fills and later steps question. Those two must therefore run before the
 * steps that read them. The identity step also needs the content config and the loaded
 * definitions.
 */
#include "Game/Client/Engine/App/Steps/PlayerSteps.h"

#include "Core/Chron/BoxDateTime.h"
#include "Game/Client/Engine/App/ContentRuntimeConfig.h"
#include "Game/Client/Engine/UI/PreloaderControllers.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Protocol/QuestMessages.h"

#include <set>

namespace Game::Client::Engine::App {

using namespace Common::Protocol;
using enum AppExceptionCode;
using ApiMode = Services::ApiService::Mode;
using GameStates::GameState;

// ---- The connection

void InitStepConnectToServer(InitStep& step, Dep<GameStates::IGameStateMachine> states) {
    // Counts the tries, the first included: two failures lower it to 2 and 1 and connect again,
    // the third makes it 0 and fails the step.
    constexpr int Attempts = 3;
    const auto connect = [&step, states] {
        step.Guard(Network_ConnectionToServerFailed, [&] { states->SetState(GameState::WaitForConnect); });
    };
    // The count is behind a pointer, so that copies of the callback share it and a const call can
    // lower it.
    const auto onChange = [&step, connect, left = std::make_shared<int>(Attempts)](GameState state) {
        switch (state) {
        // Our own SetState asks for this one, so it is no answer yet.
        case GameState::WaitForConnect: return;
        case GameState::Connected: return step.Done();
        case GameState::Undefined:
        case GameState::Disconnected:
        case GameState::ConnectionFailed:
            if (--*left > 0) return connect();
            return step.Fail(Network_ConnectionToServerFailed,
                             Core::Format("Connection state is invalid: {0}", state));
        default: return step.Fail(Init_NonValidGameState, Core::Format("Unexpected game state: {0}", state));
        }
    };
    // Listens before the first connect, so that a change reported while SetState runs isn't
    // missed.
    const auto listener = states->OnStateChanged.Add(step.Callback(onChange));
    step.Group()->Add([states, listener] { states->OnStateChanged.Remove(listener); });
    connect();
}

void InitStepVerifyClientIdentity(InitStep& step, Dep<IGameServerApi> api,
                                  Dep<Client::App::ClientIdentity> identity,
                                  Dep<Analytics::IAnalyticSystem> analytics,
                                  Dep<Core::ILocalPlayerPrefs> prefs) {
    const auto& content = step.Result<ContentRuntimeConfig>()->Content;
    ClientIdentityC2F request;
    request.Version = identity->Version();
    request.Platform = identity->Platform();
    request.UniqueId = identity->UniqueId();
    request.BattleProtocolHash = identity->BattleProtocol();
    request.Language = static_cast<int>(identity->Language());
    request.Timezone = identity->Timezone();
    request.ResourceVersion = content.ResourcesVersion;
    request.LocaleVersion = content.LocaleVersion;
    request.DefinitionVersion = content.DefinitionsVersion;
    // Taken from the database now in use, not from the preferences, so InitStepDefinitions must
    // have been done.
    request.DefinitionHash = Common::Definitions::BaseDataFacade::Instance().Hash();
    request.AppsFlyerId = identity->InstallAttributionId;
    request.DeviceInfo = identity->DeviceInfo();
    step.Ask(api->Request(std::move(request)), Auth_ClientIdentity, Auth_IdentityError,
             [prefs](const auto& reply) {
                 // A refusal comes as a normal reply with a status, so it has to be turned into an
                 // error here.
                 if (reply->Status == IdentityStatusCode::NoError) return;
                 // The stored ones have the right version and the wrong content: only a download helps.
                 if (Core::HasFlags(reply->Status, IdentityStatusCode::DefinitionNotValid))
                     prefs->DeleteKey("DefinitionsVersion");
                 // The step fails even after the key is deleted, so the new definitions come with
                 // the next start.
                 throw AppException(Auth_IdentityError, Core::Format("{0}", reply->Status));
             });
    // Stands outside the handler, so it doesn't depend on what the server answers.
    analytics->Properties().Set(Analytics::SharedProperty::AppsflyerId, identity->InstallAttributionId);
}

void InitStepStartPingState(InitStep& step, Dep<Helpers::IPingHandler> pings) {
    step.Guard(Network_PingHandlerInitialize, [&] { pings->Initialize(); });
    step.Done();
}

// ---- Who plays

void InitStepAuth(InitStep& step, Dep<Auth::AuthenticationManager> authentication) {
    authentication->StartAuthenticate(step.Callback([&step](LoginResultTypeCode status) {
        if (status == LoginResultTypeCode::Success) return step.Done();
        // A status other than Success ends here, with its value in the text.
        step.Fail(Auth_AuthFailed, Core::Format("Status: {0}", status));
    }));
}

void InitStepInitialState(InitStep& step, Dep<IGameServerApi> api,
                          Dep<GameServer::GameServerState> serverState,
                          Dep<UserProfile::ReferralBonusStateModel> referralBonus,
                          Dep<Account::IUserAccountContext> accounts) {
    accounts->Initialize();
    step.Ask(api->Request(InitialStateC2S()), GameLogic_InitStep_GetInitialState,
             GameLogic_InitStep_InitialState, [&step, serverState, referralBonus](const auto& state) {
                 serverState->Init(state->ServerDatetime, state->BattlePassSeasonId,
                                   state->LocationsByGameModes, state->PrivacyPolicyVersion);
                 Core::BoxDateTime::Initialize(state->BoxTimeOffset);
                 referralBonus->Initialize(state->ReferralCode, state->ReferralCodeMaxActivationsPerWeek);
                 // Passing the reply on makes it the result that later steps fetch as
                 // InitialStateS2C.
                 step.Done(state);
             });
}

void InitStepGetUserProfile(InitStep& step, Dep<IGameServerApi> api, Dep<UserProfileController> profile,
                            Dep<UserProfile::UserRuntimeProfile> runtimeProfile,
                            Dep<Scoring::IVisualUserProfile> visualProfile,
                            Dep<Scoring::IScoringManager> scoring) {
    step.Ask(api->Request(GetProfileC2S()), GameLogic_Profile_GetInitial, GameLogic_Profile_Initialize,
             [=](const auto& reply) {
                 // Advertising, game modes and the preloader later ask this controller for id,
                 // mode and season, so they rely on this step.
                 profile->Initialize(*reply->Profile);
                 scoring->Initialize();
                 visualProfile->Initialize();
                 runtimeProfile->Initialize(*reply->RuntimeProfile);
             });
}

// ---- What his profile decides on

void InitStepAdvertising(InitStep& step, Dep<Advertising::IAdvertisingManager> advertising,
                         Dep<ServerDiscovery::IServerDiscoveryService> discovery,
                         Dep<UserProfileController> profile) {
    const auto limit = step.Result<InitialStateS2C>()->AdvertisingOverheatLimit;
    step.Guard(Advertising_Initialize, [&] {
        // The last argument is true for a player who may not enter the meta room.
        advertising->Initialize(profile->ProfileId(), discovery->BoxId(), !profile->IsMetaRoomAllowed());
        advertising->SetRewardedVideoRevenueLimit(limit);
    });
    step.Done();
}

void InitStepBattlePassPreloaderContent(InitStep& step, Dep<UserProfileController> profile,
                                        Dep<ResourcesSystem::IResourcesLocator> resources,
                                        Dep<Client::UI::IGamePreloader> preloader, Dep<ILogger> log) {
    const auto art =
        Core::Make<UI::PreloaderBattlePassController>(profile->BattlePassCurrentSeasonId(), resources, log);
    // The step isn't done when the art is pushed, but when the preloader calls back.
    preloader->PushPreloader(art, step.Callback([&step] { step.Done(); }), true);
}

void InitStepWarmupCommonResources(InitStep& step, Dep<UserProfileController> profile,
                                   Dep<IResourceManager> resources, Dep<Client::UI::IGamePreloader> preloader,
                                   Dep<ILogger> log) {
    static const std::set<std::string> CommonPacks = {"Core", "Common", "BattleCommon", "Matchmaking"};
    const auto wish = step.Result<InitialStateS2C>()->WarmupCommonResource;
    log->Info("[warmup_common_resources] State: {0}", wish);
    // Either the server or the profile can call the warm-up off, and the step is then done without
    // touching the catalogue.
    if (wish == WarmupCommonResourceCode::IgnoreWarmupCommonResource || !profile->IsMetaRoomAllowed())
        return step.Done();

    log->Info("Start  warmup common resources");
    const auto& catalogue = resources->Catalogue();
    std::vector<std::string> ids;
    // A file is taken if its bundle is known and belongs to one of the packs above. One without a
    // bundle is passed over, and the names must match exactly, so core isn't Core.
    for (const auto& file : catalogue.LogicalFiles())
        if (const auto bundle = catalogue.FindBundle(file.FileId);
            bundle && CommonPacks.contains(bundle->PackName))
            ids.push_back(file.ResourceId);
    // Shown before the preload starts, since progress may be reported from its first moment on.
    preloader->SetProgressView(true, "LOADING_MESSAGE");
    resources->PreloadAsync(ids, step.Group())
        ->OnProgressChange([preloader](float progress) { preloader->SetProgress(progress); })
        .OnSuccess(step.Callback([&step](const auto&) { step.Done(); }))
        .OnFail(step.Callback([&step] { step.Fail(Resources_WarmupCommonResourcesFailed); }));
}

void InitStepAppFrameRate(InitStep& step, Dep<Client::App::IAppFrameRate> frameRate, Dep<ILogger> log) {
    const bool isAuto = step.Result<InitialStateS2C>()->AppFrameRateAuto;
    log->Info("[AppFrameRateAuto] State: {0}", isAuto);
    // If the server says false, the present frame rate isn't changed here.
    if (isAuto) frameRate->AutoSelect();
    step.Done();
}

void InitStepMetaTutorialState(InitStep& step, Dep<UserProfile::MetaTutorialStateModel> tutorial) {
    tutorial->Initialize();
    step.Done();
}

void InitStepNotifications(InitStep& step, Dep<DevicePermissions::IDevicePermissionsManager> permissions) {
    step.Run(permissions->Validate({DevicePermissions::DevicePermissionType::Notifications}));
}

void InitStepQuests(InitStep& step, Dep<IGameServerApi> api, Dep<Quests::IQuestManager> quests) {
    step.Ask(api->Request(QuestGetAllC2S()), GameLogic_QuestGetAll, GameLogic_QuestInitialize,
             [quests](const auto& reply) { quests->Initialize(reply->UserQuests); });
}

void InitStepRefreshGameModeSlots(InitStep& step, Dep<IGameServerApi> api,
                                  Dep<GameModes::GameModeController> modes,
                                  Dep<UserProfileController> profile) {
    RefreshGmSlotsC2S request;
    request.SendProfile = false; // we have just got it
    step.Ask(api->Request(request), GameLogic_GameModeSlots, GameLogic_GameModeSlots,
             [modes, profile](const auto& reply) {
                 // The mode is read when the reply arrives, and comes from the profile that was
                 // loaded before, as the request tells the server to leave the profile out.
                 modes->SetInitialGameModeSlots(reply->GameModeSlots, reply->ClickReward,
                                                profile->CurrentGameMode());
             });
}

/// Paused services answer, but push nothing: that begins with the room that wants it.
void InitStepSocial(InitStep& step, Dep<Social::ISocialTeamService> team,
                    Dep<Social::ISocialServiceFriends> friends,
                    Dep<HighScores::IHighScoreService> highScores) {
    // Each group has its own code, so the error tells which of them failed; those after it aren't
    // started.
    step.Guard(GameLogic_SocialTeamServicesInitializationFailed, [&] {
        team->Initialize();
        // Comes after Initialize; the friends below get no mode here.
        team->ChangeState(ApiMode::Paused);
    });
    step.Guard(GameLogic_SocialFriendsServicesInitializationFailed, [&] { friends->Initialize(); });
    step.Guard(GameLogic, [&] {
        highScores->Initialize();
        highScores->ChangeState(ApiMode::Paused);
    });
    step.Done();
}

/// Follows the profile from the moment on that somebody has named it.
void InitStepVipPass(InitStep& step, Dep<UserProfile::VipPassInfo>) {
    // Asking for the parameter is all the work, so it mustn't be dropped as unused.
    step.Done();
}

/// Without a store the game goes on.
void InitStepPurchaseRestore(InitStep& step, Dep<Purchasing::IPurchasingContext> purchasing,
                             Dep<ILogger> log) {
    try {
        purchasing->Initialize();
        // Not reached when Initialize throws: the context isn't enabled then, and the step is done
        // all the same.
        purchasing->ChangeState(ApiMode::Enabled);
    } catch (...) {
        log->Error("Unable to initialize purchasing context", std::current_exception());
    }
    step.Done();
}

/// The server chooses the room, and tells in its own time.
void InitStepJoinDefaultRoom(InitStep& step, Dep<Client::Rooms::IRoomController> rooms) {
    rooms->RoomJoin(Client::Rooms::RoomTypeCode::Null);
    // Doesn't wait for the room: done means that the wish was handed over, not that he is inside.
    step.Done();
}

} // namespace Game::Client::Engine::App
