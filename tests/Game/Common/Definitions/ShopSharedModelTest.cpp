/*
 * Checks how the shop finds goods by id, by store product, by offer group and by content, on a
 * small world made in code. World() builds the definitions, TestDefinitions puts them in place,
 * and only then is the model taken from BaseDataFacade, so the definitions object must stay alive
 * to the end of the test. Compatible goods are worked out only when the definitions are loaded as
 * a server's, which the second test asks for.
 */
#include "Game/Common/Definitions/ShopSharedModel.h"

#include "tests/Core/Base/Raised.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions {

using namespace Models::StoreShop;
using Models::Stuff::StuffRewardDescription, Models::Stuff::StuffSetDef;

namespace {

// The first two end in 6001, the character in World(). BothSets holds the sets 1 and 2 as stuff
// ids, 2000000 plus the set's id.
constexpr int Character = 1106001, CharacterCards = 1116001, BothSets[] = {2000001, 2000002};

Models::Dto::DefinitionsDto World() {
    // An override takes the place of the prefix: "gold1" is "p_gold1" in that store, but "gold2"
    // is "special" and never "p_gold2".
    StorageDef storage{.PrefixStoreProduct = {{StorePlatformType::GooglePlay, "p_"}},
                       .OverrideProduct = {{"gold2", {{StorePlatformType::GooglePlay, "special"}}}}};
    return {.Common =
                Models::Dto::DefinitionCommonDto{.StorageDef = std::move(storage), .TreasuryDef = Core::New},
            .Customization =
                Models::Dto::DefinitionCustomizationDto{
                    .CharacterDefs = {{6001, WithId<Models::Inventory::CharacterDef>(6001)}}},
            .Chest = Core::New,
            .BattlePass = Core::New,
            // The two sets contain each other.
            .StuffSet = {{1, StuffSetDef{.Id = 1,
                                         .Stuffs = {StuffRewardDescription{BothSets[1]},
                                                    StuffRewardDescription{CharacterCards}}}},
                         {2, StuffSetDef{.Id = 2,
                                         .Stuffs = {StuffRewardDescription{BothSets[0]},
                                                    StuffRewardDescription{Character}}}}},
            .GoodDefs = {{1, GoodDef{.Id = 1, .StuffId = BothSets[0], .StoreProductId = "gold1"}},
                         {2, GoodDef{.Id = 2, .StuffId = Character, .StoreProductId = "gold2"}},
                         {3, GoodDef{.Id = 3, .StuffId = CharacterCards, .IsOneBuy = true}}},
            .SpecialOffer = {Models::SpecialOffer::SpecialOfferEntry{.GoodId = 2, .GroupId = 9}}};
}

} // namespace

TEST(ShopSharedModel, KnowsProductsByTheirIdsInAllStores) {
    const TestDefinitions definitions(World());
    const auto& shop = BaseDataFacade::Instance().Shop();
    EXPECT_EQ(shop.GetGoodByStoreProduct("gold1").Id, 1);
    EXPECT_EQ(shop.GetGoodByStoreProduct("p_gold1").Id, 1);
    EXPECT_EQ(shop.GetGoodByStoreProduct("special").Id, 2);
    // The way goes from one store's id to another's. AppleStore has neither prefix nor override
    // here, so the plain id comes out.
    EXPECT_EQ(shop.GetSpecificStoreProductId("p_gold1", StorePlatformType::AppleStore), "gold1");
    EXPECT_TRUE(shop.TryGetStoreProduct("gold1"));
    // Unlike GetGoodByStoreProduct, this one knows only the plain ids.
    EXPECT_FALSE(shop.TryGetStoreProduct("p_gold1"));
    EXPECT_EQ(Core::MessageOf([&] { shop.GetGoodByStoreProduct("p_gold2"); }),
              "Good not found: ProductId p_gold2");

    EXPECT_EQ(Core::MessageOf([&] { shop.GetGoodById(7); }), "Good not found: Id 7");
    EXPECT_TRUE(shop.IsOneBuy(3));
    // An unknown good is simply not a one-time buy, whereas GetGoodById raises an error for it.
    EXPECT_FALSE(shop.IsOneBuy(7));
    // The addresses are compared: the group must point to the very offer that is found by its
    // good.
    EXPECT_EQ(shop.GetSpecialOfferByGroup(9)->front(), &shop.GetSpecialOffer(2));
    EXPECT_FALSE(shop.GetSpecialOfferByGroup(8));
    EXPECT_EQ(Core::MessageOf([&] { shop.GetSpecialOffer(1); }), "Offer not found: GoodId 1");
    EXPECT_TRUE(shop.GetForStuffCompatibleGoods(std::array{Character}).empty()) << "only servers need that";
}

TEST(ShopSharedModel, FindsGoodsWithTheSameContent) {
    const TestDefinitions definitions(World(), true);
    const auto& shop = BaseDataFacade::Instance().Shop();
    // Good 1 sells set 1, which leads through set 2 to the character that good 2 sells directly.
    // The search has to end although set 2 leads back to set 1.
    EXPECT_EQ(shop.GetCompatibleGoods(1), (std::set{1, 2}));
    EXPECT_EQ(shop.GetCompatibleGoods(3), std::set<int>()) << "cards don't count";
    // Each good comes once, and good 3, which sells only the cards, stays out.
    EXPECT_EQ(shop.GetForStuffCompatibleGoods(std::array{Character, CharacterCards}), (std::vector{1, 2}));
}

} // namespace Game::Common::Definitions
