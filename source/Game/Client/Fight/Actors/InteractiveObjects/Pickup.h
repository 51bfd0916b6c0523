#pragma once

#include "Game/Common/Fight/Actors/MapObjects.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

using namespace Common::Fight;

class Pickup final : public Common::Fight::Actors::Actor, public Common::Fight::Actors::IPickup {
    CLASS(Pickup, Common::Fight::Actors::Actor, Common::Fight::Actors::IPickup,
          Code<Protocol::EntityTypeCode::Pickup, Side::Client>)
    PROPERTY(PickupDefId, int) = 0;
    PROPERTY(Velocity, Common::Base::Vector2) = {};
    PROPERTY(PickedBy, Link<Common::Fight::Actors::Actor>) = {};
    PROPERTY(IsPulledByMagnet, bool) = false;

public:
    const Common::Definitions::Models::Loot::PickupDef& PickupDef() const;
};

} // namespace Game::Client::Fight::Actors::InteractiveObjects
