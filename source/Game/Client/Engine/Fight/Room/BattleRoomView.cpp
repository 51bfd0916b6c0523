/*
 * Runs a match on the screen from the loading of its resources to its results. OnInitialize takes
 * the match from the room into `_core` and works out the location's resources, which ResourcesOf
 * and WarmUp read later. Launch then builds scene, services, bodies and views, warms the pools,
 * starts the session and holds the preloader until the camera is ready. ShowResults runs beside it
 * from before the session starts, polling the match context until there is something to show.
 * OnDispose puts back the former scene and camera and lets go of what the launch has made.
 */
#include "Game/Client/Engine/Fight/Room/BattleRoomView.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/PickupEffectView.h"
#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Client/Engine/Fight/MatchView/MapAnimations.h"
#include "Game/Client/Engine/Fight/MatchView/StatsTracker/GameEntityStatsTrackerView.h"
#include "Game/Client/Engine/Fight/Room/BattleResources.h"
#include "Game/Client/Engine/Fight/Room/WarmUp.h"
#include "Game/Client/Engine/Fight/Services/PlayerTeamInfoService.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsViewModels.h"
#include "Game/Client/Engine/ResourcesSystem/FirstMatches.h"
#include "Game/Client/Engine/UI/ViewModels/RequestHandler/RequestHandlerViewModel.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Derived/ResourcesModel.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/Camera.h"
#include "Kit/Input/Input.h"
#include "Kit/Scene/Scene.h"

