/*
 * Builds a set of attributes from definitions and lets modifiers change their values afterwards.
 * The constructor alone settles which attributes the set has; reading, adding and removing only
 * look them up and never insert one. To give an item another attribute, its type must therefore be
 * in the list that the caller passes to `Of`.
 */
#include "Game/Common/Fight/Attributes/AttributeSet.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Common::Fight::Attributes {

AttributeSet::AttributeSet(std::span<const AttributeType> attributes,
                           const Core::Map<AttributeType, float>& startValues,
                           const Core::SortedMap<AttributeType, Core::Box<AttributeDef>>& attributeDefs) {
    for (const auto type : attributes) {
        const auto& def = attributeDefs.At(type);
        // The item's own start value goes before the definition's base value, even if it is 0,
        // since only its absence is tested. The limits come from the definition in both cases.
        const auto startValue = startValues.Get(type);
        _attributes.emplace(type,
                            Attribute(startValue ? *startValue : def.BaseValue, def.MinValue, def.MaxValue));
    }
}

AttributeSet AttributeSet::Of(const Definitions::Models::Inventory::BaseInventoryItemWithAttributesDef& item,
                              int level, std::span<const AttributeType> attributes) {
    AttributeSet set(attributes, item.AttributeBaseValues,
                     Definitions::BaseDataFacade::Instance().Attributes());
    std::vector<AttributeModifier> modifiers;
    // The level goes only into the modifiers; the start values are the same at every level.
    for (const auto& [type, def] : item.AttributeModifierDefs()) modifiers.emplace_back(level, *def);
    set.AddModifiers(modifiers);
    return set;
}

float AttributeSet::GetCurrentValue(AttributeType type) const {
    const auto found = _attributes.find(type);
    return found != _attributes.end() ? found->second.CurrentValue() : 0;
}

int AttributeSet::GetCurrentIntValue(AttributeType type) const {
    const auto found = _attributes.find(type);
    return found != _attributes.end() ? found->second.CurrentIntValue() : 0;
}

void AttributeSet::AddModifiers(std::span<const AttributeModifier> modifiers) {
    for (const auto& modifier : modifiers) {
        const auto found = _attributes.find(modifier.AttributeType);
        if (found != _attributes.end()) found->second.AddModifier(modifier);
    }
}

// To undo an earlier AddModifiers, pass modifiers of the same type and value, so built with the
// same level.
void AttributeSet::RemoveModifiers(std::span<const AttributeModifier> modifiers) {
    for (const auto& modifier : modifiers) {
        const auto found = _attributes.find(modifier.AttributeType);
        if (found != _attributes.end()) found->second.RemoveModifier(modifier);
    }
}

} // namespace Game::Common::Fight::Attributes
