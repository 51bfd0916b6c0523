#pragma once

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"

/// The numbers of characters, weapons and perks as the arsenal shows them: in seconds, with one decimal.
namespace Game::Client::UI::Models::Arsenal::ArsenalAttributeHelper {

using Common::Definitions::Models::Attributes::AttributeType;
using Common::Definitions::Models::Inventory::BaseInventoryItemWithAttributesDef;

struct AttributeValue {
    float Value = 0;
    float Delta = 0; // what the next level adds
};
AttributeValue CalculateAttributes(int level, const BaseInventoryItemWithAttributesDef& item,
                                   AttributeType type);

} // namespace Game::Client::UI::Models::Arsenal::ArsenalAttributeHelper
