/*
 * Checks the figures shown in the arsenal: how upgrade steps split into runs that end at a slot,
 * how attribute tables become a value and a gain, and how weapon stats become text. The first test
 * builds its characters by hand and sets up no definitions. The other two keep a world of
 * definitions alive in a local variable while the helpers run, and the attribute test has to add
 * its own modifiers before it hands the definitions over.
 */
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"

#include "Game/Client/UI/Models/Arsenal/ArsenalAttributeHelper.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

#include <gtest/gtest.h>

namespace Game::Client::UI::Models::Arsenal {

using namespace ArsenalAttributeHelper;
using Common::Definitions::Models::Attributes::AttributeModifierDef;
using Common::Definitions::Models::Attributes::AttributeModifierType;
using Common::Definitions::Models::Inventory::PerkDef;

TEST(ArsenalNumbersTest, ARunLeadsFromOneSlotToTheNext) {
    const auto character = [](std::map<size_t, InventoryItemType> slots) {
        CharacterDef def;
        // The map is a copy, so slots[step] may add the steps that weren't named. They get the
        // enum's zero value, which the cases below expect to be None.
        for (size_t step = 0; step < 10; ++step)
            def.UpgradesByLevels.push_back(CharacterDef::LevelChangeInfo{.UnlockedSlot = slots[step]});
        return def;
    };
    using enum InventoryItemType;
    const auto def = character({{2, Perk}, {6, MainWeapon}});
    const auto full = character({{2, Perk}, {6, MainWeapon}, {9, RageWeapon}});
    struct Case {
        const CharacterDef& Character;
        int Level, Begin, Cells, Done;
        InventoryItemType Slot;
    };
    // The runs of def are steps 0 to 2, 3 to 6 and 7 to 9. Level 4 lies in the second: it begins
    // at 3, has 4 cells, and 4 - 3 = 1 of them is done. Level 7 has just finished that run and
    // starts the next with nothing done. At level 10 no step is left, so the last run stays, with
    // 3 of 3 done.
    for (const auto& [who, level, begin, cells, done, slot] :
         {Case{def, 0, 0, 3, 0, Perk}, Case{def, 2, 0, 3, 2, Perk}, Case{def, 4, 3, 4, 1, MainWeapon},
          Case{def, 7, 7, 3, 0, None}, Case{def, 10, 7, 3, 3, None}, Case{full, 10, 7, 3, 3, RageWeapon}}) {
        const auto run = UpgradeRun::At(who, level);
        EXPECT_EQ(std::tuple(run.Begin, run.Cells(), run.Done, run.Slot),
                  std::tuple(begin, cells, done, slot))
            << level;
    }
    // Step 2 leads from level 2 to level 3, so its slot opens on reaching 3.
    EXPECT_FALSE(IsSlotUnlocked(def, 2, Perk));
    EXPECT_TRUE(IsSlotUnlocked(def, 3, Perk));
    EXPECT_FALSE(IsSlotUnlocked(def, 10, RageWeapon)) << "no step opens it";
    // Level 3 lies past the end of a character without steps, and the run must come out empty.
    EXPECT_EQ(UpgradeRun::At({}, 3).Cells(), 0);
}

TEST(ArsenalNumbersTest, AttributesGrowByTheirTables) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    struct Case {
        AttributeType Type;
        AttributeModifierType Modifier;
        std::vector<float> Levels;
        int Level;
        float Value, Delta;
    };
    // Cooldowns are given in milliseconds and shown in seconds: 12000 becomes 12, and the next
    // level brings (11500 - 12000) / 1000 = -0.5. A level beyond the table, 7 of 3 entries, takes
    // the last entry and has no gain. Radii are rounded to one decimal: 0.25 is an exact tie and
    // goes to the even 0.2, while 2.45f is stored slightly above 2.45 and goes up to 2.5.
    const Case cases[] = {
        {AttributeType::PerkCooldownMs,
         AttributeModifierType::OverrideBaseValue,
         {12000, 11500},
         0,
         12,
         -0.5f},
        {AttributeType::PlayerArmor, AttributeModifierType::ValueSum, {5, 7, 10}, 0, 5, 2},
        {AttributeType::PlayerArmor, AttributeModifierType::ValueSum, {5, 7, 10}, 2, 10, 0},
        {AttributeType::PlayerArmor, AttributeModifierType::ValueSum, {5, 7, 10}, 7, 10, 0}, // as in fights
        {AttributeType::PlayerArmor, AttributeModifierType::SummedMultiplier, {5, 7, 10}, 1, 2, 0},
        {AttributeType::PerkRadius, AttributeModifierType::OverrideBaseValue, {0.25f}, 0, 0.2f, 0},
        {AttributeType::PerkRadius, AttributeModifierType::OverrideBaseValue, {2.45f}, 0, 2.5f, 0}};
    int id = 9000;
    for (const auto& test : cases) {
        AttributeModifierDef modifier{.Id = ++id, .ModifierType = test.Modifier, .AttributeType = test.Type};
        for (const float value : test.Levels) modifier.LevelValues.push_back(value);
        definitions.Attribute->AttributeModifiers[id] = modifier;
    }
    const Common::Definitions::TestDefinitions world(std::move(definitions));
    // Starts over so that the second loop meets the same ids, 9001 to 9007, in the same order.
    id = 9000;
    for (const auto& test : cases) {
        PerkDef perk;
        perk.AttributeModifierIds = {{test.Type, ++id}};
        // The base of 2 shows which modifiers count: the summed multiplier leaves 2 on show, while
        // the override and the sum show their table's value instead.
        perk.AttributeBaseValues = {{test.Type, 2}};
        const auto shown = CalculateAttributes(test.Level, perk, test.Type);
        EXPECT_FLOAT_EQ(shown.Value, test.Value) << id;
        EXPECT_FLOAT_EQ(shown.Delta, test.Delta) << id;
    }
}

TEST(ArsenalNumbersTest, WeaponsAreDescribedAsTheyAreLoaded) {
    const auto world = Common::Definitions::SampleWorld();
    // The rate is the time for the whole clip in seconds: 3 cells of 900 ms make 2.7.
    const auto reload = [](float cells, float delay) {
        WeaponDef weapon;
        weapon.AttributeBaseValues = {{AttributeType::WeaponClipCells, cells},
                                      {AttributeType::WeaponClipCellRecoveryDelayMs, delay}};
        return GetWeaponReloadRate(weapon, 0);
    };
    EXPECT_EQ(reload(3, 900), "2.7");
    EXPECT_EQ(reload(3, 1100), "3.3");
    WeaponDef weapon;
    weapon.AttributeBaseValues = {{AttributeType::WeaponDamage, 12.5f}, {AttributeType::WeaponBurstCount, 3}};
    EXPECT_EQ(GetWeaponDamage(weapon, 0), "12.5 <size=20>x</size> 3");
}

} // namespace Game::Client::UI::Models::Arsenal