namespace Game::Client::Engine::Fight::Room {

using namespace UI::MatchResults;
using Common::Definitions::BaseDataFacade;
using Core::Coroutines::Coroutine;
using Core::Coroutines::YieldData;
using Rooms::ResourcesType;
using Rooms::RoomResources;
using Services::BattleScoringConfig;
using Services::BattleScoringManager;
using Services::PlayerTeamInfoService;
using Services::PlayerTeamInfoServiceSettings;

MEMBERS(BattleRoomView);

BattleRoomView::BattleRoomView(const Core::Dep<Rooms::RoomViewServices>& services,
                               Core::Dep<Client::Fight::RxFacade::IRxRavuvevaFacade> facade,
                               Core::Ref<Rooms::BaseRoom> room)
    : RoomView(services, std::move(room))
    , _facade(std::move(facade)) {}

std::vector<BattleRoomView::Participant> BattleRoomView::Participants() const {
    std::vector<Participant> participants;
    // The cast is to a reference, so a room of another class throws here. A view for such a room
    // has to override Participants, on which resources, bodies and graves depend.
    for (const auto& entry : dynamic_cast<const Client::Fight::Rooms::BattleRoom&>(*Room).Players())
        participants.push_back({entry->Id, &*entry->Character});
    return participants;
}

const Common::Definitions::Models::Level::LevelDef& BattleRoomView::LevelDef() const {
    return BaseDataFacade::Instance().Location().GetLevelDef(RoomIdentity->Id);
}

Core::Ref<Skeleton::PlayerSkeletonBuilderResult>
BattleRoomView::TryGetPlayerSkeleton(int64_t playerId) const {
    // None for an id that isn't among the participants, and also before BuildPlayers has filled
    // the map.
    const auto found = _players.find(playerId);
    return found != _players.end() ? found->second : nullptr;
}

std::string BattleRoomView::ResourceIdConverter(const std::string& resourceId) const {
    // In a Newbie match the ids pass through the naming of the first matches; elsewhere they stay
    // as they are. WarmUp looks into the catalogue by converted ids for the same reason.
    return Kind() == BattleKind::Newbie ? ResourcesSystem::NameInFirstMatches(resourceId) : resourceId;
}

RoomResources BattleRoomView::ResourcesOf(ResourcesType type) const {
    std::vector<std::string> skins;
    for (const auto& participant : Participants())
        skins.push_back(
            PlayerDescriptor::FromSkinId(participant.Character->Skin).SkinDef->ResourceId.String());
    // BattleResources keeps references and spans, not copies: `skins` and `_locationResources`
    // must outlive it. That's why it is made and asked within one expression. `_locationResources`
    // is empty until OnInitialize has run, so asking earlier would miss the location's part.
    auto resources = BattleResources{Kind(), *RoomIdentity,       LevelDef(), *Resources, _locationResources,
                                     skins,  _user->IsDeveloper()}
                         .Of(type);
    // The view's own screens go with the General resources alone, so that asking for another type
    // doesn't list them a second time.
    if (type == ResourcesType::General)
        for (auto& id : OwnScreens()) resources.emplace_back(std::move(id));
    return resources;
}

void BattleRoomView::OnInitialize() {
    RoomView::OnInitialize();
    Kit::Input::SetMultiTouch(true);
    // The view keeps its own reference to the match, as OnDispose and the camera's wait may still
    // need it when the room has dropped its own.
    _core = BattleRoom().Core();
    if (!_core) Core::Fail(Core::ErrorKind::InvalidOperation, "The room has no match to show");
    // The facade gets the match before any screen is shown, since screens see the match through
    // it.
    _facade->SetCore(_core);
    std::vector<Core::Ptr<const Common::Entities::Inventory::UserCharacterDto>> characters;
    for (const auto& participant : Participants()) characters.push_back(participant.Character);
    _locationResources = BaseDataFacade::Instance().Resources().GetLocationResources(
        RoomIdentity->Id, RoomIdentity->GameModeIdent, characters);
}

// Runs a step of the launch and turns whatever it throws into a failed download of the room. The
// preloader is taken away before GiveUp, or it would stay over what the player is told. On false
// the caller has to stop, because the step may be half done.
bool BattleRoomView::Attempt(const std::function<void()>& step) {
    try {
        step();
        return true;
    } catch (...) {
        const auto error = std::current_exception();
        PreloaderUI->Disable();
        GiveUp(
            {Client::App::AppExceptionCode::Resources_Room_DownloadFailed, Core::Describe(error), 0, error});
        return false;
    }
}

Coroutine BattleRoomView::Launch() {
    if (!Attempt([this] { Build(); })) co_return;
    co_yield YieldData::Join(WarmUp());
    if (_quests && Kind() != BattleKind::Newbie) _quests->Reset();
    // Started before the session, so that the results are awaited even if the match ends while
    // Launch is still waiting for the camera. The yield after it lets a frame pass before
    // StartSession.
    Run(ShowResults());
    co_yield 0;
    if (!Attempt([this] { BattleRoom().StartSession(); })) co_return;
    co_yield YieldData::Join(AwaitCamera());
    PreloaderUI->Disable();
}

void BattleRoomView::Build() {
    Publish<Analytics::GameViewEventMatchResourcesAreLoaded>();
    CreateScene();
    BuildPlayers();
    // Needs `_services`, which CreateScene makes, and comes after the bodies, for which views can
    // ask by TryGetPlayerSkeleton.
    MatchView::FightView::Install(*_core, *_services);
    // Kind goes in through the initializer because Binder's rules are chosen by it. Left at its
    // default, Normal, a Lama match would bind CollectorView and not PulledCollectorView.
    _binder = _core->Container.Create<Binder>([this](Binder& binder) { binder.Kind = Kind(); });
    _core->Container.Create<MatchView::GameView>();
    _core->Container.Create<MatchView::StatsTracker::GameEntityStatsTrackerView>();
}

void BattleRoomView::CreateScene() {
    _sceneBefore = Kit::Scene::Active();
    _scene = Kit::Scene::Create(
        fmt::format("{}_{}_{}", RoomIdentity->RoomType, RoomIdentity->LocationId, RoomIdentity->GameMode));
    // A child of the former scene's container: what the match doesn't bind itself is looked for
    // there.
    _services = std::make_unique<Core::Container>(_sceneBefore->Services());
    Kit::Scene::SetActive(_scene);
    if (const auto camera = Kit::Camera::Main()) _cameraBefore = camera->Object(); // the match brings its own
    if (_cameraBefore) _cameraBefore->SetActive(false);

    auto& services = *_services;
    services.Bind<IBattleRoomView>().ToObject({Core::Ref<BattleRoomView>(), this}); // which outlives them
    services.Bind<MatchView::Effects::RavuvevaEffectViewProvider>().ToSelf().Single();
    services.Bind<MatchView::Effects::PickupEffects>().ToSelf().Single();
    services.Bind<PlayerTeamInfoService>().ToObject(Core::Make<PlayerTeamInfoService>(
        _core->Domain,
        Resources->Get<PlayerTeamInfoServiceSettings>(PlayerTeamInfoServiceSettings::ResourceId)));
    services.Bind<BattleScoringManager>().ToObject(
        Core::Make<BattleScoringManager>(Resources->Get<BattleScoringConfig>(BattleScoringConfig::ResourceId),
                                         Core::Ref<Core::Coroutines::ICoroutineManager>(CoroutineManager)));
    services.Bind<MatchView::SkeletonAnimationObjectManager>().ToSelf().Single();
    // Bound only when the request has brought a context; ShowResults makes the same check and then
    // shows nothing.
    if (const auto match = Room->RequestContext<Client::Fight::Contexts::MatchContext>())
        services.Bind<Client::Fight::Contexts::MatchContext>().ToObject(match);
    services.Run();
    _scene->SetServices(_services.get());
}

void BattleRoomView::BuildPlayers() {
    for (const auto& [id, character] : Participants()) {
        // The slot is filled even when the skeleton can't be made, but then the failure ends
        // Build, and Attempt leads the player back.
        auto& body = _players[id] = SkeletonManager->TryCreateNow<Kit::SkeletonRenderer>(
            Skeleton::PlayerSkeletonDescriptor::FromDescription(PlayerDescriptor::FromSkinId(character->Skin),
                                                                Skeleton::SkeletonType::FrontAndBack));
        if (!body)
            Core::Fail(Core::ErrorKind::Plain, "Unable to create Player Skeleton object for player: {0}", id);
    }
}

Coroutine BattleRoomView::WarmUp() {
    // A copy, because resources that the catalogue doesn't have are dropped for the warm-up only;
    // ResourcesOf goes on using the full list.
    auto resources = _locationResources;
    std::erase_if(resources, [this](const auto& resource) {
        return !ResourceManager->Catalogue().Find(Resources->ConvertResourceId(resource.ResourceId));
    });
    std::vector<int> graves;
    for (const auto& participant : Participants()) graves.push_back(participant.Character->Grave);
    co_yield 0;
    _services->Resolve<MatchView::SkeletonAnimationObjectManager>()->Build();
    co_yield YieldData::Join(
        Fight::Room::WarmUp(*_binder, *_services->Resolve<MatchView::Effects::RavuvevaEffectViewProvider>(),
                            *RoomIdentity, std::move(resources), std::move(graves)));
    Publish<Analytics::GameViewEventMatchResourcesAreWarmedUp>();
}

Coroutine BattleRoomView::AwaitCamera() {
    const auto isReady = [this] {
        const auto camera = _core->Domain.Get<MatchView::GameCamera>();
        // A camera that is gone counts as ready; otherwise a match that ended early would keep
        // Launch waiting for good.
        return !camera || camera->IsCameraReady(); // it goes with a match that has ended already
    };
    while (!isReady()) co_yield 0;
    co_yield 0;
}

Common::Fight::Link<MatchView::GameView> BattleRoomView::GameView() const {
    return _core->Domain.Get<MatchView::GameView>();
}

Coroutine BattleRoomView::ShowResults() {
    constexpr float LastLook = 3; // seconds, where there is no screen for them
    const auto match = Room->RequestContext<Client::Fight::Contexts::MatchContext>();
    if (!match) co_return;
    while (!match->Results() || !match->MatchReward()) co_yield 0;
    PreloaderUI->Disable(); // it may be over before the player has come to life
    Kit::Time::SetScale(1);
    if (Kind() == BattleKind::Newbie) {
        if (const auto view = GameView()) view->CloseScreens();
        const auto result = Screens->ShowView<QuickMatchResultViewModel>();
        // Without a screen there is a pause of three seconds; with one, the wait lasts as long as
        // it stays initialized. Both ways end in the RoomJoin below.
        if (!result) co_yield LastLook;
        while (result && result->IsInitialized()) co_yield 0;
    } else {
        if (const auto view = GameView()) view->Object()->Destroy();
        SoundEventMapper->StopAllSounds("");
        _requestHandler =
            Screens->ShowView<Engine::UI::ViewModels::RequestHandler::RequestHandlerViewModel>();
        // With a results screen open the coroutine stops here and leaves the next room to it. If
        // none opened, the player would be stuck, so after the pause RoomJoin takes him away.
        if (OpenResults()) co_return; // they lead on
        co_yield LastLook;
    }
    RoomController->RoomJoin(Rooms::RoomTypeCode::Null);
}

bool BattleRoomView::OpenResults() {
    switch (Kind()) {
    case BattleKind::HotSpot:
    case BattleKind::Train: return !!Screens->ShowView<CoopMatchResultsViewModel>();
    case BattleKind::Lama: return !!Screens->ShowView<LamaMatchResultsViewModel>();
    default: return !!Screens->ShowView<MatchResultsViewModel>();
    }
}

// Has to work after a launch that failed at any point, hence the checks for what may not have been
// made. The former scene becomes active before the match's is unloaded, and `_services` goes after
// the scene, which holds a bare pointer to it. `_core` is let go last.
void BattleRoomView::OnDispose() {
    RoomView::OnDispose();
    Kit::Time::SetScale(1);
    Publish<GameViewEvents::GameViewEventMusicInMeta>();
    if (const auto handler = std::exchange(_requestHandler, nullptr)) handler->SafeDispose();
    if (_services)
        if (const auto scoring = _services->TryResolve<BattleScoringManager>()) scoring->StopAll();
    if (_sceneBefore) Kit::Scene::SetActive(_sceneBefore);
    if (_scene) _scene->Unload();
    if (_cameraBefore) _cameraBefore->SetActive(true);
    _facade->Dispose(); // its screens have gone with the views
    _players.clear();
    _services.reset();
    _core = nullptr;
}

} // namespace Game::Client::Engine::Fight::Room
