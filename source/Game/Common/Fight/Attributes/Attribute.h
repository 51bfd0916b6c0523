#pragma once

#include "Game/Common/Definitions/Models/Attributes/AttributeDef.h"

#include <span>

namespace Game::Common::Fight::Attributes {

using Definitions::Models::Attributes::AttributeDef;
using Definitions::Models::Attributes::AttributeModifierDef;
using Definitions::Models::Attributes::AttributeModifierType;
using Definitions::Models::Attributes::AttributeType;

/// A change of one attribute, as strong as the level of the item that it comes from.
struct AttributeModifier {
    AttributeModifierType ModifierType;
    Attributes::AttributeType AttributeType;
    float Value;

    AttributeModifier(int level, const AttributeModifierDef& def);
};

/// One number of a fighting thing, for example a weapon's damage. Each side computes its own from the same
/// definitions.
class Attribute {
public:
    Attribute(float startValue, float minValue, float maxValue);

    float CurrentValue() const { return _currentValue; }
    /// Cut off towards zero.
    int CurrentIntValue() const { return _currentIntValue; }

    void AddModifier(const AttributeModifier& modifier);
    /// Undoes what adding the same modifier did. An overridden base value stays.
    void RemoveModifier(const AttributeModifier& modifier);

private:
    void Recalculate();

    float _baseValue;
    float _valueSum = 0;
    float _summedMultiplier = 1;
    float _finalMultiplier = 1;
    int _zeroMultipliers = 0; // counted, since a product can't lose a zero again
    float _minValue;
    float _maxValue;
    bool _isFixed = false;
    float _currentValue;
    int _currentIntValue;
};

} // namespace Game::Common::Fight::Attributes
