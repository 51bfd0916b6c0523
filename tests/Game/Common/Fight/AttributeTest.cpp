/*
 * Tests how an attribute works out its value from a start value, limits and modifiers, and how a
 * set builds its attributes from definitions and item values. Modifiers are added and removed by
 * value, so an equal copy is enough to take one out.
 */
#include "Game/Common/Fight/Attributes/AttributeSet.h"

#include "Core/Base/Error.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::Attributes {

using enum AttributeModifierType;
using enum AttributeType;

AttributeModifier Modifier(AttributeModifierType type, float value, AttributeType attribute = WeaponDamage) {
    return {0,
            AttributeModifierDef{.ModifierType = type, .AttributeType = attribute, .LevelValues = {value}}};
}

TEST(Attribute, CombinesModifiersAndLetsThemGo) {
    struct Case {
        float Start, Min, Max;
        std::vector<AttributeModifier> Added, Removed;
        float Value;
    };
    const auto sum = Modifier(ValueSum, 10), half = Modifier(SummedMultiplier, 0.5f),
               zero = Modifier(FinalMultiplier, 0);
    // Sums come before multipliers: (20 + 10) * (1 + 0.5) = 45. Zero factors must be counted, as a
    // product can't be divided by zero again: with one of two removed the value stays at the
    // minimum 5, with both gone it is 20 * 2 = 40. A factor of 0.005 counts as zero. A base
    // override outlasts its removal, the tutorial override ignores the limits, and the minimum
    // wins over a smaller maximum.
    const Case cases[] = {
        {150, 0, 100, {}, {}, 100},
        {20, 0, 100, {sum, half}, {}, 45},
        {20, 0, 100, {sum, half}, {half, sum}, 20},
        {20, 0, 100, {Modifier(SummedMultiplier, -2)}, {}, 0},
        {20, 5, 100, {zero, zero, Modifier(FinalMultiplier, 2)}, {zero}, 5},
        {20, 5, 100, {zero, zero, Modifier(FinalMultiplier, 2)}, {zero, zero}, 40},
        {20, 0, 100, {Modifier(FinalMultiplier, 0.005f)}, {}, 0},
        {20, 0, 100, {Modifier(OverrideBaseValue, 7)}, {Modifier(OverrideBaseValue, 7)}, 7},
        {8, 5, 10, {Modifier(TutorialTotalOverride, 3), sum}, {half}, 3},
        {8, 10, 5, {}, {}, 10},
    };
    for (const auto& [start, min, max, added, removed, value] : cases) {
        Attribute attribute(start, min, max);
        for (const auto& modifier : added) attribute.AddModifier(modifier);
        for (const auto& modifier : removed) attribute.RemoveModifier(modifier);
        EXPECT_FLOAT_EQ(attribute.CurrentValue(), value) << &value - &cases[0].Value;
    }
    // The fraction is cut off towards zero, not rounded down to -3.
    EXPECT_EQ(Attribute(-2.9f, -5, 5).CurrentIntValue(), -2);
}

TEST(Attribute, ModifiersGrowWithTheLevel) {
    const AttributeModifierDef def{.LevelValues = {5, 7, 10}};
    // Levels count from zero and are held within the list, so -1 takes the first value and 9 the
    // last.
    const std::pair<int, float> cases[] = {{-1, 5}, {1, 7}, {9, 10}};
    for (const auto& [level, value] : cases) EXPECT_EQ(AttributeModifier(level, def).Value, value);
}

TEST(AttributeSet, TakesItsValuesFromItemAndDefinitions) {
    const Core::SortedMap<AttributeType, Core::Box<AttributeDef>> defs{
        {WeaponDamage, AttributeDef{.BaseValue = 1, .MaxValue = 100}},
        {PerkRadius, AttributeDef{.BaseValue = 2.5f, .MaxValue = 100}}};
    const AttributeType types[] = {WeaponDamage, PerkRadius};
    AttributeSet set(types, {{WeaponDamage, 30.0f}}, defs);
    // The item's 30 replaces the base value 1, and 3 makes it 33. The set has no EnemyArmor, so
    // that modifier has no effect and the value reads as 0.
    set.AddModifiers(std::vector{Modifier(ValueSum, 3), Modifier(ValueSum, 1, EnemyArmor)});
    EXPECT_EQ(set.GetCurrentIntValue(WeaponDamage), 33);
    EXPECT_EQ(set.GetCurrentValue(PerkRadius), 2.5f);
    EXPECT_EQ(set.GetCurrentValue(EnemyArmor), 0);

    // Asking to build an attribute without a definition is an error, unlike reading one.
    const AttributeType unknown[] = {EnemyArmor};
    EXPECT_THROW(AttributeSet(unknown, {}, defs), Core::Error);
}

} // namespace Game::Common::Fight::Attributes
