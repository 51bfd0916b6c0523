/*
 * Drops pickups zone by zone, with a limit on how many may lie around in all zones together. Each
 * zone holds its next drop ready in advance, so that its size is known before it is placed.
 * ScatteredUpdate first forgets the pickups that are gone and then lets each zone wait, stop or
 * drop.
 */
#include "Game/Server/Fight/MatchLogic/PickupGenerationSystem.h"

#include "Game/Server/Fight/Actors/Player.h"

#include <numeric>

namespace Game::Server::Fight::MatchLogic {

MEMBERS(PickupGenerationSystem);

namespace {

int CountOf(std::span<const InteractiveObjects::PickupSpawnManager::Drop> drops) {
    return std::accumulate(drops.begin(), drops.end(), 0,
                           [](int sum, const auto& drop) { return sum + drop.Count; });
}

} // namespace

Core::TimeSpan PickupGenerationSystem::In(int ms) const {
    return TimersService()->GameTime() + Core::TimeSpan(ms * Core::TimeSpan::TicksPerMillisecond);
}

void PickupGenerationSystem::Init(const Core::List<Core::Box<ZoneInfo>>& zones) {
    for (const auto& zone : zones)
        _zones.push_back({.Info = &*zone,
                          .WaitsUntil = In(zone->StartCooldownMs),
                          .Next = PickupSpawnManager()->GeneratePickupsTable(zone->PickupTypeId)});
}

void PickupGenerationSystem::ScatteredUpdate() {
    // All zones are cleaned before the first is updated, since the limit counts the pickups of
    // every zone.
    for (auto& zone : _zones)
        std::erase_if(zone.Pickups, [](const Dropped& each) { return !each.IsThere(); });
    for (auto& zone : _zones) Update(zone);
}

int PickupGenerationSystem::SpawnedObjects() const {
    return std::accumulate(_zones.begin(), _zones.end(), 0, [](int sum, const Zone& zone) {
        return sum + static_cast<int>(zone.Pickups.size());
    });
}

void PickupGenerationSystem::Update(Zone& zone) {
    const int afterClearMs = zone.Info->CooldownMsAfterWaveClear;
    if (zone.IsWaitingForClear) {
        if (!zone.Pickups.empty()) return;
        zone.IsWaitingForClear = false;
        // The later of the two times wins. With a CooldownMs of 10000 and 3000 after the clear, a
        // drop cleared after 4000 is followed at 10000, one cleared after 9000 at 12000.
        zone.WaitsUntil = std::max(zone.WaitsUntil, In(afterClearMs));
    }
    // SpawnTimes matters only to zones that don't wait for a clear, and even a value of 0 allows
    // one drop.
    const bool isOver =
        afterClearMs == 0 && zone.SpawnedTimes > 0 && zone.SpawnedTimes >= zone.Info->SpawnTimes;
    if (isOver || TimersService()->GameTime() <= zone.WaitsUntil) return;
    // With 27 lying around, a drop of 3 fits and one of 4 waits. The prepared drop is kept and
    // tried again at the next update.
    if (SpawnedObjects() + CountOf(zone.Next) <= MaxSpawnedObjects) Drop(zone);
}

void PickupGenerationSystem::Drop(Zone& zone) {
    for (const auto pickup :
         PickupSpawnManager()->CreatePickupsInPoint(zone.Next, Rnd()->InsideRect(zone.Info->SpawnArea), 0.2f))
        zone.Pickups.push_back({pickup, pickup->Incarnation});
    ++zone.SpawnedTimes;
    zone.WaitsUntil = In(zone.Info->CooldownMs);
    zone.Next = PickupSpawnManager()->GeneratePickupsTable(zone.Info->PickupTypeId);
    zone.IsWaitingForClear = zone.Info->CooldownMsAfterWaveClear != 0;
}

} // namespace Game::Server::Fight::MatchLogic
