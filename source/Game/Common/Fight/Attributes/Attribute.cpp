/*
 * Computes an attribute's value from its base value and the modifiers put on it. The modifiers
 * themselves aren't kept, only running totals, so one must be removed with the same type and value
 * with which it was added. Each change that is accepted ends in Recalculate, which refreshes the
 * float and the int value together.
 */
#include "Game/Common/Fight/Attributes/Attribute.h"

#include "Core/Base/Numbers.h"

#include <algorithm>

namespace Game::Common::Fight::Attributes {

/// Final multipliers below this count as zero.
constexpr float SmallestMultiplier = 0.01f;

// Levels outside the table use its nearest end: with three values, level 5 takes the last and
// level -1 the first.
AttributeModifier::AttributeModifier(int level, const AttributeModifierDef& def)
    : ModifierType(def.ModifierType)
    , AttributeType(def.AttributeType)
    , Value(def.LevelValues[std::max(0, std::min(level, static_cast<int>(def.LevelValues.size()) - 1))]) {}

Attribute::Attribute(float startValue, float minValue, float maxValue)
    : _baseValue(startValue)
    , _minValue(minValue)
    , _maxValue(maxValue) {
    Recalculate();
}

void Attribute::AddModifier(const AttributeModifier& modifier) {
    if (_isFixed) return;
    const float value = modifier.Value;
    switch (modifier.ModifierType) {
    case AttributeModifierType::None: break;
    case AttributeModifierType::ValueSum: _valueSum += value; break;
    case AttributeModifierType::SummedMultiplier: _summedMultiplier += value; break;
    case AttributeModifierType::FinalMultiplier:
        // Counted instead of multiplied in, because a product that has become 0 couldn't be
        // restored by dividing on removal.
        if (value < SmallestMultiplier)
            ++_zeroMultipliers;
        else
            _finalMultiplier *= value;
        break;
    case AttributeModifierType::OverrideBaseValue: _baseValue = value; break;
    case AttributeModifierType::TutorialTotalOverride:
        _baseValue = value;
        // The limits are widened to include the value, or Recalculate would clamp it. From then on
        // modifiers are neither added nor removed.
        _maxValue = std::max(value, _maxValue);
        _minValue = std::min(value, _minValue);
        _isFixed = true;
        break;
    }
    Recalculate();
}

void Attribute::RemoveModifier(const AttributeModifier& modifier) {
    if (_isFixed) return;
    const float value = modifier.Value;
    switch (modifier.ModifierType) {
    case AttributeModifierType::ValueSum: _valueSum -= value; break;
    case AttributeModifierType::SummedMultiplier: _summedMultiplier -= value; break;
    case AttributeModifierType::FinalMultiplier:
        if (value < SmallestMultiplier)
            --_zeroMultipliers;
        else
            _finalMultiplier /= value;
        break;
    // An overridden base value stays, since the former one isn't kept.
    default: break;
    }
    Recalculate();
}

void Attribute::Recalculate() {
    // For example, (100 + 20) * 1.5 * 0.5 gives 90. A negative sum of multipliers counts as 0, and
    // the limits apply even to a zero result.
    const float value = _zeroMultipliers > 0
                            ? 0
                            : (_baseValue + _valueSum) * std::max(0.0f, _summedMultiplier) * _finalMultiplier;
    _currentValue = std::max(_minValue, std::min(value, _maxValue));
    _currentIntValue = Core::ToInt(_currentValue);
}

} // namespace Game::Common::Fight::Attributes
