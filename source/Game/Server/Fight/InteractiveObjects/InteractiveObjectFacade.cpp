#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::InteractiveObjects {

using Actors::InteractiveObjects::Collector;
using Actors::InteractiveObjects::Grave;
using Actors::InteractiveObjects::HotSpotCollector;
using Actors::InteractiveObjects::Pickup;
using Actors::InteractiveObjects::Trap;
using Actors::InteractiveObjects::Wall;

InteractiveObjectFacade::InteractiveObjectFacade(Container& container, const Domain& domain)
    : _container(container)
    , _domain(domain)
    , _pickupPool(container.Create<Pools::ModelPool<Pickup>>()) {}

Trap& InteractiveObjectFacade::Create(const Descriptors::TrapDescriptor& descriptor) {
    return _container.Create<Trap>([&](Trap& trap) {
        trap.SetPosition(descriptor.Position);
        trap.SetTrapDefId(descriptor.TrapDefId);
        trap.SetTriggeredByNetId(descriptor.TriggeredByProfileId);
        trap.LifetimeMs = descriptor.LifetimeMs;
    });
}

Link<Pickup> InteractiveObjectFacade::Create(const Descriptors::PickupDescriptor& descriptor) {
    const auto initialize = [&](Pickup& pickup) {
        pickup.SetPosition(descriptor.Position);
        pickup.SetPickupDefId(descriptor.PickupDefId);
    };
    if (!descriptor.Enable) {
        _pickupPool.WarmUp(initialize);
        return nullptr;
    }
    return _pickupPool.GetOrCreate(
        [&](const Pickup& pickup) { return pickup.PickupDefId() == descriptor.PickupDefId; }, initialize);
}

Collector& InteractiveObjectFacade::Create(const Descriptors::CollectorDescriptor& descriptor) {
    return _container.Create<Collector>([&](Collector& collector) {
        collector.SetCollectorInfoId(descriptor.CollectorInfoId);
        collector.SetPosition(descriptor.Position);
    });
}

HotSpotCollector& InteractiveObjectFacade::Create(const Descriptors::HotSpotCollectorDescriptor& descriptor) {
    return _container.Create<HotSpotCollector>([&](HotSpotCollector& collector) {
        collector.SetCollectorInfoId(descriptor.CollectorInfoId);
        collector.SetPosition(descriptor.Position);
        collector.SetCapacity(descriptor.Capacity);
    });
}

Grave& InteractiveObjectFacade::Create(const Descriptors::GraveDescriptor& descriptor) {
    return _container.Create<Grave>([&](Grave& grave) {
        grave.SetGraveDefId(descriptor.GraveDefId);
        grave.MaxResourceAmount = descriptor.DroppedVudovaz;
        grave.SetResourceAmount(descriptor.DroppedVudovaz);
        grave.SetPosition(descriptor.Position);
        if (descriptor.OwnerPlayer)
            grave.SetOwnerPlayer(dynamic_cast<Actors::Player&>(*descriptor.OwnerPlayer));
    });
}

Wall& InteractiveObjectFacade::Create(const Descriptors::WallDescriptor& descriptor) {
    return _container.Create<Wall>([&](Wall& wall) {
        wall.CreatorProfileId = descriptor.OwnerPlayerId;
        wall.LifetimeMs = descriptor.LifetimeMs;
        wall.SetPosition(descriptor.Position);
        wall.SetRadius(descriptor.Radius);
    });
}

void InteractiveObjectFacade::Dispose() {
    _domain.ForEachAlive<Trap>([&](Trap& trap) { _container.Destroy(trap); });
    _domain.ForEachAlive<Pickup>([&](Pickup& pickup) { _container.Destroy(pickup); });
    const auto takeAway = [&](auto& object) {
        object.SetForceDestroy(true);
        _container.Destroy(object);
    };
    _domain.ForEachAlive<Collector>(takeAway);
    _domain.ForEachAlive<Grave>(takeAway);
    _container.Destroy(_pickupPool);
}

} // namespace Game::Server::Fight::InteractiveObjects
