/*
 * Loads the sample content and checks what the models work out from several tables together:
 * goods, boosters, items, attribute texts, views and the resources of a match. The fixture puts
 * the definitions in place before each test, and the tests reach them through the global
 * BaseDataFacade. Numbers such as 6102 or 201 are ids in that content, so editing it can break
 * expectations here without any change in the code.
 */
#include "tests/Game/Common/Definitions/SampleWorld.h"

#include "Game/Common/Definitions/Derived/BattleBoosterModel.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/DecorationSharedModel.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Derived/ResourcesModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Game::Common::Definitions {

/// What definitions find through each other.
class SampleWorldTest : public testing::Test {
protected:
    // Members are made in the order of their declaration and destroyed in reverse, so the log is
    // there before the definitions are read and outlives them.
    const Core::RecordedLog Log;
    const TestDefinitions World = SampleWorld();
    // Refers to the global facade, not to World. What it gives is there only as long as World
    // lives, whose destructor takes the database away.
    const BaseDataFacade& Definitions = BaseDataFacade::Instance();
};

TEST_F(SampleWorldTest, GoodsKnowWhatTheySell) {
    using Enums::BattleBoosterType;
    const auto& shop = Definitions.Shop();
    EXPECT_TRUE(shop.GetGoodById(32).IsSuperLeague());
    EXPECT_FALSE(shop.GetGoodById(31).IsSuperLeague());
    EXPECT_FALSE(shop.GetGoodById(1).IsSuperLeague()) << "currency is in no league";
    EXPECT_TRUE(shop.GetGoodById(4).MarkedStoreProduct("Arena.Gold_Small"));
    // The id must match to its end: with ".2" added it is another product.
    EXPECT_FALSE(shop.GetGoodById(4).MarkedStoreProduct("arena.gold_small.2"));
    EXPECT_FALSE(shop.GetGoodById(1).MarkedStoreProduct("arena.gold_small"));
    EXPECT_EQ(shop.GetSpecialOfferConditions().at(60)->size(), 2u);
    EXPECT_EQ(Definitions.BattlePassDataModel().GetCurrentSeason()->PremiumGood().Id, 74);

    const auto& boosters = Definitions.BattleBoosterModel();
    // Good 17 serves matchmaking but is absent from the shop's set below, so the two must not be
    // merged.
    EXPECT_EQ(boosters.BoosterGoodIdsForMatchmaking().at(BattleBoosterType::VudovazInsurance), 17);
    EXPECT_EQ(boosters.BoosterGoodIdsForShop(), (std::set{12, 14, 16, 18}));
    EXPECT_EQ(boosters.GetValidBoostersForGameMode(Enums::GameModeCode::CoopLama).size(), 3u);
    // A mode without boosters gives an empty result, not an error.
    EXPECT_TRUE(boosters.GetValidBoostersForGameMode(Enums::GameModeCode::CoopTrain).empty());
}

TEST_F(SampleWorldTest, ItemsKnowWhatBelongsToThem) {
    const auto& skin = Definitions.InventoryModel().CharacterSkinDefs().At(6102);
    EXPECT_EQ(skin.CharacterDef().Name, "Bedwetter");
    // Index 1 is the second entry of LevelRequirements.
    EXPECT_EQ(skin.UpgradeLevelsDef().LevelRequirements[1]->VudovazAmount, 50);
    // Both kinds of weapon come from one table, and ItemType tells them apart.
    EXPECT_EQ(Definitions.WeaponDefs().At(2001).ItemType(), Enums::InventoryItemType::MainWeapon);
    EXPECT_EQ(Definitions.WeaponDefs().At(2002).ItemType(), Enums::InventoryItemType::RageWeapon);
    EXPECT_EQ(Definitions.AvatarModel().DefaultIds(), std::vector{8000});
    // The id 8000 is an avatar; the name styles must not know it, as the two have separate ids.
    EXPECT_TRUE(Definitions.NameStyleModel().IsUnknown(8000));

    using Models::Attributes::AttributeTypeForUi;
    const auto& texts = *Definitions.AttributeValueTextRepresentationDef();
    // The upper bound belongs to the lower step: 0.9 is still slow, and 0.91 is already usual.
    EXPECT_EQ(texts.GetTextForValue(AttributeTypeForUi::Speed, 0.9f), "SPEED_SLOW");
    EXPECT_EQ(texts.GetTextForValue(AttributeTypeForUi::Speed, 0.91f), "SPEED_USUAL");
    // NAN compares false with every bound, so no step takes it and the text stays empty. An
    // attribute without texts, like Armor below, gives the same.
    EXPECT_EQ(texts.GetTextForValue(AttributeTypeForUi::Speed, NAN), "");
    EXPECT_EQ(texts.GetTextForValue(AttributeTypeForUi::Armor, 1), "");
}

