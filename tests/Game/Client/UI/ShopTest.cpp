/*
 * Checks how the shop arranges its stalls and which goods it offers a player. The layout test
 * feeds lists of goods to LayOut and compares the borders as text. The model tests change Entry,
 * send it with Push, open a ShopModel and read its categories through Sold or through single
 * cards. Pushes after opening show how the open shop follows the profile: goods come and go, while
 * cards for goods still on sale stay the same objects. Definitions have to be in place before the
 * shop opens, and the tests end by disposing of it.
 */
#include "Game/Client/UI/Models/Shop/ShopModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Game/Client/UI/HubModelsTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

namespace Game::Client::UI::Models::Shop {

using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Models::StoreShop::StoreGroupType;
using enum ClientStoreGroupType;

/// "Offers 0, Chests 0.57"
std::string Text(const ShopLayout& layout) {
    // Every border is followed by a comma and a space, the last one too, so expected texts end in
    // ", ".
    std::string text;
    for (const auto& border : layout.Borders)
        text += fmt::format("{} {:.5g}, ", border.GroupType, border.BorderValue);
    return text;
}

TEST(ShopLayout, EachStallHasAPlaceWhereItCounts) {
    using Goods = std::vector<std::pair<ClientStoreGroupType, size_t>>;
    const Goods board = {{Offers, 1},       {OffersMedium, 2},      {VipPass, 1},
                         {DailyReward, 1},  {AdvertisingReward, 1}, {Chests, 3},
                         {SoftCurrency, 6}, {HardCurrency, 6}};
    // Eight kinds of goods give five borders: OffersMedium, VipPass and AdvertisingReward stand on
    // the board but get none of their own. The first border lies at 0 and the last at 1.
    const auto layout = LayOut(board, 2405);
    EXPECT_EQ(Text(layout),
              "Offers 0, DailyReward 0.41714, Chests 0.57, SoftCurrency 0.78643, HardCurrency 1, ");
    // CategoryAt also depends on the stall seen before. At 0.5 Chests (0.57) is already nearer
    // than DailyReward (0.41714), yet DailyReward is kept until 0.53; on the way back the same 0.5
    // still gives Chests. A position near the middle therefore doesn't flicker between two stalls.
    auto seen = DailyReward;
    std::string way;
    for (const float position : {0.45f, 0.5f, 0.53f, 0.5f})
        way += fmt::format("{} ", seen = layout.CategoryAt(position, seen));
    EXPECT_EQ(way, "DailyReward DailyReward Chests Chests ");

    // The same goods with HardCurrency moved forward. It takes the border 0.41714 that DailyReward
    // had, because the goods in front of it are unchanged, and the stalls behind it move along.
    const Goods goldFirst = {{Offers, 1},      {OffersMedium, 2},      {VipPass, 1}, {HardCurrency, 6},
                             {DailyReward, 1}, {AdvertisingReward, 1}, {Chests, 3},  {SoftCurrency, 6}};
    EXPECT_EQ(Text(LayOut(goldFirst, 2405)),
              "Offers 0, HardCurrency 0.41714, DailyReward 0.65357, Chests 0.80643, SoftCurrency 1, ");

    const Goods shortEnd = {{Offers, 1},        {VipPass, 1},      {DailyReward, 1},  {AdvertisingReward, 1},
                            {VipPassReward, 1}, {Chests, 3},       {Skins, 3},        {MurbleMultipliers, 4},
                            {Championships, 1}, {SoftCurrency, 6}, {HardCurrency, 4}, {SuperLeague, 1}};
    EXPECT_TRUE(Text(LayOut(shortEnd, 2436))
                    .ends_with("SoftCurrency 0.86715, HardCurrency 0.94441, SuperLeague 1, "));
    // With so few goods both borders fall on 0. Position 0 then fits either stall, and with
    // Undefined as the stall seen before, the first one is given.
    const auto little = LayOut(Goods{{DailyReward, 1}, {AdvertisingReward, 1}, {Chests, 1}}, 2436);
    EXPECT_EQ(Text(little), "DailyReward 0, Chests 0, ");
    EXPECT_EQ(little.CategoryAt(0, Undefined), DailyReward);
    EXPECT_EQ(GroupOf(SoftCurrency).Width(6), 1695);
    EXPECT_EQ(GroupOf(SoftCurrency).Width(5), 1150);
}

class ShopModelTest : public HubModelsTest {
protected:
    // Writes the shop as "Chests: 40; Skins: 913 911; ", in the order of the models. Cards that
    // aren't a GoodModel are passed over, so a category without goods still shows its name, as in
    // "DailyReward:; ".
    static std::string Sold(const ShopModel& shop) {
        std::string sold;
        for (const auto& category : shop.Categories.Items()) {
            sold += fmt::format("{}:", category->CategoryType());
            for (const auto& group : category->Groups.Items())
                for (const auto& card : group->Cards())
                    if (const auto good = Core::As<GoodModel>(card))
                        sold += fmt::format(" {}", good->CurrentGood()->Id);
            sold += "; ";
        }
        return sold;
    }
};

TEST_F(ShopModelTest, WhatIsStillSoldKeepsItsCard) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    auto& goods = definitions.GoodDefs;
    // Handed out in the order of the ids below: 910 gets 1006102, 913 gets 1005002, and 912 and
    // 920 share 1004003. The goods can be bought once, so owning the thing takes the good off the
    // shelf.
    const int things[] = {1006102, 1004002, 1004003, 1005002, 1004003};
    int thing = 0;
    for (const int id : {910, 911, 912, 913, 920}) {
        goods[id] = Contexts::GoodDef{.Id = id, .StuffId = things[thing++], .IsOneBuy = true};
        // This category brings 912 into SuperLeague, though no shop group names it. 913 has no
        // category set here and turns up under Skins.
        if (id == 912 || id == 920) goods[id]->Category = static_cast<decltype(goods[id]->Category)>(6);
    }
    // A copy, taken before the definitions are moved into the world below; afterwards they can't
    // be read from here.
    const auto heroes = definitions.Customization->CharacterDefs;
    definitions.Common->StorageDef->ShopGroup = {{StoreGroupType::Chests, {40}},
                                                 {StoreGroupType::Skins, {910, 911}},
                                                 {StoreGroupType::SuperLeague, {920, 36}}};
    const Common::Definitions::TestDefinitions world(std::move(definitions));
    Entry.TestGroup = "vip_available:b";
    Entry.AvailableFeatures = FeatureCodes::Champs;
    // These goods come in front of those of the group: Skins becomes 913 911. 911 is in the group
    // as well but is shown once, and 999 has no definition, so it is left out and logged.
    Entry.DynamicShop->GoodIds = {912, 913, 999, 911};
    // Item 6102 belongs to thing 1006102, so 910 is missing from the first list already.
    Entry.CustomizationItems[6102] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    Push();
    const auto shop = Open<ShopModel>();
    EXPECT_EQ(Sold(*shop), "DailyReward:; Chests: 40; Skins: 913 911; SuperLeague: 912 920 36; ");
    // The cards of 40 and 911 are held here to compare the objects later. 911 is second in its
    // group now and moves to the front once 913 is gone, so its card has to survive a change of
    // place.
    const auto chest = shop->Categories.Items()[1]->Groups.Items()[0]->Cards()[0];
    const auto kept = shop->Categories.Items()[2]->Groups.Items()[0]->Cards()[1];
    // Owning 5002 removes 913, whose thing is 1005002.
    Entry.CustomizationItems[5002] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    // With every hero at level 10 the good 36 disappears from SuperLeague.
    for (const auto& [id, hero] : heroes) // who needs no cards any more
        Entry.Characters[id] = Common::Entities::Inventory::UserCharacterDto{.Level = 10};
    Push();
    EXPECT_EQ(Sold(*shop), "DailyReward:; Chests: 40; Skins: 911; SuperLeague: 912 920; ");
    EXPECT_EQ(shop->Categories.Items()[1]->Groups.Items()[0]->Cards()[0], chest);
    EXPECT_EQ(shop->Categories.Items()[2]->Groups.Items()[0]->Cards()[0], kept);
    // The unknown good stays in the profile for the second Push too, but the log may name it just
    // once.
    const auto isTold = [](const auto& line) {
        return line.find("The shop lacks the good 999") != line.npos;
    };
    EXPECT_EQ(std::ranges::count_if(Log.Lines(), isTold), 1);
    shop->Dispose();
}

