/*
 * Turns descriptors into map objects by two routes. Most are created directly in the container,
 * with a callback that copies the descriptor's values into the new object. Pickups and the two
 * kinds of enemy traps go through pools, which are asked for a matching object first. Dispose
 * works by type, on objects that the domain reports as alive, and ends with the pools themselves.
 */
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::InteractiveObjects {

using Actors::InteractiveObjects::Collector;
using Actors::InteractiveObjects::EnemyBaitTrap;
using Actors::InteractiveObjects::EnemyTrap;
using Actors::InteractiveObjects::Grave;
using Actors::InteractiveObjects::HotSpotCollector;
using Actors::InteractiveObjects::Magnet;
using Actors::InteractiveObjects::Pickup;
using Actors::InteractiveObjects::PulledCollector;
using Actors::InteractiveObjects::PulledCollectorGoalZone;
using Actors::InteractiveObjects::PushedCollector;
using Actors::InteractiveObjects::PushedCollectorCheckpoint;
using Actors::InteractiveObjects::StealCloud;
using Actors::InteractiveObjects::StealZone;
using Actors::InteractiveObjects::Trap;
using Actors::InteractiveObjects::Wall;

namespace {

/// What all perks' objects have in common.
template <class Descriptor>
void Place(Actors::InteractiveObjects::PerkObject& object, const Descriptor& descriptor) {
    // The owner must be set, as it is dereferenced without a check, and must be a Player: a failed
    // cast to a reference throws std::bad_cast.
    object.SetOwnerPlayer(dynamic_cast<Actors::Player&>(*descriptor.Owner));
    object.LifetimeMs = descriptor.LifetimeMs;
}

/// One that was used before with the same id, or a new one.
template <class Trap, class Descriptor> void Lay(Pools::ModelPool<Trap>& pool, const Descriptor& descriptor) {
    // Both trap classes fit in here because each offers Descriptor() with a TrapId, and
    // SetDescriptor(). Only the TrapId decides on a match; the other values of the descriptor play
    // no part in the choice.
    pool.GetOrCreate([&](const Trap& trap) { return trap.Descriptor().TrapId == descriptor.TrapId; },
                     [&](Trap& trap) { trap.SetDescriptor(descriptor); });
}

} // namespace

// The pools are made in the container and only referred to here, which is why Dispose has to hand
// them back to it.
InteractiveObjectFacade::InteractiveObjectFacade(Container& container, const Domain& domain)
    : _container(container)
    , _domain(domain)
    , _pickupPool(container.Create<Pools::ModelPool<Pickup>>())
    , _enemyTrapPool(container.Create<Pools::ModelPool<EnemyTrap>>())
    , _enemyBaitTrapPool(container.Create<Pools::ModelPool<EnemyBaitTrap>>()) {}

Trap& InteractiveObjectFacade::Create(const Descriptors::TrapDescriptor& descriptor) {
    return _container.Create<Trap>([&](Trap& trap) {
        trap.SetPosition(descriptor.Position);
        trap.SetTrapDefId(descriptor.TrapDefId);
        // A profile id is stored as a net id: the two are used as the same number here.
        trap.SetTriggeredByNetId(descriptor.TriggeredByProfileId);
        trap.LifetimeMs = descriptor.LifetimeMs;
    });
}

Link<Pickup> InteractiveObjectFacade::Create(const Descriptors::PickupDescriptor& descriptor) {
    const auto initialize = [&](Pickup& pickup) {
        pickup.SetPosition(descriptor.Position);
        pickup.SetPickupDefId(descriptor.PickupDefId);
    };
    // A descriptor that isn't enabled only fills the pool. WarmUp gets the same initializer as a
    // real pickup, so the spare one carries the PickupDefId by which the search below chooses.
    // Callers must expect the null.
    if (!descriptor.Enable) {
        _pickupPool.WarmUp(initialize);
        return nullptr;
    }
    // Only the definition has to match. The position isn't compared, since initialize supplies it.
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
        // One amount serves as both maximum and content, so a grave starts full: with 30 dropped
        // it holds 30 of 30.
        grave.MaxResourceAmount = descriptor.DroppedVudovaz;
        grave.SetResourceAmount(descriptor.DroppedVudovaz);
        grave.SetPosition(descriptor.Position);
        // A grave may be without an owner, but one that is given must be a Player, or the cast
        // throws.
        if (descriptor.OwnerPlayer)
            grave.SetOwnerPlayer(dynamic_cast<Actors::Player&>(*descriptor.OwnerPlayer));
    });
}

