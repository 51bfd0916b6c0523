/*
 * Describes two kinds of trap as plain data: one that works on an area in repeated hits, and a
 * bait with a single damage value.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Enums/ActorType.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"

namespace Game::Common::Fight::InteractiveObjects::Descriptors {

/// An area that hurts enemies, or heals players.
struct EnemyTrapDescriptor {
    RECORD(EnemyTrapDescriptor);

    Base::Vector2 Position;
    float AoeSize = 0;
    // Worked out once, when the descriptor is initialised, and AoeSize must stay declared before
    // it. A size of 4 given at initialisation makes a radius of 2; a size assigned later leaves
    // the radius as it was.
    float AoeRadius = AoeSize / 2;
    int FirstDamage = 0;
    int DamagePerHit = 0;
    int HitDelayMs = 0;
    int LifetimeMs = 0;
    uint8_t OwnerId = 0;
    Definitions::Enums::ActorType OwnerType = Definitions::Enums::ActorType::None;
    int TrapId = 0;
    int FirstHeal = 0;
    int HealPerHit = 0;
    bool IsDamagePlayers = false;
};

/// A trap that draws enemies to itself before it goes off.
struct EnemyBaitTrapDescriptor {
    RECORD(EnemyBaitTrapDescriptor);

    Base::Vector2 Position;
    // Has to be set directly, as there is no size here to derive it from.
    float AoeRadius = 0;
    int Damage = 0;
    int LifetimeMs = 0;
    uint8_t OwnerId = 0;
    Definitions::Enums::ActorType OwnerType = Definitions::Enums::ActorType::None;
    int TrapId = 0;
    Core::Box<Definitions::Models::CommonSettings::ReaggrSettings> ReaggrSettings;
};

} // namespace Game::Common::Fight::InteractiveObjects::Descriptors
