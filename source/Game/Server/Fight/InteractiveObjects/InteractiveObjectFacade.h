/*
 * Offers one Create for each type of descriptor, so the descriptor's type alone chooses what is
 * made. Directly created objects come back by reference, a pickup as a link, and enemy traps not
 * at all, since those two overloads fulfil ITrapFactory. The facade borrows its container and
 * domain and shares three pools among its calls. Dispose comes last, after the final Create.
 */
#pragma once

#include "Game/Common/Fight/InteractiveObjects/Descriptors/ObjectDescriptors.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/EnemyTraps.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/HotSpotCollector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/PerkObjects.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/PulledCollector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/PushedCollector.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Trap.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Wall.h"
#include "Game/Server/Fight/InteractiveObjects/ITrapFactory.h"

namespace Game::Server::Fight::InteractiveObjects {

/// Makes the things on the map, each from its descriptor, and takes them away at the end of the match. What
/// comes and goes often is used again.
class InteractiveObjectFacade final : public Core::IDisposable, public ITrapFactory {
public:
    // Both references are kept, so the container and the domain must outlive the facade.
    explicit InteractiveObjectFacade(Container& container, const Domain& domain);

    // The reference doesn't pass on ownership: the trap stays in the container, and Dispose
    // destroys it there if it is still alive.
    Actors::InteractiveObjects::Trap& Create(const Descriptors::TrapDescriptor& descriptor);
    /// Empty for a pickup that is only made for later.
    Link<Actors::InteractiveObjects::Pickup> Create(const Descriptors::PickupDescriptor& descriptor);
    Actors::InteractiveObjects::Collector& Create(const Descriptors::CollectorDescriptor& descriptor);
    Actors::InteractiveObjects::HotSpotCollector&
    Create(const Descriptors::HotSpotCollectorDescriptor& descriptor);
    Actors::InteractiveObjects::Grave& Create(const Descriptors::GraveDescriptor& descriptor);
    Actors::InteractiveObjects::Wall& Create(const Descriptors::WallDescriptor& descriptor);
    Actors::InteractiveObjects::Magnet& Create(const Descriptors::MagnetDescriptor& descriptor);
    Actors::InteractiveObjects::StealZone& Create(const Descriptors::StealZoneDescriptor& descriptor);
    Actors::InteractiveObjects::StealCloud& Create(const Descriptors::StealCloudDescriptor& descriptor);
    void Create(const Descriptors::EnemyTrapDescriptor& descriptor) override;
    void Create(const Descriptors::EnemyBaitTrapDescriptor& descriptor) override;
    Actors::InteractiveObjects::PulledCollector&
    Create(const Descriptors::PulledCollectorDescriptor& descriptor);
    Actors::InteractiveObjects::PulledCollectorGoalZone&
    Create(const Descriptors::PulledCollectorGoalZoneDescriptor& descriptor);
    Actors::InteractiveObjects::PushedCollector&
    Create(const Descriptors::PushedCollectorDescriptor& descriptor);
    Actors::InteractiveObjects::PushedCollectorCheckpoint&
    Create(const Descriptors::PushedCollectorCheckpointDescriptor& descriptor);

    // The class has no destructor of its own that would do this, so its user has to call it.
    void Dispose() override;

private:
    // Destroys each object while the domain is still being walked, so ForEachAlive has to bear
    // removals during the walk.
    template <class T> void DestroyAll() {
        _domain.ForEachAlive<T>([&](T& object) { _container.Destroy(object); });
    }

    Container& _container;
    // Only asked for what is alive; creating and destroying go through the container.
    const Domain& _domain;
    // One pool per type, each with its own key: pickups are matched by PickupDefId, both kinds of
    // traps by TrapId.
    Pools::ModelPool<Actors::InteractiveObjects::Pickup>& _pickupPool;
    Pools::ModelPool<Actors::InteractiveObjects::EnemyTrap>& _enemyTrapPool;
    Pools::ModelPool<Actors::InteractiveObjects::EnemyBaitTrap>& _enemyBaitTrapPool;
};

} // namespace Game::Server::Fight::InteractiveObjects
