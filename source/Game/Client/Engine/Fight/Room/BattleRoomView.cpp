#include "Game/Client/Engine/Fight/Room/BattleRoomView.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/PickupEffectView.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"
#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Client/Engine/Fight/Room/Binder.h"
#include "Game/Client/Engine/Fight/Services/PlayerTeamInfoService.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Kit/Base/Time.h"
#include "Kit/Draw/Camera.h"
#include "Kit/Scene/Scene.h"

namespace Game::Client::Engine::Fight::Room {

using Core::Coroutines::Coroutine;
using Rooms::ResourcesType;
using Rooms::RoomResources;
using Services::PlayerTeamInfoService;
using Services::PlayerTeamInfoServiceSettings;

MEMBERS(BattleRoomView);

BattleRoomView::BattleRoomView(const Core::Dep<Rooms::RoomViewServices>& services,
                               Core::Dep<Client::Rooms::IRoomController> rooms, Core::Ref<Rooms::BaseRoom> room)
    : RoomView(services, std::move(room))
    , _rooms(std::move(rooms)) {}

const Client::Fight::Rooms::BattleRoom& BattleRoomView::Battle() const {
    return dynamic_cast<const Client::Fight::Rooms::BattleRoom&>(*Room);
}

const Common::Definitions::Models::Level::LevelDef& BattleRoomView::LevelDef() const {
    return Common::Definitions::BaseDataFacade::Instance().Location().GetLevelDef(RoomIdentity->Id);
}

Core::Ref<Skeleton::PlayerSkeletonBuilderResult> BattleRoomView::TryGetPlayerSkeleton(int64_t playerId) const {
    const auto found = _players.find(playerId);
    return found != _players.end() ? found->second : nullptr;
}

RoomResources BattleRoomView::ResourcesOf(ResourcesType type) const {
    RoomResources resources;
    if (type == ResourcesType::Skeleton) {
        for (const auto& entry : Battle().Players())
            resources.emplace_back(PlayerDescriptor::FromSkinId(entry->Character->Skin).SkinDef->ResourceId.String());
    } else if (type == ResourcesType::General) {
        resources = {Resources->GetSceneHugeBackId(*RoomIdentity), Resources->GetSceneObstaclesAtlasId(*RoomIdentity),
                     PlayerTeamInfoServiceSettings::ResourceId};
        // All that matches share: whatever the content has below these.
        constexpr std::string_view shared[] = {"atlases_commonpvp", "atlases_specifics_minimapavatars", "fxs_prefabs_battle_",
                                               "prefabs_camera_",   "prefabs_informers_", "prefabs_scenes_common_"};
        constexpr std::string_view skeletons[] = {"spines_collectors_", "spines_drops_", "spines_effects_", "spines_enemies_",
                                                  "spines_graves_"};
        constexpr std::string_view partsOfSkeletons[] = {"_front", "_regions", "_parts"};
        for (const auto& file : ResourceManager->Catalogue().LogicalFiles()) {
            const std::string_view id = file.ResourceId;
            const auto begins = [id](std::string_view begin) { return id.starts_with(begin); };
            const auto ends = [id](std::string_view end) { return id.ends_with(end); };
            if (std::ranges::any_of(shared, begins) ||
                (std::ranges::any_of(skeletons, begins) && std::ranges::none_of(partsOfSkeletons, ends)))
                resources.emplace_back(file.ResourceId);
        }
    }
    return resources;
}

void BattleRoomView::OnInitialize() {
    RoomView::OnInitialize();
    _core = Battle().Core();
    if (!_core) Core::Fail(Core::ErrorKind::InvalidOperation, "The room has no match to show");
}

Coroutine BattleRoomView::Launch() {
    co_yield 0;
    try {
        CreateScene();
        BuildPlayers();
        CreateViews();
        dynamic_cast<Client::Fight::Rooms::BattleRoom&>(*Room).StartSession();
    } catch (...) {
        const auto error = std::current_exception();
        PreloaderUI->Disable();
        GiveUp({Client::App::AppExceptionCode::ForceToDefaultRoom_RoomInitializationFailed, Core::Describe(error), 0,
                error});
        co_return;
    }
    Run(Follow());
}

void BattleRoomView::CreateScene() {
    _sceneBefore = Kit::Scene::Active();
    _scene = Kit::Scene::Create(fmt::format("Battle_{}_{}", RoomIdentity->LocationId, RoomIdentity->GameMode));
    _services = std::make_unique<Core::Container>(_sceneBefore->Services());
    Kit::Scene::SetActive(_scene);
    if (const auto camera = Kit::Camera::Main()) _cameraBefore = camera->Object(); // the match brings its own
    if (_cameraBefore) _cameraBefore->SetActive(false);

    auto& services = *_services;
    services.Bind<IBattleRoomView>().ToObject({Core::Ref<BattleRoomView>(), this}); // which outlives them
    services.Bind<MatchView::Effects::RavuvevaEffectViewProvider>().ToSelf().Single();
    services.Bind<MatchView::Effects::PickupEffects>().ToSelf().Single();
    services.Bind<PlayerTeamInfoService>().ToObject(Core::Make<PlayerTeamInfoService>(
        _core->Domain, Resources->Get<PlayerTeamInfoServiceSettings>(PlayerTeamInfoServiceSettings::ResourceId)));
    services.Run();
    _scene->SetServices(_services.get());
}

void BattleRoomView::BuildPlayers() {
    for (const auto& entry : Battle().Players())
        _players[entry->Id] =
            SkeletonManager->TryCreateNow<Kit::SkeletonRenderer>(Skeleton::PlayerSkeletonDescriptor::FromDescription(
                PlayerDescriptor::FromSkinId(entry->Character->Skin), Skeleton::SkeletonType::FrontAndBack));
}

void BattleRoomView::CreateViews() {
    MatchView::FightView::Install(*_core, *_services);
    _core->Container.Create<Binder>([this](Binder& binder) { binder.Kind = KindOf(RoomIdentity->GameMode); });
    _core->Container.Create<MatchView::GameView>();
}

Coroutine BattleRoomView::Follow() {
    constexpr float LastLook = 3; // seconds after the end
    const auto match = Room->RequestContext<Client::Fight::Contexts::MatchContext>();
    const auto isOver = [&] { return match && match->Results(); };
    while (!isOver()) {
        const auto camera = _core->Domain.Get<MatchView::GameCamera>();
        if (camera && camera->IsCameraReady()) break;
        co_yield 0;
    }
    PreloaderUI->Disable();
    while (!isOver()) co_yield 0;
    co_yield LastLook;
    _rooms->RoomJoin(Rooms::RoomTypeCode::Null);
}

void BattleRoomView::OnDispose() {
    Kit::Time::SetScale(1);
    if (_sceneBefore) Kit::Scene::SetActive(_sceneBefore);
    if (_scene) _scene->Unload();
    if (_cameraBefore) _cameraBefore->SetActive(true);
    _players.clear();
    _services.reset();
    _core = nullptr;
    RoomView::OnDispose();
}

} // namespace Game::Client::Engine::Fight::Room
