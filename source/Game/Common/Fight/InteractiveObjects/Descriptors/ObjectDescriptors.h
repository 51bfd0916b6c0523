/*
 * Gives each kind of thing on the map a plain struct, joins them in one variant and names the
 * variant's alternatives in an enum. Whoever holds an InteractiveObjectDescriptor learns its kind
 * through TypeOf and can then take out the matching struct. Variant and enum are tied together by
 * position alone, so they have to change together.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/Link.h"
#include "Game/Common/Fight/InteractiveObjects/Descriptors/EnemyTrapDescriptor.h"

#include <variant>

namespace Game::Common::Fight::Actors {
// A declaration is enough, since the descriptors hold only links to a player.
class PlayerCommon;
}

/// What the server makes the things on the map from. Ids are those of definitions, lifetimes are in
/// milliseconds.
namespace Game::Common::Fight::InteractiveObjects::Descriptors {

struct TrapDescriptor {
    Base::Vector2 Position;
    int TrapDefId = 0;
    uint8_t TriggeredByProfileId = 255;
    int LifetimeMs = 0;
};

struct PickupDescriptor {
    Base::Vector2 Position;
    int PickupDefId = 0;
    bool Enable = true;
};

struct CollectorDescriptor {
    Base::Vector2 Position;
    int CollectorInfoId = 0;
};

struct MagnetDescriptor {
    Base::Vector2 Position;
    Link<Actors::PlayerCommon> Owner;
    float Radius = 0;
    int LifetimeMs = 0;
};

struct WallDescriptor {
    Base::Vector2 Position;
    float Radius = 0;
    uint8_t OwnerPlayerId = 255;
    int LifetimeMs = 0;
};

struct GraveDescriptor {
    Base::Vector2 Position;
    int DroppedVudovaz = 0; // what the dead player had on him
    int GraveDefId = 0;
    Link<Actors::PlayerCommon> OwnerPlayer;
};

struct HotSpotCollectorDescriptor {
    Base::Vector2 Position;
    int CollectorInfoId = 0;
    int Capacity = 0; // for each team
};

// Carries an owner but no position, unlike the cloud below, which has both.
struct StealZoneDescriptor {
    Link<Actors::PlayerCommon> Owner;
    int PerkDefId = 0;
    int LifetimeMs = 0;
};

struct StealCloudDescriptor {
    Base::Vector2 Position;
    Link<Actors::PlayerCommon> Owner;
    int PerkDefId = 0;
    int LifetimeMs = 0;
};

struct PulledCollectorDescriptor {
    int CollectorInfoId = 0;
    Base::Vector2 Position;
};

// No position comes with this one, nor with the two pushed-collector descriptors below; the id is
// all they carry.
struct PulledCollectorGoalZoneDescriptor {
    int ZoneInfoId = 0;
};

struct PushedCollectorDescriptor {
    int CollectorInfoId = 0;
};

struct PushedCollectorCheckpointDescriptor {
    int InfoId = 0;
};

/// In the order of InteractiveObjectType.
using InteractiveObjectDescriptor =
    std::variant<std::monostate, TrapDescriptor, PickupDescriptor, CollectorDescriptor, MagnetDescriptor,
                 WallDescriptor, EnemyTrapDescriptor, GraveDescriptor, HotSpotCollectorDescriptor,
                 StealZoneDescriptor, StealCloudDescriptor, PulledCollectorDescriptor,
                 PulledCollectorGoalZoneDescriptor, PushedCollectorDescriptor,
                 PushedCollectorCheckpointDescriptor, EnemyBaitTrapDescriptor>;

// A new kind must take the same place here as in the variant. EnemyTrap, for instance, is 6 in
// both, counting None and std::monostate as 0. Inserting in one list alone would shift the kind of
// each descriptor behind it.
ENUM(InteractiveObjectType, int, None, Trap, Pickup, Collector, Magnet, Wall, EnemyTrap, Grave,
     HotSpotCollector, StealZone, StealCloud, PulledCollector, PulledCollectorGoalZone, PushedCollector,
     PushedCollectorCheckpoint, EnemyBaitTrap);

// Casts the index without a table: an empty descriptor holds std::monostate, index 0, and gives
// None; a TrapDescriptor has index 1 and gives Trap.
inline InteractiveObjectType TypeOf(const InteractiveObjectDescriptor& descriptor) {
    return static_cast<InteractiveObjectType>(descriptor.index());
}

} // namespace Game::Common::Fight::InteractiveObjects::Descriptors
