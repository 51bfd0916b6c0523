/*
 * Names the reasons for a marker and gives each a weight, by which one is chosen when several
 * apply.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Client::UserProfile {

/// Why something deserves the player's attention.
ENUM(AttentionMarkerType, int, None, NewCharacter, UpdateAvailable, NewCustomization,
     CustomizationWithEnoughCards, NewBattleEquipment, OtherNew = 99);

// The weight is apart from the enum's number: OtherNew is 99 but weighs 50, less than NewCharacter
// with 100. A reason without a case weighs 0 and can't win against None.
constexpr int GetSortingWeight(AttentionMarkerType type) {
    switch (type) {
    case AttentionMarkerType::NewCharacter: return 100;
    case AttentionMarkerType::UpdateAvailable: return 10;
    case AttentionMarkerType::NewCustomization: return 30;
    case AttentionMarkerType::CustomizationWithEnoughCards: return 25;
    case AttentionMarkerType::NewBattleEquipment: return 40;
    case AttentionMarkerType::OtherNew: return 50;
    default: return 0;
    }
}

} // namespace Game::Client::UserProfile
