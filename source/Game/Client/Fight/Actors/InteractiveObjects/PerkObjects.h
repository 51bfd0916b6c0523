#pragma once

#include "Game/Client/Fight/Actors/Player.h"

/// What perks put on the map to bring murbles to their player.
namespace Game::Client::Fight::Actors::InteractiveObjects {

class Magnet final : public Common::Fight::Actors::Actor, public IVudovazReceiver {
    CLASS(Magnet, Common::Fight::Actors::Actor, IVudovazReceiver,
          Code<Protocol::EntityTypeCode::Magnet, Side::Client>)
    PROPERTY(Radius, float) = 0;
    PROPERTY(OwnerPlayer, Link<Player>) = {};

public:
    bool CanReceiveVudovaz() const override { return !IsDead(); }
    Common::Base::Vector2 ReceiverPosition() const override { return Position(); }
};

/// Goes with its player.
class StealZone final : public Common::Fight::Actors::Actor, public IVudovazReceiver {
    CLASS(StealZone, Common::Fight::Actors::Actor, IVudovazReceiver,
          Code<Protocol::EntityTypeCode::StealZone, Side::Client>)
    PROPERTY(IsStealing, bool) = false;
    PROPERTY(OwnerPlayer, Link<Player>) = {};
    PROPERTY(PerkDefId, int) = 0;

public:
    float Radius() const;
    bool CanReceiveVudovaz() const override { return !OwnerPlayer()->IsDead(); }
    Common::Base::Vector2 ReceiverPosition() const override { return OwnerPlayer()->Position(); }
};

class StealCloud final : public Common::Fight::Actors::Actor, public IVudovazReceiver {
    CLASS(StealCloud, Common::Fight::Actors::Actor, IVudovazReceiver,
          Code<Protocol::EntityTypeCode::StealCloud, Side::Client>)
    PROPERTY(IsStealing, bool) = false;
    PROPERTY(OwnerPlayer, Link<Player>) = {};
    PROPERTY(PerkDefId, int) = 0;

public:
    float Radius() const;
    bool CanReceiveVudovaz() const override { return !IsDead(); }
    /// Its upper edge.
    Common::Base::Vector2 ReceiverPosition() const override {
        return Position() + Common::Base::Vector2::up * Radius();
    }
};

} // namespace Game::Client::Fight::Actors::InteractiveObjects