Wall& InteractiveObjectFacade::Create(const Descriptors::WallDescriptor& descriptor) {
    return _container.Create<Wall>([&](Wall& wall) {
        // A wall keeps the id of its creator and no link to the player, so it does without Place
        // and its cast.
        wall.CreatorProfileId = descriptor.OwnerPlayerId;
        wall.LifetimeMs = descriptor.LifetimeMs;
        wall.SetPosition(descriptor.Position);
        wall.SetRadius(descriptor.Radius);
    });
}

Magnet& InteractiveObjectFacade::Create(const Descriptors::MagnetDescriptor& descriptor) {
    return _container.Create<Magnet>([&](Magnet& magnet) {
        // Owner and lifetime come from Place; what follows is the part that differs between the
        // perks' objects.
        Place(magnet, descriptor);
        magnet.SetPosition(descriptor.Position);
        magnet.SetRadius(descriptor.Radius);
    });
}

// Sets no position, unlike the cloud below: the zone gets its owner, lifetime and perk here and
// nothing more.
StealZone& InteractiveObjectFacade::Create(const Descriptors::StealZoneDescriptor& descriptor) {
    return _container.Create<StealZone>([&](StealZone& zone) {
        Place(zone, descriptor);
        zone.SetPerkDefId(descriptor.PerkDefId);
    });
}

StealCloud& InteractiveObjectFacade::Create(const Descriptors::StealCloudDescriptor& descriptor) {
    return _container.Create<StealCloud>([&](StealCloud& cloud) {
        Place(cloud, descriptor);
        cloud.SetPosition(descriptor.Position);
        cloud.SetPerkDefId(descriptor.PerkDefId);
    });
}

void InteractiveObjectFacade::Create(const Descriptors::EnemyTrapDescriptor& descriptor) {
    Lay(_enemyTrapPool, descriptor);
}

void InteractiveObjectFacade::Create(const Descriptors::EnemyBaitTrapDescriptor& descriptor) {
    Lay(_enemyBaitTrapPool, descriptor);
}

PulledCollector& InteractiveObjectFacade::Create(const Descriptors::PulledCollectorDescriptor& descriptor) {
    return _container.Create<PulledCollector>([&](PulledCollector& collector) {
        collector.SetCollectorInfoId(descriptor.CollectorInfoId);
        collector.SetPosition(descriptor.Position);
    });
}

// Hands over only the id of the zone's info. The pushed collector and its checkpoint are made in
// the same way, also without a position.
PulledCollectorGoalZone&
InteractiveObjectFacade::Create(const Descriptors::PulledCollectorGoalZoneDescriptor& descriptor) {
    return _container.Create<PulledCollectorGoalZone>(
        [&](PulledCollectorGoalZone& zone) { zone.SetZoneInfoId(descriptor.ZoneInfoId); });
}

PushedCollector& InteractiveObjectFacade::Create(const Descriptors::PushedCollectorDescriptor& descriptor) {
    return _container.Create<PushedCollector>(
        [&](PushedCollector& collector) { collector.SetCollectorInfoId(descriptor.CollectorInfoId); });
}

PushedCollectorCheckpoint&
InteractiveObjectFacade::Create(const Descriptors::PushedCollectorCheckpointDescriptor& descriptor) {
    return _container.Create<PushedCollectorCheckpoint>(
        [&](PushedCollectorCheckpoint& checkpoint) { checkpoint.SetInfoId(descriptor.InfoId); });
}

// Objects go first and pools last, because the pickups and enemy traps on the map came from those
// pools. Afterwards the pool references no longer lead to anything usable, so no pickup or enemy
// trap may be created any more.
void InteractiveObjectFacade::Dispose() {
    DestroyAll<Trap>();
    DestroyAll<Pickup>();
    DestroyAll<EnemyTrap>();
    DestroyAll<EnemyBaitTrap>();
    // Collectors and graves are marked with ForceDestroy before the container is told to destroy
    // them; the kinds above go without that mark.
    const auto takeAway = [&](auto& object) {
        object.SetForceDestroy(true);
        _container.Destroy(object);
    };
    _domain.ForEachAlive<Collector>(takeAway);
    _domain.ForEachAlive<Grave>(takeAway);
    _container.Destroy(_pickupPool);
    _container.Destroy(_enemyTrapPool);
    _container.Destroy(_enemyBaitTrapPool);
}

} // namespace Game::Server::Fight::InteractiveObjects
