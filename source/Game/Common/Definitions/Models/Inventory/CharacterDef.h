#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/InventoryItemType.h"
#include "Game/Common/Definitions/Models/Attributes/AttributeValueTextRepresentationDef.h"
#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

struct UpgradeRequirementsDef;

ENUM(CharacterDifficulty, int, Simple, Medium, Difficult, VeryDifficult);

struct CharacterDef : BaseInventoryItemWithAttributesDef {
    RECORD(CharacterDef, BaseInventoryItemWithAttributesDef);

    /// Ids of what a new character wears.
    struct CharacterDefaultItems {
        RECORD(CharacterDefaultItems);

        int MainWeapon = 0;
        int RageWeapon = 0;
        int Perk = 0;
        int Skin = 0;
        int Pedestal = 0;
        int Grave = 0;
    };

    /// What a level brings.
    struct LevelChangeInfo {
        RECORD(LevelChangeInfo);
        Attributes::AttributeTypeForUi Attribute = Attributes::AttributeTypeForUi::Undefined;
        float Delta = 0; // percent
        Enums::InventoryItemType UnlockedSlot = Enums::InventoryItemType::None;
    };

    Core::Box<CharacterDefaultItems> DefaultItems = Core::New;
    float CameraZoomOutSize = 0;
    Core::List<Core::Box<LevelChangeInfo>> UpgradesByLevels = Core::New; // from level 1 on
    Core::List<int> Liveliness; // by level: the tiredness that is too much
    Core::TimeSpan RestTime;    // for one point of tiredness
    CharacterDifficulty Difficulty = CharacterDifficulty::Simple;
    /// The last five are ratings for the arsenal.
    int Endurance = 0;
    int Speed = 0;
    int Attack = 0;
    int Vitality = 0;
    int Bully = 0;

    Enums::InventoryItemType ItemType() const override { return Enums::InventoryItemType::Character; }
    /// What each level costs; the same for all characters.
    const Core::List<Core::Box<UpgradeRequirementsDef>>& UpgradeRequirementsDefs() const;
};

struct CharacterPowerDef {
    RECORD(CharacterPowerDef);
    /// A character's power is its level plus this times its rank.
    double ModChRChPMul = 0;
    /// The power at which each next league begins.
    Core::List<int> LeaguePowerBoundaries;
    /// By league: the character levels at which a match grows easier.
    Core::Map<int, Core::List<int>> DifficultyLevelRecommendation;
};

struct CharacterRankDef {
    RECORD(CharacterRankDef);
    int Reputation = 0; // at which the rank begins
};

} // namespace Game::Common::Definitions::Models::Inventory