TEST_F(SampleWorldTest, ViewsTakeEachOthersPlaceWhenTheirSkeletonsAreEqual) {
    // The index is the object's place in the location's list, so an object put in front of it in
    // the content shifts what is compared.
    const auto hash = [&](int location, size_t index) {
        const auto& objects = Definitions.Location().GetInteractiveObjectSettings(location);
        return objects.ActivatableObjects[index]->View->GetSkeletonsHashCode();
    };
    // Object 5 of location 901 has the same hash as one from location 201 but not the same as
    // object 0 of its own, so the hash goes by the skeletons and not by the location.
    EXPECT_EQ(hash(901, 5), hash(201, 0));
    EXPECT_NE(hash(901, 5), hash(901, 0));
}

TEST_F(SampleWorldTest, AMatchNeedsWhatItsCharactersBring) {
    const Entities::Inventory::UserCharacterDto diver{
        .Skin = 6102, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001};
    const Entities::Inventory::UserCharacterDto sailor{
        .Skin = 6131, .MainWeapon = 2007, .RageWeapon = 2008, .Perk = 1004};
    // The rage weapon 7 is the unknown one. It keeps the whole character out, not just the weapon,
    // as the last check shows.
    const Entities::Inventory::UserCharacterDto unknown{.Skin = 6111, .MainWeapon = 2005, .RageWeapon = 7};
    std::vector<std::string> resources;
    // The array holds pointers to the three locals above, which live on past the call. Each
    // resource is kept as its text, so one comparison covers the name, the kind and the numbers.
    for (const auto& resource : Definitions.Resources().GetLocationResources(
             201, Enums::GameModeIdent::DefaultFor(Enums::GameModeCode::BattleForVudovaz),
             std::array{Core::Ptr(&diver), Core::Ptr(&sailor), Core::Ptr(&unknown)}))
        resources.push_back(resource.ToString());
    // Other resources may be there too, and the order doesn't matter; only a missing or differing
    // line fails.
    EXPECT_THAT(
        resources,
        testing::IsSupersetOf({
            "[General] fxs_prefabs_battle_fxblueexplosion pool => ParticlesPoolableEffect:5 [5]",
            "[Skeleton] spines_traps_tarpuddle pool => None:1 [1]",
            "[Skeleton] spines_enemies_Fat_body pool => None:1 [1]",
            "[Sound] sounds_zombies_simple pool => None:1 [2]",
            "[General] fxs_prefabs_battle_bubbletrail pool => ParticlesPoolableEffect:1 [1]",
            "[General] fxs_prefabs_battle_bedwetterpuddle pool => ParticlesPoolableEffect:1 [1]",
            "[General] fxs_prefabs_battle_fxstatuseffectnettrap pool => ParticlesPoolableEffect:1 [1]",
            "[General] fxs_prefabs_battle_drop pool => StraightforwardBullet:2 [2]",
            "[General] fxs_prefabs_battle_drophit pool => ParticlesPoolableEffect:1 [1]",
            "[General] fxs_prefabs_battle_divingbell pool => BallisticBullet:1 [1]",
        }));
    EXPECT_THAT(resources, testing::Not(testing::Contains(testing::HasSubstr("6003"))))
        << "a character with an unknown weapon brings nothing";
}

} // namespace Game::Common::Definitions
