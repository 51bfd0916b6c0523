#pragma once

#include "Game/Common/Fight/InteractiveObjects/Descriptors/ObjectDescriptors.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/HotSpotCollector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Trap.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Wall.h"

namespace Game::Server::Fight::InteractiveObjects {

/// Makes the things on the map, each from its descriptor, and takes them away at the end of the match. What
/// comes and goes often is used again.
class InteractiveObjectFacade final : public Core::IDisposable {
public:
    explicit InteractiveObjectFacade(Container& container, const Domain& domain);

    Actors::InteractiveObjects::Trap& Create(const Descriptors::TrapDescriptor& descriptor);
    /// Empty for a pickup that is only made for later.
    Link<Actors::InteractiveObjects::Pickup> Create(const Descriptors::PickupDescriptor& descriptor);
    Actors::InteractiveObjects::Collector& Create(const Descriptors::CollectorDescriptor& descriptor);
    Actors::InteractiveObjects::HotSpotCollector&
    Create(const Descriptors::HotSpotCollectorDescriptor& descriptor);
    Actors::InteractiveObjects::Grave& Create(const Descriptors::GraveDescriptor& descriptor);
    Actors::InteractiveObjects::Wall& Create(const Descriptors::WallDescriptor& descriptor);

    void Dispose() override;

private:
    Container& _container;
    const Domain& _domain;
    Pools::ModelPool<Actors::InteractiveObjects::Pickup>& _pickupPool;
};

} // namespace Game::Server::Fight::InteractiveObjects