TEST_F(ShopModelTest, WhatIsSoldFollowsFeaturesAndTreasury) {
    const auto world = Common::Definitions::SampleWorld();
    Entry.TestGroup = "vip_available:b";
    Entry.AvailableFeatures = FeatureCodes::Champs;
    Entry.Treasury = Common::Entities::Treasury::TreasuryEntry{};
    Push();
    const auto shop = Open<ShopModel>();
    // Cuts "Bonuses: 21" out of the whole text, up to the semicolon. A missing category gives an
    // empty string, whereas one without goods would give "Bonuses:".
    const auto boosters = [&] {
        const auto sold = Sold(*shop);
        const auto begin = sold.find("Bonuses");
        return begin == sold.npos ? "" : sold.substr(begin, sold.find(';', begin) - begin);
    };
    EXPECT_EQ(boosters(), "Bonuses: 21");
    // The level in the treasury picks the good: 21 at the start, 22 at level 1, and at level 2 the
    // category is gone.
    Entry.Treasury->BoosterLevel = 1;
    Push();
    EXPECT_EQ(boosters(), "Bonuses: 22");
    Entry.Treasury->BoosterLevel = 2;
    Push();
    EXPECT_EQ(boosters(), "");
    // This replaces Champs instead of adding to it, and a different set of goods is sold whatever
    // the level of 2 says.
    Entry.AvailableFeatures = FeatureCodes::Boosters;
    Push();
    EXPECT_EQ(boosters(), "Bonuses: 12 14 16 18 19");

    // How many he has is on the card, which stays.
    const auto stall = *std::ranges::find(shop->Categories.Items(), Bonuses,
                                          [](const auto& one) { return one->CategoryType(); });
    const auto card = Core::As<GoodModel>(stall->Groups.Items().back()->Cards()[0]);
    Entry.Resources[UserProfile::ResourceType::BpMultipliers] = 7;
    Push();
    EXPECT_EQ(card->CurrentStuff()->CurrentAmount, 7);
    // Vudovaz isn't what this card shows, so a change of it must leave the current stuff as it
    // was.
    const auto shown = card->CurrentStuff();
    Entry.Resources[UserProfile::ResourceType::Vudovaz] = 700;
    Push();
    EXPECT_EQ(card->CurrentStuff(), shown);
    shop->Dispose();
}

