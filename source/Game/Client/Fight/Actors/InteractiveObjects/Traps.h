#pragma once

#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/InteractiveObjects/Descriptors/EnemyTrapDescriptor.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

using namespace Common::Fight;

class Trap final : public Common::Fight::Actors::Actor, public Common::Fight::Actors::ITrap {
    CLASS(Trap, Common::Fight::Actors::Actor, Common::Fight::Actors::ITrap,
          Code<Protocol::EntityTypeCode::Trap, Side::Client>)
    PROPERTY(TrapDefId, int) = 0;
    PROPERTY(TriggeredByNetId, uint8_t) = 0;
    PROPERTY(Scale, Common::Base::Vector2) = {};

public:
    Core::Ptr<const Common::Definitions::Models::Level::TrapDef> TrapDef() const override;
};

class EnemyTrap final : public Common::Fight::Actors::Actor, public Common::Fight::Actors::ITrap {
    CLASS(EnemyTrap, Common::Fight::Actors::Actor, Common::Fight::Actors::ITrap,
          Code<Protocol::EntityTypeCode::EnemyTrap, Side::Client>)
    PROPERTY(Descriptor, Core::Box<Common::Fight::InteractiveObjects::Descriptors::EnemyTrapDescriptor>) = {};
    PROPERTY(AoeSize, float) = 0;

public:
    Core::Ptr<const Common::Definitions::Models::Level::TrapDef> TrapDef() const override;
};

class EnemyBaitTrap final : public Common::Fight::Actors::Actor, public Common::Fight::Actors::ITrap {
    CLASS(EnemyBaitTrap, Common::Fight::Actors::Actor, Common::Fight::Actors::ITrap,
          Code<Protocol::EntityTypeCode::EnemyBaitTrap, Side::Client>)
    PROPERTY(Descriptor,
             Core::Box<Common::Fight::InteractiveObjects::Descriptors::EnemyBaitTrapDescriptor>) = {};

public:
    Core::Ptr<const Common::Definitions::Models::Level::TrapDef> TrapDef() const override;
};

} // namespace Game::Client::Fight::Actors::InteractiveObjects
