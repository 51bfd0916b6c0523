/*
 * Keeps collectors coming onto the map through a list of zones and a queue of delayed spawns. The
 * first InProgress state creates the initial ones; others enter the queue by time, by the number
 * of collectors destroyed so far, or as a respawn. ScatteredUpdate works the queue off through
 * TrySpawnCollector. SpawnCollectorInSpawnZone occupies the zone and raises the count of that id,
 * and OnCollectorDestroyed frees the zone and feeds the queue again.
 */
#include "Game/Server/Fight/MatchLogic/DefaultCollectorSpawner.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"

namespace Game::Server::Fight::MatchLogic {

MEMBERS(DefaultCollectorSpawner);

void DefaultCollectorSpawner::OnStart() {
    for (const auto& zone : MatchStaticParameters()->GetInteractiveObjectSettings().CollectorSpawnZones)
        _collectorSpawnZones.push_back({*zone, nullptr});
}

void DefaultCollectorSpawner::Rules(ListenerContext& context) {
    context.For<GameModes::GameModeBase>()
        .On([](const GameModes::GameModeBase& match) { return match.State(); })
        .BindToValue([this](MatchState state) {
            // A pause leaves _isStarted as it was, so a collector destroyed during it still counts
            // and still gets its respawn.
            if (state == MatchState::IsPaused) return;
            _isStarted = state == MatchState::InProgress;
            // The exchange lets the initial collectors appear once, even when InProgress is
            // reported again after a pause.
            if (_isStarted && !std::exchange(_isInitialized, true)) CreateInitialCollectors();
        });
    context.For<Collector>().When(LifetimeEventType::OnDestroyed).Do([this](Collector& collector) {
        if (_isStarted) OnCollectorDestroyed(collector);
    });
}

void DefaultCollectorSpawner::CreateInitialCollectors() {
    std::vector<const CollectorInfo*> anywhere, atHome;
    for (const auto& info : MatchStaticParameters()->GetInteractiveObjectSettings().Collectors) {
        // The setting is in seconds and the queue in milliseconds: 3 becomes 3000. A collector
        // that also has a fill count is queued here and again when that count is reached.
        if (info->SpawnAfterSeconds > 0) AddCollectorToSpawn(*info, info->SpawnAfterSeconds * 1000);
        if (info->SpawnAfterFillCount > 0 || info->SpawnAfterSeconds > 0) continue;
        (ZonesOf(*info).empty() ? anywhere : atHome).push_back(&*info);
    }
    SpawnInRandomZones(anywhere);
    for (const auto* info : atHome) SpawnCollectorInSpawnZone(*info, *ZonesOf(*info)[0]);
}

void DefaultCollectorSpawner::SpawnInRandomZones(const std::vector<const CollectorInfo*>& infos) {
    if (infos.empty()) return;
    // Each zone acts as a bucket that holds 1 when free and 0 otherwise, so no two collectors land
    // in the same one.
    auto filling = GetSpawnZoneFilling();
    const auto [chosen, placed] = Rnd()->ArrangeToBuckets(filling, static_cast<int>(infos.size()));
    if (placed < std::ssize(infos))
        _log->Warn("Cannot spawn all collectors. Spawn zones capacity: {0}. Collectors: {1}", placed,
                   infos.size());
    for (size_t i = 0; i < static_cast<size_t>(placed); ++i)
        SpawnCollectorInSpawnZone(*infos[i], _collectorSpawnZones[static_cast<size_t>(chosen[i])]);
}

void DefaultCollectorSpawner::AddCollectorToSpawn(const CollectorInfo& info, int delayMs) {
    _collectorSpawnQueue.push_back(std::make_unique<SpawnQueueItem>(SpawnQueueItem{info, delayMs}));
    NamedTickTimers()->Start(Dynamic(info.Id));
}

void DefaultCollectorSpawner::ScatteredUpdate() {
    // The order of the two tests matters: the spawn is tried only after the delay has passed, and
    // an item leaves the queue only when the spawn succeeded. The timer is keyed by collector id,
    // so items of one id share it.
    std::erase_if(_collectorSpawnQueue, [&](const auto& item) {
        return NamedTickTimers()->Delay(Dynamic(item->Info.Id), item->SpawnDelayMs) &&
               TrySpawnCollector(item->Info);
    });
}

bool DefaultCollectorSpawner::TrySpawnCollector(const CollectorInfo& info) {
    if (const auto own = ZonesOf(info); !own.empty()) {
        // Own zones are used in turn by the number of spawns so far: with 2 zones, a count of 3
        // gives index 1 and a count of 4 gives index 0. If that zone is occupied, the other own
        // zones are not tried and the search goes on among the shared ones.
        auto& next = *own[static_cast<size_t>(_spawnCountByIds[info.Id]) % own.size()];
        if (!next.CurrentCollector) {
            SpawnCollectorInSpawnZone(info, next);
            return true;
        }
    }
    std::vector<SpawnZone*> free;
    for (auto& zone : _collectorSpawnZones)
        if (zone.IsFree()) free.push_back(&zone);
    if (free.empty()) {
        _log->Debug("Trying to spawn collector {0}. No available zones.", info.Id);
        return false;
    }
    SpawnCollectorInSpawnZone(info, *Rnd()->GetAny(free));
    return true;
}

void DefaultCollectorSpawner::SpawnCollectorInSpawnZone(const CollectorInfo& info, SpawnZone& zone) {
    const auto point = Rnd()->InsideRect(zone.Info.SpawnArea);
    _log->Debug("Creating collector {0} at {1}", info.Id, point);
    zone.CurrentCollector = InteractiveObjectFacade()->Create(
        InteractiveObjects::Descriptors::CollectorDescriptor{.Position = point, .CollectorInfoId = info.Id});
    ++_spawnCountByIds[info.Id];
}

void DefaultCollectorSpawner::OnCollectorDestroyed(Collector& collector) {
    // The link has to be cleared first, or the zone would look occupied to the spawns queued
    // below.
    for (auto& zone : _collectorSpawnZones)
        if (zone.CurrentCollector == Link<Collector>(collector)) zone.CurrentCollector = nullptr;
    const auto& info = collector.CollectorInfo();
    // A SpawnCount below 1 means no limit. Otherwise the count includes the first appearance: with
    // a SpawnCount of 3, the third one destroyed is not queued again.
    if (info.SpawnCount < 1 || _spawnCountByIds[info.Id] < info.SpawnCount)
        AddCollectorToSpawn(info, info.SpawnDelayMs);
    ++_collectorFillCount;
    // The total only grows, so an exact match queues each such collector once. It is at least 1
    // here, so a SpawnAfterFillCount of 0 never matches.
    for (const auto& other : MatchStaticParameters()->GetInteractiveObjectSettings().Collectors)
        if (other->SpawnAfterFillCount == _collectorFillCount)
            AddCollectorToSpawn(*other, other->SpawnDelayMs);
}

std::vector<DefaultCollectorSpawner::SpawnZone*> DefaultCollectorSpawner::ZonesOf(const CollectorInfo& info) {
    std::vector<SpawnZone*> zones;
    for (auto& zone : _collectorSpawnZones)
        if (zone.Info.CollectorId == info.Id) zones.push_back(&zone);
    return zones;
}

std::vector<int> DefaultCollectorSpawner::GetSpawnZoneFilling() const {
    std::vector<int> filling;
    for (const auto& zone : _collectorSpawnZones) filling.push_back(zone.IsFree());
    return filling;
}

} // namespace Game::Server::Fight::MatchLogic