TEST_F(ShopModelTest, WhoWaitsInThePassIsNotSold) {
    const auto world = Common::Definitions::SampleWorld();
    ServerState->SetCurrentBattlePassSeasonId(2);
    Entry.BpPremiums = {2};
    Push();
    const auto shop = Open<ShopModel>();
    // The semicolon is part of the search, so 38 is found only as the last good of its category. A
    // good placed behind it would make this false though 38 is still sold.
    const auto isSold = [&] { return Sold(*shop).find(" 38;") != std::string::npos; };
    EXPECT_TRUE(isSold());
    // The reference points into Entry, so the later change through tier goes out with the next
    // Push. An unreceived paid reward of this tier holds back 38; once it is received, 38 is sold
    // again.
    auto& tier = Entry.BpTiers[212] = Common::Entities::BattlePass::BattlePassTierEntry();
    Push();
    EXPECT_FALSE(isSold());
    tier->IsPaidRewardReceived = true;
    Push();
    EXPECT_TRUE(isSold());
    shop->Dispose();
}

TEST_F(ShopModelTest, AGiftIsAskedForWhenItsTimeHasCome) {
    using Common::Entities::DailyReward::DailyRewardEntry;
    using Common::Protocol::CheckRewardTimerC2S;
    // The gift is due in 10 seconds: after 9 nothing has been asked, after 11 there is one
    // request.
    const auto noon = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(10);
    Entry.DailyReward = DailyRewardEntry{.GoodId = 50, .ExpireTime = noon};
    Push();
    const auto shop = Open<ShopModel>();
    const auto stall = *std::ranges::find(shop->Categories.Items(), DailyReward,
                                          [](const auto& one) { return one->CategoryType(); });
    const auto gift = Core::As<GoodModel>(stall->Groups.Items()[0]->Cards()[0]);
    EXPECT_FALSE(gift->IsAvailable());
    Pass(9);
    EXPECT_EQ(Server->Count<CheckRewardTimerC2S>(), 0);
    Pass(2);
    EXPECT_EQ(Server->Count<CheckRewardTimerC2S>(), 1);

    // A service that goes on to name the past isn't asked without end.
    Common::Protocol::CheckRewardTimerS2C answer;
    answer.TimeUpdate = noon - Core::TimeSpan::FromSeconds(60);
    Server->Reply<CheckRewardTimerC2S>(answer);
    // The answer named a time already past. Asking again at once would loop, so the next request
    // waits: none within 3 seconds, one by the time 5 have gone by.
    Pass(3);
    EXPECT_EQ(Server->Count<CheckRewardTimerC2S>(), 1);
    Pass(2);
    EXPECT_EQ(Server->Count<CheckRewardTimerC2S>(), 2);

    answer.WasUpdated = true;
    answer.TimeUpdate = noon + Core::TimeSpan::FromHours(24);
    // The profile brings the available gift before the answer arrives. The new time is a day
    // ahead, so 20 more seconds bring no third request, and the card held since the start shows
    // the change.
    Entry.DailyReward = DailyRewardEntry{.GoodId = 50, .IsAvailable = true, .ExpireTime = answer.TimeUpdate};
    Push();
    Server->Reply<CheckRewardTimerC2S>(answer);
    EXPECT_TRUE(gift->IsAvailable());
    Pass(20);
    EXPECT_EQ(Server->Count<CheckRewardTimerC2S>(), 2);
    shop->Dispose();
}

TEST_F(ShopModelTest, AStallIsSeenOnceUntilSomethingIsBought) {
    const auto world = Common::Definitions::SampleWorld();
    Push();
    const auto events = Core::Client::GameEventSystem::RecordedEvents::Begin();
    const auto shop = Open<ShopModel>();
    // Counts the events that one MakeSeen raises. Taking the difference leaves out whatever
    // opening the shop or a Push has recorded.
    const auto seen = [&] {
        const auto before = events->All.size();
        shop->Categories.Items()[0]->MakeSeen();
        return events->All.size() - before;
    };
    EXPECT_EQ(seen(), 1u);
    EXPECT_EQ(seen(), 0u);
    // A new balance alone doesn't make the stall unseen; a newly owned item, pushed below, does.
    Entry.Resources[UserProfile::ResourceType::Vudovaz] = 700;
    Push();
    EXPECT_EQ(seen(), 0u);
    Entry.CustomizationItems[6102] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    Push();
    EXPECT_EQ(seen(), 1u);
    shop->Dispose();
}

} // namespace Game::Client::UI::Models::Shop
