/*
 * Handles a taken pickup in a fixed order: check, transfer, then the pickup's death. A touch and a
 * pull share the same check and transfer. They differ in who receives vudovaz, while health and
 * rage energy go to the player in both cases. The transfer ends by telling the registered handlers
 * and counting the pickup for the player.
 */
#include "Game/Server/Fight/InteractiveObjects/PickupManager.h"

#include "Game/Server/Fight/Actors/Player.h"

#include <cmath>

namespace Game::Server::Fight::InteractiveObjects {

bool PickupManager::CanInteract(Actors::Player& player, const Pickup& pickup) const {
    // The player is passed twice, as himself and as the receiver of vudovaz.
    return CanReceiveResource(player, player, pickup.PickupDef().ResourceType);
}

void PickupManager::RegisterTransferHandler(ArenaResourceType type,
                                            HandlerOfTransferResourceToPlayer handler) {
    _resourceTransferHandlers[type].push_back(std::move(handler));
}

void PickupManager::HandleInteraction(Actors::Player& player, Pickup& pickup) {
    // A pickup that a magnet already pulls is left to it, so touching it on the way does nothing.
    if (player.IsDead() || pickup.IsDead() || pickup.IsPulledByMagnet() || !CanInteract(player, pickup))
        return;
    TransferResourceToPlayer(player, player, pickup);
    pickup.Die();
    pickup.SetPickedBy(player);
}

void PickupManager::HandleInteraction(Actors::Player& owner, Pipes::IVudovazReceiver& puller,
                                      Pickup& pickup) {
    const bool canTake = !pickup.IsDead() && !owner.IsDead() &&
                         CanReceiveResource(owner, puller, pickup.PickupDef().ResourceType);
    if (!canTake) return;
    TransferResourceToPlayer(owner, puller, pickup);
    pickup.Die();
}

bool PickupManager::CanReceiveResource(const Actors::Player& player, const Pipes::IVudovazReceiver& receiver,
                                       ArenaResourceType type) const {
    switch (type) {
    case ArenaResourceType::Vudovaz: return receiver.CanReceiveVudovaz();
    case ArenaResourceType::Health: return player.Health() < player.MaxHealth();
    case ArenaResourceType::RageEnergy: return player.GetRageModel()->IsRageWeaponBlocked();
    case ArenaResourceType::Flag: return true;
    }
    // Reached only by a value outside the cases above, which nobody can take.
    return false;
}

void PickupManager::TransferResourceToPlayer(Actors::Player& player, Pipes::IVudovazReceiver& receiver,
                                             const Pickup& pickup) {
    const auto type = pickup.PickupDef().ResourceType;
    const float amount = pickup.PickupDef().Value;
    switch (type) {
    case ArenaResourceType::Vudovaz:
        // Only what fits is given: a pickup of 10 with room for 4 transfers 4, and the rest is
        // lost with the pickup. The inner max keeps the upper bound from going below 0, which
        // std::clamp requires.
        receiver.TransferVudovaz(
            std::clamp(static_cast<int>(amount), 0, std::max(receiver.CapacityLeft(), 0)));
        break;
    case ArenaResourceType::Health: // in percent
        // Rounded up: 25 percent of 130 is 32.5 and heals 33.
        player.ImpactHealth(
            static_cast<int>(std::ceil(amount * 0.01f * static_cast<float>(player.MaxHealth()))), nullptr);
        break;
    case ArenaResourceType::RageEnergy: {
        auto& rage = *player.Profile()->RageModel();
        const float energy = static_cast<float>(rage.CurrentEnergyCount()) + amount;
        // Stops at the maximum: 90 plus 20 with a maximum of 100 gives 100.
        rage.SetCurrentEnergyCount(
            static_cast<int>(std::min(energy, static_cast<float>(rage.MaxEnergyCount()))));
        break;
    }
    case ArenaResourceType::Flag: break;
    }
    // Handlers run after the transfer and get the pickup's full value, so 10 and not 4 in the
    // example above.
    if (const auto handlers = _resourceTransferHandlers.find(type);
        handlers != _resourceTransferHandlers.end())
        for (const auto& handler : handlers->second) handler(player, receiver, amount);
    // Counts pickups, not amounts: each one taken adds 1.
    ++_gameActivityCounter.Of(player.PlayerNetId()).CollectedResources[type];
}

} // namespace Game::Server::Fight::InteractiveObjects
