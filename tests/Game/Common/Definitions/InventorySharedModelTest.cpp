/*
 * Checks two views built from the customization definitions: the inventory everybody owns from the
 * start, and what a single character can wear and unlock. Default skins come from the characters
 * themselves, while other default items are added later from the ids of an initial profile. The
 * collection test then sorts items by the character they fit and by weapon type. Each test
 * installs its own definitions before it asks BaseDataFacade for a model.
 */
#include "Game/Common/Definitions/InventorySharedModel.h"

#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions {

using Enums::InventoryItemType;
using namespace Models::Inventory;

namespace {

// Sets the fields that decide about default ownership: the skin a character brings along, and
// whether the character is hidden in the arsenal.
CharacterDef Character(int id, int skin, bool isHidden) {
    auto character = WithId<CharacterDef>(id);
    character.DefaultItems->Skin = skin;
    character.IsHiddenInArsenal = isHidden;
    return character;
}

} // namespace

TEST(InventorySharedModel, KnowsWhatEverybodyHas) {
    const TestDefinitions definitions(
        {.Customization = Models::Dto::DefinitionCustomizationDto{
             .PedestalDefs = {{4001, WithId<PedestalDef>(4001)}},
             .GraveDefs = {{5001, WithId<GraveDef>(5001)}},
             .CharacterDefs = {{6001, Character(6001, 6101, false)}, {6002, Character(6002, 6102, true)}}}});
    auto& model = BaseDataFacade::Instance().InventoryModel();
    // This is a reference into the model, so the checks after ApplyInitialProfileInventoryItemIds
    // see the added items without fetching it again.
    const auto& defaults = model.DefaultInventory();
    EXPECT_TRUE(defaults.Contains(InventoryItemType::Skin, 6101));
    // Character 6002 is hidden in the arsenal, so its skin 6102 is not given to everybody.
    EXPECT_FALSE(defaults.Contains(InventoryItemType::Skin, 6102));
    EXPECT_FALSE(defaults.Contains(InventoryItemType::Grave));
    // The ids carry no type; the model finds out that 4001 is a pedestal and 5001 a grave. Until
    // this call nobody owns a grave.
    model.ApplyInitialProfileInventoryItemIds(std::array{4001, 5001, 6001});
    EXPECT_TRUE(defaults.Contains(InventoryItemType::Pedestal, 4001));
    EXPECT_TRUE(defaults.Contains(InventoryItemType::Grave, 5001));
    EXPECT_EQ(model.InventoryItems().At(6002).ItemType(), InventoryItemType::Character);
    // The hidden character is still a known item, as the line above shows, but it is not offered
    // for upgrading.
    EXPECT_FALSE(model.UpgradableInventoryItems().Contains(6002));
}

TEST(CharacterModelCollection, TellsWhatACharacterCanWear) {
    auto character = Character(6001, 6101, false);
    // Two entries unlock the same perk slot. The repeat must be accepted, and the slot is closed
    // at level 2 and open from level 3.
    character.UpgradesByLevels = {CharacterDef::LevelChangeInfo{}, CharacterDef::LevelChangeInfo{},
                                  CharacterDef::LevelChangeInfo{.UnlockedSlot = InventoryItemType::Perk},
                                  CharacterDef::LevelChangeInfo{.UnlockedSlot = InventoryItemType::Perk}};
    auto forAll = WithId<PedestalDef>(4001), forOther = WithId<PedestalDef>(4002);
    // A list of character ids restricts the pedestal to those characters; pedestal 4001 has no
    // such list and fits everyone.
    forOther.CharacterIds = {6002};
    auto weapon = WithId<WeaponDef>(2001);
    weapon.CharacterId = 6001;
    weapon.WeaponType = WeaponType::Rage;
    const TestDefinitions definitions({.Customization = Models::Dto::DefinitionCustomizationDto{
                                           .PedestalDefs = {{4001, forAll}, {4002, forOther}},
                                           .CharacterDefs = {{6001, character}},
                                           .WeaponDefs = {{2001, weapon}}}});
    const auto& model = BaseDataFacade::Instance().CharacterModels()[6001];
    EXPECT_FALSE(model.IsSlotUnlocked(InventoryItemType::Perk, 2));
    EXPECT_TRUE(model.IsSlotUnlocked(InventoryItemType::Perk, 3));
    // No level entry mentions the grave slot, so it counts as open even at level 0.
    EXPECT_TRUE(model.IsSlotUnlocked(InventoryItemType::Grave, 0));
    EXPECT_TRUE(model.Pedestals.Contains(4001));
    EXPECT_FALSE(model.Pedestals.Contains(4002));
    EXPECT_TRUE(model.RageWeapons.Contains(2001));
    // The weapon type decides the group, so a rage weapon must not show up among the main ones as
    // well.
    EXPECT_TRUE(model.MainWeapons.empty());
}

} // namespace Game::Common::Definitions
