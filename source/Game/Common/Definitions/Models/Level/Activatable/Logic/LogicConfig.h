#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Base/Rect.h"
#include "Game/Common/Definitions/Enums/ActorType.h"

namespace Game::Common::Definitions::Models::Level::Activatable::Logic {

ENUM(LogicType, int, None, NextState, PickupSpawn, LotteryBox, DamageOneHit, DamageOverTime, CollectVudovaz,
     Collider, DamageActivatedPlayer, EndMatch);

/// What an activatable object does when its activator has triggered.
struct LogicConfigBase {
    FAMILY(LogicConfigBase, LogicType, 53);
};

struct LogicConfigNextState : LogicConfigBase {
    VARIANT(LogicConfigNextState, LogicConfigBase, LogicType::NextState);
};

struct LogicConfigPickupSpawn : LogicConfigBase {
    VARIANT(LogicConfigPickupSpawn, LogicConfigBase, LogicType::PickupSpawn);
    Base::Rect SpawnArea; // on the map
    int PickupTypeId = 0; // the pickup table
};

/// One of several boxes, one of which holds the jackpot.
struct LogicConfigLotteryBox : LogicConfigBase {
    VARIANT(LogicConfigLotteryBox, LogicConfigBase, LogicType::LotteryBox);
    Base::Rect SpawnArea; // its size counts; its centre is the object
    int JackpotPickupTypeId = 0;
    int ConsolationPrizePickupTypeId = 0;
    Core::List<int> JackpotDropRndWeights; // as many as boxes are left; the last is the jackpot's
    float DropRadius = 0.2f;
};

struct LogicConfigDamageOneHit : LogicConfigBase {
    VARIANT(LogicConfigDamageOneHit, LogicConfigBase, LogicType::DamageOneHit);
    int DamageAmount = 0;
    float DamageRadius = 0;
    Core::List<Enums::ActorType> Types; // who is hit; nil means everybody, none nobody
};

/// Hurts all the time that the state lasts.
struct LogicConfigDamageOverTime : LogicConfigBase {
    VARIANT(LogicConfigDamageOverTime, LogicConfigBase, LogicType::DamageOverTime);
    int DamageAmount = 0;
    float DamageRadius = 0;
    int DamageDelayMs = 0;
    Core::List<Enums::ActorType> Types; // who is hit; nil means everybody, none nobody
};

struct LogicConfigCollectVudovaz : LogicConfigBase {
    VARIANT(LogicConfigCollectVudovaz, LogicConfigBase, LogicType::CollectVudovaz);
    int Amount = 0;
};

/// A wall that stands while the state lasts.
struct LogicConfigCollider : LogicConfigBase {
    VARIANT(LogicConfigCollider, LogicConfigBase, LogicType::Collider);
    Base::Vector2 CenterPosition; // from the object
    Base::Vector2 Size;           // from the centre to the edges
    float Rotation = 0;           // degrees
};

struct LogicConfigDamageActivatedPlayer : LogicConfigBase {
    VARIANT(LogicConfigDamageActivatedPlayer, LogicConfigBase, LogicType::DamageActivatedPlayer);
    int DamageAmount = 0;
};

struct LogicConfigEndMatch : LogicConfigBase {
    VARIANT(LogicConfigEndMatch, LogicConfigBase, LogicType::EndMatch);
};

} // namespace Game::Common::Definitions::Models::Level::Activatable::Logic
