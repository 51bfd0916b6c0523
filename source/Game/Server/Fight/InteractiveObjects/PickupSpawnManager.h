#pragma once

#include "Core/Logging/LogManager.h"
#include "Game/Common/Base/Rnd.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"

namespace Game::Server::Fight::InteractiveObjects {

/// Positions for things that are dropped together: the nodes of a honeycomb around the start, ring by ring.
/// Without a radius they lie in one heap.
std::vector<Base::Vector2> DropPositions(int count, Base::Vector2 start, float dropRadius);

/// Rolls loot tables, and puts what drops on the map.
class PickupSpawnManager {
public:
    struct Drop {
        int PickupDefId = 0;
        int Count = 0;
    };
    using Pickups = std::vector<Link<Actors::InteractiveObjects::Pickup>>;

    /// The same seed gives the same loot.
    PickupSpawnManager(InteractiveObjectFacade& facade, int seed)
        : _interactiveObjectFacade(facade)
        , _rnd(seed) {}

    Pickups OpenPickupTableInPoint(int lootTableDefId, Base::Vector2 position, float dropRadius) {
        return CreatePickupsInPoint(GeneratePickupsTable(lootTableDefId), position, dropRadius);
    }
    /// Of each group one entry, chosen by weight. An unknown table drops nothing, with a line in the log.
    std::vector<Drop> GeneratePickupsTable(int lootTableDefId);
    Pickups CreatePickupsInPoint(std::span<const Drop> drops, Base::Vector2 startPosition, float dropRadius);

private:
    InteractiveObjectFacade& _interactiveObjectFacade;
    Base::Rnd _rnd;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<PickupSpawnManager>();
};

} // namespace Game::Server::Fight::InteractiveObjects
