/*
 * Describes a perk as an item for a single character: how it is aimed, which ability it has and,
 * for some, the enemy it summons. The definition answers for its inventory type and its wearer
 * from its own data, without a lookup. Its attributes come from the base, as they do for weapons
 * and characters.
 */
#pragma once

#include "Game/Common/Definitions/Enums/AimingType.h"
#include "Game/Common/Definitions/Enums/EnemyAttackType.h"
#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

/// What a perk does.
ENUM(AbilityLogic, int, None, Bait, Bedwetter, Lollipop, Freezie, Pooper, Dislike, Chakra, Nemo, Sodapop,
     Tweech, Crafter, Barista, StealCloudPlayers, StealCloudAll, Teleporter, Delvo, DelvoAlt, Teacher,
     TeacherAlt);

/// The enemy that a perk summons.
struct PerkEnemySettings {
    RECORD(PerkEnemySettings);

    int PerkEnemyViewId = 0; // 0 for none
    Core::List<Core::Text> SkinNames;
    int LootTableDefId = 0;
    Enums::EnemyAttackType AttackType = Enums::EnemyAttackType::None;
    int AttackCooldown = 0; // milliseconds
    int AttackOnHitDelayMs = 0;
    int AttackDelayMs = 0;
};

struct PerkDef : BaseInventoryItemWithAttributesDef, ISlotInventory {
    RECORD(PerkDef, BaseInventoryItemWithAttributesDef);

    Enums::AimingType AimingType = Enums::AimingType::None;
    int PerkAimingAngle = 0;
    Core::Box<PerkEnemySettings> EnemySettings; // absent when it summons none
    int AnimationDurationMs = 0;
    int CharacterId = 0;
    // The enum is written with its namespace because the member takes the same name within this
    // struct.
    Inventory::AbilityLogic AbilityLogic = Inventory::AbilityLogic::None;

    Enums::InventoryItemType ItemType() const override { return Enums::InventoryItemType::Perk; }
    // The span points at CharacterId itself, so it must not outlive the definition. It has one
    // entry even when the id is 0, so a perk never counts as open to everybody, which an empty
    // span would mean.
    std::span<const int> ValidCharacters() const override { return {&CharacterId, 1}; }
};

} // namespace Game::Common::Definitions::Models::Inventory
