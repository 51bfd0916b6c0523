#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"
#include "Game/Common/Fight/InteractiveObjects/PickupType.h"

/// Steps that put something on the map, or give it to the player.
namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Points = std::span<const Vector2>;

class SpawnPlayerAtPositionStep final : public InstantStep {
    CLASS(SpawnPlayerAtPositionStep, InstantStep, Code<Protocol::EntityTypeCode::SpawnPlayerAtPositionStep>)
public:
    void SetTargetPosition(Vector2 targetPosition) { _targetPosition = targetPosition; }

private:
    void Run() override;

    Vector2 _targetPosition;
};

/// Shuts a way. The doors show it; without any the wall can't be seen.
class DoorSpawnStep final : public InstantStep {
    CLASS(DoorSpawnStep, InstantStep, Code<Protocol::EntityTypeCode::DoorSpawnStep>)
public:
    void SetData(Points tutorialDoorPositions, Points colliderVertices);

private:
    void Run() override;

    std::vector<Vector2> _tutorialDoorPositions;
    std::vector<Vector2> _colliderVertices;
};

/// Queues the first collector of the location.
class SpawnCollectorStep final : public InstantStep {
    CLASS(SpawnCollectorStep, InstantStep, Code<Protocol::EntityTypeCode::SpawnCollectorStep>)
    void Run() override;
};

/// All at once, or one in every second tick, the last first. The queue goes on when the step is over.
class SpawnVudovazStep final : public InstantStep, public ISteppable {
    CLASS(SpawnVudovazStep, InstantStep, ISteppable, Code<Protocol::EntityTypeCode::SpawnVudovazStep>)
public:
    void SetVudovaSpawnPoints(Points spawnPoints, bool useDelay);
    void Step() override;
    void Reset() override;

private:
    void Run() override;
    void Spawn(Vector2 point);

    std::vector<Vector2> _points;
    bool _useDelay = false;
    std::vector<Vector2> _delayedSpawn;
    bool _isTickSkipped = false;
};

class SpawnGraveStep final : public InstantStep {
    CLASS(SpawnGraveStep, InstantStep, Code<Protocol::EntityTypeCode::SpawnGraveStep>)
public:
    void InitData(Vector2 pointToSpawn, int droppedVudovaz, float upSpeedValue);

private:
    void Run() override;

    Vector2 _pointToSpawn;
    int _droppedVudovaz = 0;
    float _upSpeedValue = 1;
};

/// Opens a loot table.
class SpawnTutorialItemsStep final : public InstantStep {
    CLASS(SpawnTutorialItemsStep, InstantStep, Code<Protocol::EntityTypeCode::SpawnTutorialItemsStep>)
public:
    void InitData(int pickupTableDefId, Vector2 spawnPoint);

private:
    void Run() override;

    int _pickupTableDefId = 0;
    Vector2 _spawnPoint;
};

/// They stand as targets, and attack nobody.
class SpawnEnemiesStep final : public InstantStep {
    CLASS(SpawnEnemiesStep, InstantStep, Code<Protocol::EntityTypeCode::SpawnEnemiesStep>)
public:
    void SetSpawnedEnemies(int enemyTypeToSpawn, int enemySubTypeToSpawn, Points spawnPoints);
    void Reset() override;

private:
    void Run() override;

    int _enemyType = 0;
    int _enemySubType = 0;
    std::vector<Vector2> _spawnPoints;
};

/// Gives the player his pistol, or energy for his rage weapon: what lies on the map, or a full bar.
class PickupTutorialItemScenarioStep final : public InstantStep {
    CLASS(PickupTutorialItemScenarioStep, InstantStep,
          Code<Protocol::EntityTypeCode::PickupTutorialItemScenarioStep>)
    PROPERTY(PickedUpItem, Signal<InteractiveObjects::PickupType>) = {};

public:
    void SetData(InteractiveObjects::PickupType pickupType, bool collectOnlyDrop);
    void Reset() override;

private:
    void Run() override;
    void PickUp();
    void PickUpRageEnergy();

    InteractiveObjects::PickupType _pickupType = InteractiveObjects::PickupType::None;
    bool _collectOnlyDrop = false;
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
