#pragma once

#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/Counters/GameActivityCounter.h"
#include "Game/Server/Fight/Pipes/VudovazEnds.h"

namespace Game::Server::Fight::InteractiveObjects {

using Definitions::Enums::ArenaResourceType;

/// Decides who may take a pickup, and gives him what it holds.
class PickupManager {
public:
    using Pickup = Actors::InteractiveObjects::Pickup;
    using HandlerOfTransferResourceToPlayer =
        std::function<void(Actors::Player& player, Pipes::IVudovazReceiver& receiver, float amount)>;

    explicit PickupManager(Counters::GameActivityCounter& counter) : _gameActivityCounter(counter) {}

    bool CanInteract(Actors::Player& player, const Pickup& pickup) const;
    /// Also called each time that a pickup of the kind is taken.
    void RegisterTransferHandler(ArenaResourceType type, HandlerOfTransferResourceToPlayer handler);

    /// He has touched it.
    void HandleInteraction(Actors::Player& player, Pickup& pickup);
    /// Something of his has pulled it in, and receives its murbles.
    void HandleInteraction(Actors::Player& owner, Pipes::IVudovazReceiver& puller, Pickup& pickup);

private:
    bool CanReceiveResource(const Actors::Player& player, const Pipes::IVudovazReceiver& receiver,
                            ArenaResourceType type) const;
    void TransferResourceToPlayer(Actors::Player& player, Pipes::IVudovazReceiver& receiver,
                                  const Pickup& pickup);

    Counters::GameActivityCounter& _gameActivityCounter;
    Core::SlotMap<ArenaResourceType, std::vector<HandlerOfTransferResourceToPlayer>>
        _resourceTransferHandlers;
};

} // namespace Game::Server::Fight::InteractiveObjects
