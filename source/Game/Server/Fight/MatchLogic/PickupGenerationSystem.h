#pragma once

#include "Game/Common/Definitions/Models/Level/SpawnZones.h"
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"

namespace Game::Server::Fight::MatchLogic {

/// Drops loot in the level's pickup zones, each time after a while: some a few times, others whenever
/// everything of the last drop was taken.
class PickupGenerationSystem final : public Entity, public IScattered {
    CLASS(PickupGenerationSystem, Entity, IScattered)
    PROPERTY(TimersService, Singleton<Fight::TimersService>) = {};
    PROPERTY(PickupSpawnManager, Core::Ptr<InteractiveObjects::PickupSpawnManager>) = {};
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};

public:
    using ZoneInfo = Definitions::Models::Level::PickupSpawnZoneInfo;

    void Init(const Core::List<Core::Box<ZoneInfo>>& zones);
    void ScatteredUpdate() override;

private:
    static constexpr int MaxSpawnedObjects = 30; // of all zones; a drop that doesn't fit in waits

    /// A pickup that was taken may lie elsewhere by now.
    struct Dropped {
        Link<Actors::InteractiveObjects::Pickup> Pickup;
        int Incarnation;
        bool IsThere() const { return !Pickup->IsDead() && Pickup->Incarnation == Incarnation; }
    };
    struct Zone {
        Core::Ptr<const ZoneInfo> Info;
        Core::TimeSpan WaitsUntil;
        std::vector<InteractiveObjects::PickupSpawnManager::Drop> Next = {};
        int SpawnedTimes = 0;
        std::vector<Dropped> Pickups = {}; // that it has dropped and nobody has taken
        bool IsWaitingForClear = false;
    };

    void Update(Zone& zone);
    void Drop(Zone& zone);
    int SpawnedObjects() const;
    Core::TimeSpan In(int ms) const;

    std::vector<Zone> _zones;
};

} // namespace Game::Server::Fight::MatchLogic
