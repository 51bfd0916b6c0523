/*
 * Carries out the scenario steps that change the match itself: they respawn players, shut a way,
 * open loot tables, create graves and enemies, or hand over a pickup. A step is given its data
 * first and keeps a copy; its Run then works from that copy on the server-side objects of the
 * match. Once Run is over a step has nothing more to do, except for the delayed vudovaz spawn,
 * which goes on in Step. Steps with a Reset drop their main data there, so they have to be set up
 * again before the next run.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/SpawnSteps.h"

#include "Game/Client/Fight/Tutorial/Actors/TutorialDoor.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Server/Fight/InteractiveObjects/PickupManager.h"
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"
#include "Game/Server/Fight/MatchLogic/DefaultCollectorSpawner.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Fight::Actors::Capabilities;
using Common::Fight::InteractiveObjects::PickupType;
using Server::Fight::Actors::Player;
using Server::Fight::Actors::Enemies::Enemy;
using Server::Fight::Actors::InteractiveObjects::Grave;
using Server::Fight::Actors::InteractiveObjects::Pickup;
using Server::Fight::InteractiveObjects::PickupManager;
using Server::Fight::InteractiveObjects::PickupSpawnManager;
using Server::Fight::SpawnSystem::SpawnServerEnemySystemEntity;

MEMBERS(SpawnPlayerAtPositionStep);
MEMBERS(DoorSpawnStep);
MEMBERS(SpawnCollectorStep);
MEMBERS(SpawnVudovazStep);
MEMBERS(SpawnGraveStep);
MEMBERS(SpawnTutorialItemsStep);
MEMBERS(SpawnEnemiesStep);
MEMBERS(PickupTutorialItemScenarioStep);

namespace {

constexpr int VudovazPickupTable = 1006, TutorialGraveDefId = 5001;

// Any entity of the match will do as the first argument, since it only serves to find the spawn
// manager.
void OpenTable(const Entity& anybody, int table, Vector2 point) {
    GetSingleton<PickupSpawnManager>(anybody).OpenPickupTableInPoint(table, point, 0);
}

/// It keeps looking where it looked.
void MakePassive(Enemy& enemy) {
    enemy.IsPassive = true;
    enemy.Follow(nullptr);
    // Only the rotation bit is taken out; the other capabilities the enemy has at this moment stay
    // as they are.
    enemy.SetCurrentCapabilities(Without(enemy.CurrentCapabilities(), Capabilities::Rotation));
}

} // namespace

void SpawnPlayerAtPositionStep::Run() {
    // Embedded bots are players too, so they would be put on the same point.
    for (const auto player : GetAll<Player>(*this)) {
        player->SetIsDead(true);
        player->Incarnation = 0; // so he needs no shield
        player->SpawnAt(_targetPosition);
    }
}

// Points is a span and owns nothing, so both lists are copied here: the caller's arrays may be
// gone when Run reads them. A second call replaces the first.
void DoorSpawnStep::SetData(Points tutorialDoorPositions, Points colliderVertices) {
    _tutorialDoorPositions.assign(tutorialDoorPositions.begin(), tutorialDoorPositions.end());
    _colliderVertices.assign(colliderVertices.begin(), colliderVertices.end());
}

// Each position gets a door of its own, but all vertices together make one wall. The two lists are
// independent: with no positions the wall is still built, and it stays until the scenario manager
// destroys its bodies.
void DoorSpawnStep::Run() {
    for (const auto position : _tutorialDoorPositions)
        Create<Actors::TutorialDoor>(*this, [&](Actors::TutorialDoor& door) { door.SetPosition(position); });
    ScenarioManager()->CreatePhysicsBodies(_colliderVertices);
}

void SpawnCollectorStep::Run() {
    const auto& match = *Node.RavuVeva->Domain.Get<MatchStaticParameters>();
    const auto& collectors = match.GetInteractiveObjectSettings().Collectors;
    const auto spawner = Node.RavuVeva->Domain.Get<Server::Fight::MatchLogic::DefaultCollectorSpawner>();
    // Checked before collectors[0] is read, which must not happen on an empty list. A missing
    // spawner ends here as well, and nothing is queued.
    if (collectors.empty() || !spawner)
        return Core::LogManager::GetLogger<Entity>()->Error(
            "There wasn't any collector info in level defs for map id - {0}", match.LocationId());
    spawner->AddCollectorToSpawn(*collectors[0], 0);
}

// The points may not change once the step has started. This fails outright, while SpawnEnemiesStep
// only logs in the same case.
void SpawnVudovazStep::SetVudovaSpawnPoints(Points spawnPoints, bool useDelay) {
    if (HasStarted())
        Core::Fail(Core::ErrorKind::Plain,
                   "Currently expect, that murbles spawnPoints can't be changed at inprogress");
    _points.assign(spawnPoints.begin(), spawnPoints.end());
    _useDelay = useDelay;
}

void SpawnVudovazStep::Run() {
    // Added to the end of the queue instead of replacing it, so points still waiting from an
    // earlier run aren't lost. Run spawns none of these itself; Step takes them from there.
    if (_useDelay)
        _delayedSpawn.insert(_delayedSpawn.end(), _points.begin(), _points.end());
    else
        for (const auto point : _points) Spawn(point);
}

void SpawnVudovazStep::Spawn(Vector2 point) {
    OpenTable(*this, VudovazPickupTable, point);
}

// With A, B and C queued, the first tick turns the flag on and returns, the second turns it off
// and spawns C, the fourth spawns B and the sixth A. The flag stands still while the queue is
// empty, so the next queue starts with a skipped tick again.
void SpawnVudovazStep::Step() {
    if (_delayedSpawn.empty()) return;
    _isTickSkipped = !_isTickSkipped;
    if (_isTickSkipped) return;
    const auto point = _delayedSpawn.back();
    _delayedSpawn.pop_back();
    Spawn(point);
}

// The waiting queue and the tick flag are left alone on purpose of the rule that delayed points
// outlive the step; only the data for the next run goes.
void SpawnVudovazStep::Reset() {
    InstantStep::Reset();
    _points.clear();
    _useDelay = false;
}

void SpawnGraveStep::InitData(Vector2 pointToSpawn, int droppedVudovaz, float upSpeedValue) {
    _pointToSpawn = pointToSpawn;
    _droppedVudovaz = droppedVudovaz;
    _upSpeedValue = upSpeedValue;
}

void SpawnGraveStep::Run() {
    Create<Grave>(*this, [this](Grave& grave) {
        grave.SetGraveDefId(TutorialGraveDefId);
        // The limit and the amount get the same number, so the grave starts full.
        grave.MaxResourceAmount = _droppedVudovaz;
        grave.SetResourceAmount(_droppedVudovaz);
        grave.SetPosition(_pointToSpawn);
        grave.UpSpeed = _upSpeedValue;
    });
}

void SpawnTutorialItemsStep::InitData(int pickupTableDefId, Vector2 spawnPoint) {
    _pickupTableDefId = pickupTableDefId;
    _spawnPoint = spawnPoint;
}

void SpawnTutorialItemsStep::Run() {
    OpenTable(*this, _pickupTableDefId, _spawnPoint);
}

void SpawnEnemiesStep::SetSpawnedEnemies(int enemyTypeToSpawn, int enemySubTypeToSpawn, Points spawnPoints) {
    // A step that has started keeps its old enemies: the call is logged and changes nothing.
    if (HasStarted())
        return Core::LogManager::GetLogger<Entity>()->Error(
            "Currently excpect, that enemy spawns can't be changed at inprogress");
    _enemyType = enemyTypeToSpawn;
    _enemySubType = enemySubTypeToSpawn;
    _spawnPoints.assign(spawnPoints.begin(), spawnPoints.end());
}

void SpawnEnemiesStep::Run() {
    using SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;
    // One enemy per point, and none without points. MakePassive goes along as a callback, because
    // nothing here holds on to the new enemy.
    for (const auto point : _spawnPoints)
        Node.RavuVeva->Domain.Get<SpawnServerEnemySystemEntity>()->CreateEnemyBySpawnWave(
            {EnemySettingsSources::Wave, _enemyType, _enemySubType, 1}, point, MakePassive);
}

// The type and subtype stay, but without points Run spawns nothing until SetSpawnedEnemies is
// called again.
void SpawnEnemiesStep::Reset() {
    InstantStep::Reset();
    _spawnPoints.clear();
}

void PickupTutorialItemScenarioStep::SetData(PickupType pickupType, bool collectOnlyDrop) {
    _pickupType = pickupType;
    _collectOnlyDrop = collectOnlyDrop;
}

void PickupTutorialItemScenarioStep::Reset() {
    InstantStep::Reset();
    // PickUp knows no None and would log an error, so SetData has to come before the next run.
    _pickupType = PickupType::None;
}

void PickupTutorialItemScenarioStep::Run() {
    PickUp();
    // Called after PickUp, so that listeners find its changes already made.
    PickedUpItem().Call(_pickupType);
}

void PickupTutorialItemScenarioStep::PickUp() {
    // The pistol is only announced here; whoever listens to the manager's signal has to make it
    // available.
    if (_pickupType == PickupType::TutorialPistol) return ScenarioManager()->SetWeaponAvailable().Call();
    if (_pickupType == PickupType::TutorialRageEnergy) return PickUpRageEnergy();
    Core::LogManager::GetLogger<Entity>()->Error("Unknown tutorial pickup {0} was activated", _pickupType);
}

void PickupTutorialItemScenarioStep::PickUpRageEnergy() {
    const auto player = Node.RavuVeva->Domain.Get<Player>();
    if (!player) return;
    // Without the limit to drops the bar is set to its maximum directly, and the pickups on the
    // map are not touched.
    if (!_collectOnlyDrop) {
        auto& rage = *player->Profile()->RageModel();
        rage.SetCurrentEnergyCount(rage.MaxEnergyCount());
        return;
    }
    Node.RavuVeva->Domain.ForEachAlive<Pickup>([&](Pickup& pickup) {
        // Distance plays no part here: each enabled rage pickup goes through the pickup manager as
        // if the player had touched it. Other resources stay where they are.
        if (pickup.Enabled() &&
            pickup.PickupDef().ResourceType == Common::Definitions::Enums::ArenaResourceType::RageEnergy)
            GetSingleton<PickupManager>(*this).HandleInteraction(*player, pickup);
    });
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
