/*
 * Fills the pools before the match starts, so that views and effects needn't be made in the middle
 * of play. WarmUp first collects tasks from the level, the pickups, the enemies, the graves and
 * the location's resources, and makes nothing yet. Then it runs them one object at a time, giving
 * the frame away whenever it has become too heavy. Views go to Binder's pools and particle effects
 * to their provider.
 */
#include "Game/Client/Engine/Fight/Room/WarmUp.h"

#include "Core/Base/Guard.h"
#include "Core/Client/Engine/FrameHelper.h"
#include "Game/Client/Engine/Fight/MatchView/ArenaView.h"
#include "Game/Client/Engine/Fight/MatchView/Bullets/BulletViews.h"
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PickupView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PipeView.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"

namespace Game::Client::Engine::Fight::Room {

using namespace MatchView;
using namespace MatchView::InteractiveObjects;
using Common::Definitions::BaseDataFacade;
using Common::Definitions::Derived::GraphicPoolType;
using Common::Definitions::Models::Level::LevelDef;

namespace {

// Numbers are for each key, not totals: with Graves at 8, three different graves make 24 views.
// `Others` names the pickups that get OtherPickups of each.
struct Counts {
    int Murbles, OtherPickups, Graves, GravePipes, CollectorPipes, PlayerPipes;
    std::vector<std::string_view> Others = {"25hp", "50hp", "RageEnergy2", "RageEnergy4"};
};

Counts CountsOf(BattleKind kind, const Client::Rooms::RoomIdentity& room) {
    // The tutorial is told by its room type and comes before the kind, whatever that is. It also
    // replaces the default list of pickup names.
    if (room.RoomType == Common::Entities::Room::RoomTypeCode::Tutorial)
        return {10, 2, 1, 1, 0, 0, {"OneTutorialRageEnergy", "TutorialRageEnergy"}};
    switch (kind) {
    case BattleKind::Newbie: return {30, 5, 2, 2, 5, 2};
    case BattleKind::HotSpot: return {50, 10, 8, 16, 6, 8};
    case BattleKind::FlagCapture:
    case BattleKind::Lama: return {50, 10, 8, 16, 0, 8};
    default: return {50, 10, 8, 16, 5, 8};
    }
}

/// One thing to make, several times.
struct Task {
    int Count;
    std::function<void()> Make;
};

class Tasks {
public:
    explicit Tasks(Binder& binder) : _binder(binder) {}

    // Each call asks the pool for a single view, and the count stays in the task, so that WarmUp
    // can yield between two of them. The key is captured by value because the caller's may be gone
    // when the task runs.
    template <class V> void Add(int count, auto key) {
        All.push_back({count, [&binder = _binder, key] { binder.Warm<V>(key, 1); }});
    }
    void AddPickups(const Counts& counts) {
        // Pickups are chosen by name but pooled by id. Those with neither the first name nor one
        // from `Others` aren't warmed.
        for (const auto& [id, pickup] : BaseDataFacade::Instance().PickupDefs())
            if (pickup->Name == "Vudovaz1")
                Add<PickupView>(counts.Murbles, pickup->Id);
            else if (std::ranges::find(counts.Others, pickup->Name.String()) != counts.Others.end())
                Add<PickupView>(counts.OtherPickups, pickup->Id);
    }
    /// As many of each kind as its weight gives it of the most that live at once, rounded up.
    void AddEnemies(int location) {
        const auto& settings = BaseDataFacade::Instance().Location().GetEnemySettings(location).Raw();
        const auto sum = [](const auto& list) {
            float weight = 0;
            for (const auto& one : list) weight += static_cast<float>(one->Weight);
            return weight;
        };
        const float types = sum(settings.EnemyTypes);
        for (const auto& type : settings.EnemyTypes) {
            const float subTypes = sum(type->SubTypes);
            // Weights that add up to nothing would mean a division by zero, so such a type is
            // passed over.
            if (types <= 0 || subTypes <= 0) continue;
            for (const auto& subType : type->SubTypes) {
                // Take types of weight 3 and 1, each with two equal subtypes, and MaxEnemies 10. A
                // subtype of the first has 3/4 * 1/2 = 0.375, so 3.75 becomes 4; one of the second
                // has 0.125, so 1.25 becomes 2. Rounding up makes 12 in all, more than the
                // maximum, but leaves no subtype with a weight without a view.
                const float share =
                    static_cast<float>(type->Weight) / types * static_cast<float>(subType->Weight) / subTypes;
                EnemyKind kind{{SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave, type->Id,
                                subType->Id, 0},
                               &subType->EnemyViewDef(),
                               {}};
                for (const auto& skin : subType->ViewSkinNames) kind.Skins.push_back(skin.String());
                Add<EnemyView>(static_cast<int>(std::ceil(share * static_cast<float>(settings.MaxEnemies))),
                               kind);
            }
        }
    }

