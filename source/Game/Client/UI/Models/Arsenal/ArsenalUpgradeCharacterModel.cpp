/*
 * Turns a character's level, definition and worn items into captions and texts for display.
 * Numbers and Equipment compute afresh on each call and keep nothing, so they follow the character
 * property, which must be set before either is called.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeCharacterModel.h"

#include "Game/Client/UI/Models/Arsenal/ArsenalAttributeHelper.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalUpgradeCharacterModel);

using ArsenalAttributeHelper::AttributeType;
using Common::Definitions::Models::Attributes::AttributeTypeForUi;

std::vector<ShownNumber> ArsenalUpgradeCharacterModel::Numbers() const {
    const auto& character = *RxArsenalCharacter();
    // Takes the value at the current level and leaves out the delta to the next.
    const auto value = [&](AttributeType type) {
        return ArsenalAttributeHelper::CalculateAttributes(character.Level(), character.CharacterDef(), type)
            .Value;
    };
    const auto number = [&](const char* caption, AttributeType type) {
        return ShownNumber{caption, ArsenalAttributeHelper::ToText(value(type))};
    };
    // The order here is the order of the result. Stamina is fed by PlayerOthersPerkDuration, and
    // the last entry goes through the character's text representation instead of ToText.
    return {number("ARSENAL_ATTRIBUTE_HEALTH", AttributeType::PlayerMaxHealth),
            number("ARSENAL_ATTRIBUTE_STAMINA", AttributeType::PlayerOthersPerkDuration),
            number("ARSENAL_ATTRIBUTE_SPEED", AttributeType::PlayerMovementSpeed),
            number("ARSENAL_ATTRIBUTE_ARMOR", AttributeType::PlayerArmor),
            {"ARSENAL_ATTRIBUTE_VUDOVA_SPEED",
             character.TextRepresentationDef()->GetTextForValue(AttributeTypeForUi::Speed,
                                                                value(AttributeType::PlayerVudovaSpeed))}};
}

EquipmentInfo ArsenalUpgradeCharacterModel::Equipment(InventoryItemType slot) const {
    const auto& character = *RxArsenalCharacter();
    // Describes what he wears now, not the slot's default.
    return EquipmentInfo::Of(slot, character.Worn().*EquipmentSlot::Of(slot).Worn, character.Level());
}

} // namespace Game::Client::UI::Models::Arsenal
