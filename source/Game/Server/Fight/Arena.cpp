/*
 * Sets up what a match needs on its level and clears it away at the end. Check tests the
 * definitions without creating anything, so that a broken location is reported before OnStart
 * depends on it. OnStart then creates the spawn zones, the wave generator, the level's objects and
 * obstacles, and a stock of disabled pickups. Both the settings and the level definition come from
 * MatchStaticParameters.
 */
#include "Game/Server/Fight/Arena.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"
#include "Game/Server/Fight/Actors/Activatables/Activators.h"
#include "Game/Server/Fight/Actors/Obstacle.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/MatchLogic/PickupGenerationSystem.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/SpecialZombieSpawnZone.h"
#include "Game/Server/Fight/MatchLogic/WaveGenerator.h"

namespace Game::Server::Fight {

using Definitions::Models::Level::LevelDef;
using MatchLogic::SpawnZones::EnemyEventSpawnZone;
using MatchLogic::SpawnZones::EnemySpawnZone;
using MatchLogic::SpawnZones::SpecialZombieSpawnZone;

MEMBERS(Arena);

namespace {

constexpr int WarmPickups = 50;

/// 0 when there is none.
int FindMurble() {
    // As 0 stands for none, the pickup itself must have another id.
    for (const auto& [id, def] : Definitions::BaseDataFacade::Instance().PickupDefs())
        if (def->Name == "Vudovaz1") return id;
    return 0;
}

} // namespace

// Fails with an error that names what is lacking. Reads only its argument and the shared
// definitions.
void Arena::Check(const Fight::MatchStaticParameters& match) {
    const auto& zones = match.GetInteractiveObjectSettings().EnemySpawnZones;
    if (zones.IsNil())
        Core::Fail(Core::ErrorKind::InvalidOperation, "Location {0} lacks EnemySpawnZones",
                   match.LocationId());
    if (!FindMurble())
        Core::Fail(Core::ErrorKind::InvalidOperation, "The definitions have no pickup Vudovaz1");
    // The capacity is looked up and dropped: a size that the lookup rejects comes to light here
    // and not halfway through CreateSpawnZones. Zones of a special zombie are left out, as they
    // use no capacity.
    for (const auto& zone : zones)
        if (!zone->SpecialZombie) match.GetEnemySettings().Raw().GetSpawnZoneCapacity(zone->Size);
}

// The spawn zones are in place before the wave generator is created.
void Arena::OnStart() {
    CreateSpawnZones();
    Create<MatchLogic::WaveGenerator>(*this);
    CreateLevelObjects();
    CreateObstacles();
    WarmUpPickups();
}

void Arena::CreateSpawnZones() {
    const auto& enemies = MatchStaticParameters()->GetEnemySettings().Raw();
    const auto& settings = MatchStaticParameters()->GetInteractiveObjectSettings();
    for (const auto& config : settings.EnemyEventSpawnZones)
        Create<EnemyEventSpawnZone>(*this, [&](EnemyEventSpawnZone& zone) { zone.SetConfig(*config); });
    for (const auto& info : settings.EnemySpawnZones) {
        // A zone with a special zombie gets that zombie in place of a capacity; its size is not
        // read.
        if (info->SpecialZombie)
            Create<SpecialZombieSpawnZone>(*this, [&](SpecialZombieSpawnZone& zone) {
                zone.SpecialZombie = info->SpecialZombie.Get();
                zone.SetSpawnArea(info->SpawnArea);
            });
        else
            Create<EnemySpawnZone>(*this, [&](EnemySpawnZone& zone) {
                zone.SetCapacity(enemies.GetSpawnZoneCapacity(info->Size));
                zone.SetSpawnArea(info->SpawnArea);
            });
    }
}

void Arena::CreateLevelObjects() {
    const auto& settings = MatchStaticParameters()->GetInteractiveObjectSettings();
    // A level without pickup zones gets no generation system at all.
    if (!settings.PickupSpawnZones.empty())
        Create<MatchLogic::PickupGenerationSystem>(*this).Init(settings.PickupSpawnZones);
    // The index in the settings is the object's id: three entries become 0, 1 and 2. The order of
    // that list therefore matters to whoever looks the config up.
    for (size_t i = 0; i < settings.ActivatableObjects.size(); ++i)
        Create<Actors::Activatables::ActivatableObject>(
            *this, [&](auto& object) { object.SetConfigId(static_cast<int>(i)); });
}

// Picks the obstacles out of the level's objects and passes over the other types. Everything is
// set in the callback because Obstacle::OnStart builds the body from these values once.
void Arena::CreateObstacles() {
    for (const auto& object : MatchStaticParameters()->GetLevelDef().Objects)
        if (object->Type == LevelDef::ObjectType::Obstacle)
            Create<Actors::Obstacle>(*this, [&](Actors::Obstacle& obstacle) {
                obstacle.SetPosition(object->Position);
                obstacle.SetRotation(object->Rotation);
                obstacle.SetScale(object->Scale);
                obstacle.SetObstacleDefId(object->DefId);
            });
}

// The pickups are created disabled, so they are there without being in play. Relies on Check
// having found the murble, as the id would be 0 otherwise.
void Arena::WarmUpPickups() {
    const int murble = FindMurble();
    for (int i = 0; i < WarmPickups; ++i)
        InteractiveObjectFacade()->Create(
            InteractiveObjects::Descriptors::PickupDescriptor{.PickupDefId = murble, .Enable = false});
}

// The spawn zones are destroyed before the enemies are released, so no zone is left when the
// enemies go.
void Arena::OnFinish() {
    DestroyAll<Actors::Player>(*this);
    DestroyAll<Actors::Obstacle>(*this);
    DestroyAll<Actors::IEnemySpawnZone>(*this);
    SpawnEnemySystem()->ReleaseAllSpawnedEnemy();
}

} // namespace Game::Server::Fight