    std::vector<Task> All;

private:
    Binder& _binder;
};

void AddEffect(Tasks& tasks, MatchView::Effects::RavuvevaEffectViewProvider& effects,
               const Common::Definitions::Derived::ResourceDescriptor& resource) {
    const auto& id = resource.ResourceId;
    switch (resource.PoolType) {
    case GraphicPoolType::ParticlesPoolableEffect:
        // Particles are warmed in the provider, not in Binder. The id is captured as a copy, since
        // the task runs after this call has returned.
        return tasks.All.push_back({resource.PooledCount(), [&effects, id] { effects.Warm(id, 1); }});
    case GraphicPoolType::StraightforwardBullet:
    case GraphicPoolType::CumulativeBullet:
        return tasks.Add<Bullets::StraightforwardBulletView>(resource.PooledCount(), id);
    case GraphicPoolType::BallisticBullet:
        return tasks.Add<Bullets::BallisticBulletView>(resource.PooledCount(), id);
    case GraphicPoolType::None: return;
    }
}

} // namespace

// Lists are taken by value, as they must last through the yields. Binder, effects and room are
// references, and the caller has to keep them alive until the coroutine ends.
Core::Coroutines::Coroutine WarmUp(Binder& binder, MatchView::Effects::RavuvevaEffectViewProvider& effects,
                                   const Client::Rooms::RoomIdentity& room,
                                   std::vector<Common::Definitions::Derived::ResourceDescriptor> resources,
                                   std::vector<int> graves) {
    const auto counts = CountsOf(binder.Kind, room);
    const auto& definitions = BaseDataFacade::Instance();
    Tasks tasks(binder);
    for (const auto& resource : resources) AddEffect(tasks, effects, resource);
    // One view for each obstacle placed in the level, so a definition used four times adds four
    // tasks. Those without a picture need none.
    for (const auto& object : definitions.Location().GetLevelDef(room.Id).Objects)
        if (object->Type == LevelDef::ObjectType::Obstacle &&
            ObstacleView::HasPicture(definitions.ObstacleDefs().At(object->DefId)))
            tasks.Add<ObstacleView>(1, object->DefId);
    tasks.AddPickups(counts);
    tasks.AddEnemies(room.Id);
    if (Includes(BattleKind::Normal | BattleKind::Newbie, binder.Kind))
        for (const auto& collector : definitions.Location().GetInteractiveObjectSettings(room.Id).Collectors)
            tasks.Add<CollectorView>(1, collector->GraphicsName.String());
    // The characters' graves don't matter in a Newbie match: this one takes the place of them all.
    if (binder.Kind == BattleKind::Newbie) graves = {5001};
    // Sorting comes first because unique drops only neighbours that are equal: {7, 5, 7} becomes
    // {5, 7}. Otherwise two players with the same grave would double its count.
    std::ranges::sort(graves);
    graves.erase(std::ranges::unique(graves).begin(), graves.end());
    for (const int grave : graves)
        if (definitions.InventoryModel().GraveDefs().Get(grave)) tasks.Add<GraveView>(counts.Graves, grave);
    // Pipes of a class share one key, 0. A count of zero, as for collector pipes in a Lama match,
    // adds a task that never runs.
    tasks.Add<GravePipeView>(counts.GravePipes, 0);
    tasks.Add<CollectorPipeView>(counts.CollectorPipes, 0);
    tasks.Add<PlayerPipeView>(counts.PlayerPipes, 0);

    for (const auto& [count, make] : tasks.All)
        for (int i = 0; i < count; ++i) {
            Core::Guarded("Warm-up", make);
            // Checked after each object, so at least one is made between two yields and the
            // warm-up moves on even when frames are heavy.
            if (Core::Client::Engine::FrameHelper::IsFrameTooHeavy()) co_yield 0;
        }
}

} // namespace Game::Client::Engine::Fight::Room
