/*
 * Describes a player in two layers: what others may know, and on top of it what a match needs.
 * UserProfileEntry::ToBattleProfile fills the first layer and the available features; the player's
 * number, team and boosters have to be set afterwards.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/BattleBoosterType.h"
#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"

namespace Game::Common::Entities::Profile {

using Badges::UserBadgesEntry;
using Definitions::Enums::BattleBoosterType;
using Definitions::Enums::FeatureCodes;
using Definitions::Enums::GameModeCode;
using Inventory::UserCharacterDto;

/// What others may know of a player.
struct UserProfileProtectedEntry {
    RECORD(UserProfileProtectedEntry);

    int64_t Id = 0;
    int Level = 0;
    Core::Text Name = "UNDEFINED";
    int CharacterId = 0;
    Core::Box<UserCharacterDto> Character;
    Core::Box<UserBadgesEntry> Badges;
    int NameStyleId = 0;

    // Missing from this type's FIELDS, so a receiver finds Undefined here.
    GameModeCode GameMode = GameModeCode::Undefined; // does not travel
};

/// A player in a match or on the way to one.
struct UserProfileBattleEntry : UserProfileProtectedEntry {
    // Naming the base makes its fields part of this record, so FIELDS needn't repeat them.
    RECORD(UserProfileBattleEntry, UserProfileProtectedEntry);

    uint8_t NetPlayerId = 0;
    uint8_t TeamId = 0;
    Core::Set<BattleBoosterType> Boosters = Core::New;
    FeatureCodes AvailableFeatures = FeatureCodes::None;
};

} // namespace Game::Common::Entities::Profile
