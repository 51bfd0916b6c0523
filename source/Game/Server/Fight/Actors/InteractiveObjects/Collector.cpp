/*
 * Takes in what players' pipes deliver until there is no room left, then destroys itself.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/FindInfo.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

MEMBERS(Collector);

const Definitions::Models::Level::CollectorInfo& Collector::CollectorInfo() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().Collectors, CollectorInfoId());
}

bool Collector::LoadVudovaz(Player&, int amount) {
    // The amount isn't checked here. TransferPackSize is what limits a pack to the remaining room.
    SetCollectedCount(CollectedCount() + amount);
    return true;
}

void Collector::Step() {
    // Returns at once, so a full collector doesn't update its pipes again.
    if (RemainingCapacity() < 1) return DestroySelf(*this);
    if (NamedTickTimers()->Cooldown(NamedTimerSlot::CheckPlayers, CheckPlayersInsideZoneTickInterval))
        _pipes.Update(*this, CollectorInfo().TransferPackLoadTimeMs, [](const Player&) { return true; });
    // Refreshed on each step, even between pipe updates.
    SetIsCollecting(!_pipes.IsEmpty());
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
