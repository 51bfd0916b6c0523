/*
 * Declares the small records that signals pass around and the two enums that some of them use.
 * Each field has a default and also stands in the record's FIELDS list, so the two change
 * together.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"

/// What the signals of the fight carry besides plain values.
namespace Game::Common::Fight::SignalParameters {

ENUM(ActivityType, int, KillAssist);
ENUM(RewardType, int, None = 0, Vudovaz = 2, TransferredVudovaz = 3);

struct ActivityRewardParameters {
    RECORD(ActivityRewardParameters);

    uint8_t NetPlayerId = 0;
    // The type is written with its namespace because the field of the same name hides it inside
    // the struct.
    SignalParameters::ActivityType ActivityType = SignalParameters::ActivityType::KillAssist;
    SignalParameters::RewardType RewardType = SignalParameters::RewardType::None;
    int RewardValue = 0;
};

struct ApplyPerkParameters {
    RECORD(ApplyPerkParameters);

    uint8_t PerkManagerId = 0;
    Base::Vector2 Position;
};

struct PerksCooldownChangedParameters {
    RECORD(PerksCooldownChangedParameters);

    int PerkCooldownMs = 0;
    bool ResetCooldown = false;
};

struct TutorialBoolBoolParameters {
    RECORD(TutorialBoolBoolParameters);

    bool Item1 = false;
    bool Item2 = false;
};

struct WeaponUsedParameters {
    RECORD(WeaponUsedParameters);

    bool IsClient = false;
    int NetId = 0;
    int WeaponId = 0;
};

} // namespace Game::Common::Fight::SignalParameters
