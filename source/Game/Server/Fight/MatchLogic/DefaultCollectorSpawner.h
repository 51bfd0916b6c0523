/*
 * Holds which collector stands in which zone and which spawns are still to come. A zone is either
 * bound to one collector id or shared, and only shared ones count as free. Zones and queue items
 * refer to level settings without owning them, so those settings must outlive the spawner.
 */
#pragma once

#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Definitions/Models/Level/Collectors.h"
#include "Game/Common/Definitions/Models/Level/SpawnZones.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"

namespace Game::Server::Fight::MatchLogic {

/// Puts the collectors of the level on the map: some at the start, some later, and each again after it was
/// filled.
class DefaultCollectorSpawner final : public Entity,
                                      public IManagedLifetime,
                                      public IListener,
                                      public IScattered {
    CLASS(DefaultCollectorSpawner, Entity, IManagedLifetime, IListener, IScattered)
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(InteractiveObjectFacade, Core::Ptr<InteractiveObjects::InteractiveObjectFacade>) = {};

public:
    using Collector = Actors::InteractiveObjects::Collector;
    using CollectorInfo = Definitions::Models::Level::CollectorInfo;

    void OnStart() override;
    void OnFinish() override {}
    void Rules(ListenerContext& context) override;
    void ScatteredUpdate() override;

    /// While no zone is free, it waits for the delay again.
    void AddCollectorToSpawn(const CollectorInfo& info, int delayMs);

private:
    struct SpawnZone {
        const Definitions::Models::Level::CollectorSpawnZoneInfo& Info;
        Link<Collector> CurrentCollector;

        // A negative CollectorId marks a shared zone. A bound zone is never free in this sense,
        // even when empty; its own collector finds it through ZonesOf.
        bool IsFree() const { return !CurrentCollector && Info.CollectorId < 0; }
    };
    struct SpawnQueueItem {
        const CollectorInfo& Info;
        int SpawnDelayMs = 0;
    };

    void CreateInitialCollectors();
    void SpawnInRandomZones(const std::vector<const CollectorInfo*>& infos);
    bool TrySpawnCollector(const CollectorInfo& info);
    void SpawnCollectorInSpawnZone(const CollectorInfo& info, SpawnZone& zone);
    void OnCollectorDestroyed(Collector& collector);
    std::vector<SpawnZone*> ZonesOf(const CollectorInfo& info);
    std::vector<int> GetSpawnZoneFilling() const;

    std::vector<SpawnZone> _collectorSpawnZones; // in the order of the level
    // Behind pointers because the reference member makes an item unassignable, while erase_if has
    // to move the remaining ones forward.
    std::vector<std::unique_ptr<SpawnQueueItem>> _collectorSpawnQueue;
    // Counts every spawn of an id, the first included. It limits the respawns and also picks the
    // next own zone.
    Core::SlotMap<int, int> _spawnCountByIds;
    // Grows when a collector is destroyed while _isStarted is set.
    int _collectorFillCount = 0;
    bool _isInitialized = false;
    bool _isStarted = false;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<DefaultCollectorSpawner>();
};

} // namespace Game::Server::Fight::MatchLogic
