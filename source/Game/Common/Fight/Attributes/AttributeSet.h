#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"
#include "Game/Common/Fight/Attributes/Attribute.h"

#include <map>

namespace Game::Common::Fight::Attributes {

/// The attributes of one weapon, perk, participant or enemy.
class AttributeSet {
public:
    AttributeSet(std::span<const AttributeType> attributes,
                 const Core::Map<AttributeType, float>& startValues,
                 const Core::SortedMap<AttributeType, Core::Box<AttributeDef>>& attributeDefs);

    /// Of an item, with what its level brings.
    static AttributeSet Of(const Definitions::Models::Inventory::BaseInventoryItemWithAttributesDef& item,
                           int level, std::span<const AttributeType> attributes);

    /// 0 for an attribute that the set doesn't have.
    float GetCurrentValue(AttributeType type) const;
    int GetCurrentIntValue(AttributeType type) const;

    /// Modifiers of other attributes are passed over.
    void AddModifiers(std::span<const AttributeModifier> modifiers);
    void RemoveModifiers(std::span<const AttributeModifier> modifiers);

private:
    std::map<AttributeType, Attribute> _attributes;
};

} // namespace Game::Common::Fight::Attributes
