/*
 * Checks what a player gets when he buys or is given something, and what comes instead when he has
 * it or can't use it. Sell takes the price and may refuse, Give hands out without one; both return
 * a list of rewards in which a chest comes first and its contents after it. Many tests bring the
 * profile to a certain state and then look at such lists. The last two go through the definitions
 * and compare where prizes come from.
 */
#include "tools/GameService/Rewards/Gifts.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Chests/ChestDef.h"
#include "Game/Common/Definitions/Models/DailyReward/DailyLoginRewardDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Loot/RandomSelectionSetDef.h"
#include "Game/Common/Definitions/Models/Stuff/StuffSetDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/Prizes.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Social/Championship.h"

namespace Tools::GameService {

using Game::Common::Definitions::Enums::ResourceType;

class GiftsTest : public testing::Test {
protected:
    int& Gold() { return Player.Profile.Resources[ResourceType::ZidaDurudud]; }
    // Gives each reward as its id, a colon, its amount and a space, in the order of the list, so
    // one string checks all three.
    static std::string Told(const RewardList& rewards) {
        std::string told;
        for (const auto& reward : rewards) told += fmt::format("{}:{} ", reward->StuffId, reward->Amount);
        return told;
    }

    const Core::RecordedLog Log;
    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    GameService::Player Player;
};

TEST_F(GiftsTest, WhatIsBoughtIsPaidFor) {
    constexpr int Chest = 40, Look = 31, Unknown = 999;
    Gold() = 200;
    // The chest costs 30: 200, 170, 140.
    for (const int left : {170, 140}) {
        const auto sold = Sell(Player, Chest);
        ASSERT_TRUE(sold);
        EXPECT_EQ(Gold(), left);
        ASSERT_EQ(sold->size(), 3u) << "the chest and what was in it";
        const auto& murbles = *(*sold)[1];
        const auto& cards = *(*sold)[2];
        EXPECT_TRUE(murbles.Amount >= 20 && murbles.Amount <= 60);
        EXPECT_EQ(cards.StuffId, 1116001);
        EXPECT_TRUE(cards.Amount >= 8 && cards.Amount <= 14);
    }
    EXPECT_FALSE(Sell(Player, Look)) << "too dear";
    // The look costs 150, more than the 140 left before. The final 250 also shows that the two
    // refused sales took nothing.
    Gold() = 400;
    EXPECT_EQ(Told(*Sell(Player, Look)), "1006102:1 ");
    EXPECT_FALSE(Sell(Player, Look)) << "he has it";
    EXPECT_FALSE(Sell(Player, Unknown));
    EXPECT_EQ(Gold(), 250);
}

TEST_F(GiftsTest, ASetIsItsThings) {
    constexpr int Starter = 60, Hero = 6008;
    const auto sold = Sell(Player, Starter);
    ASSERT_TRUE(sold);
    EXPECT_TRUE(Told(*sold).starts_with("1106008:1 100002:100 ")) << Told(*sold);
    EXPECT_EQ(Gold(), 185);
    EXPECT_EQ(Player.Championship.Score, 10) << "it counts in the league";
    EXPECT_NE(Player.Profile.Characters.At(Hero).Skin, 0);
    // The first entry is the hero and the last one the look. Given again, neither is doubled: the
    // hero becomes 10 of his cards, the look 150 murbles.
    EXPECT_EQ(Told(Give(Player, (*sold)[0]->StuffId)), "1116008:10 ") << "a second one comes as cards";
    EXPECT_EQ(Told(Give(Player, sold->back()->StuffId)), "100001:150 ") << "and a second look as murbles";
}

TEST_F(GiftsTest, TwoChestsAreOpenedOneAfterTheOther) {
    constexpr int Chest = 2100001, Sequence = 2500001;
    for (const int id : {Chest, Sequence}) {
        const auto given = Give(Player, id, 2);
        ASSERT_EQ(given.size(), 6u) << Told(given);
        // Each opening adds the chest itself and two contents, so the chests stand at 0 and 3,
        // each with amount 1 rather than one entry with 2.
        for (const size_t chest : {0, 3})
            EXPECT_EQ(std::pair(given[chest]->StuffId, given[chest]->Amount), std::pair(id, 1));
    }
}

TEST_F(GiftsTest, ASecondWeaponComesAsMurbles) {
    constexpr int Weapon = 1002013, Skin = 1016104; // a card
    // He can have a weapon only once, so the next comes as 150 murbles. The other is a card that
    // adds up, and 21 of them bring no murbles.
    EXPECT_EQ(Told(Give(Player, Weapon)) + Told(Give(Player, Weapon)), "1002013:1 100001:150 ");
    EXPECT_EQ(Told(Give(Player, Skin, 20)) + Told(Give(Player, Skin)), "1016104:20 1016104:1 ")
        << "that has levels";
}

TEST_F(GiftsTest, ChestsHoldWhatHeCanUse) {
    constexpr int Chest = 2100001, Cards = 1116001, OthersCards = 1116008, AnyCards = 1500000,
                  Murbles = 100001, Count = 10'000, TenCards = 36;
    std::map<int, int> drawn;
    const auto draw = [&] {
        drawn.clear();
        for (int i = 0; i < Count; ++i) {
            // Cards are set back before each chest, or those already drawn would change what the
            // heroes still need. Counted are the entries per id, not the amounts.
            for (auto& [id, hero] : Player.Profile.Characters) hero->Cards = 0;
            Player.Profile.UniversalCards = 0;
            for (const auto& reward : Give(Player, Chest)) ++drawn[reward->StuffId];
        }
    };
    draw();
    EXPECT_EQ(drawn[Cards], Count) << "he hasn't got the other hero";
    Sell(Player, 60);
    draw();
    // A tolerance of 200 around 6000. The standard deviation of 10000 draws at 0.6 is about 49, so
    // chance alone hardly fails it.
    EXPECT_NEAR(drawn[Cards], 0.6 * Count, 0.02 * Count);
    EXPECT_EQ(drawn[Cards] + drawn[OthersCards], Count);
    // At level 10 a hero takes no more cards, which leaves the universal ones while other heroes
    // are still to come.
    for (auto& [id, hero] : Player.Profile.Characters) hero->Level = 10;
    draw();
    EXPECT_EQ(drawn[AnyCards], Count) << "for heroes to come";
    EXPECT_FALSE(Sell(Player, TenCards)) << "nobody pays for these";
    const auto& heroes = Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs();
    for (const auto& [id, hero] : heroes)
        Player.Profile.Characters[id] = Game::Common::Entities::Inventory::UserCharacterDto{.Level = 10};
    draw();
    // Two entries of murbles for each chest: its own, and one in place of the cards.
    EXPECT_EQ(drawn[Murbles], 2 * Count) << "nobody needs cards any more";
    // With this in hand the refusal comes from the cards being useless, not from the price: one
    // hero at level 9 makes the same purchase possible.
    Player.Profile.Resources[ResourceType::DiverOdodadu] = 4;
    EXPECT_FALSE(Sell(Player, TenCards));
    Player.Profile.Characters[6001]->Level = 9;
    EXPECT_TRUE(Sell(Player, TenCards));
}

TEST_F(GiftsTest, TheLastCardsThatAreMissingCome) {
    constexpr int Hero = 6016, AnyCards = 1500000, HisCards = 1116016, Himself = 1106016;
    for (const auto& [id, def] : Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs())
        Player.Profile.Characters[id] = Game::Common::Entities::Inventory::UserCharacterDto{.Level = 10};
    for (const auto& [prize, amount, cards] :
         {std::tuple(AnyCards, 10, AnyCards), {HisCards, 10, HisCards}, {Himself, 1, HisCards}}) {
        Game::Common::Entities::Inventory::UserCharacterDto last{.Level = 9};
        // Asked while he has no cards, MissingCards gives all that the level takes; 8 fewer leaves
        // just 8 missing. Of 10 cards 8 are then given and the 2 left over become 20 murbles. The
        // hero himself comes as 10 cards and ends alike.
        last.Cards = Game::Common::Helpers::MissingCards(last) - 8;
        Player.Profile.Characters[Hero] = last;
        EXPECT_EQ(Told(Give(Player, prize, amount)), fmt::format("{}:8 100001:20 ", cards));
        Player.Profile.UniversalCards = 0;
    }
}

TEST_F(GiftsTest, ChestsArmTheHeroesThatHeHasFirst) {
    constexpr int Chest = 3, ItsStuff = 2100003, Hero = 6001;
    const auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();
    // Serves for chest items and rewards alike, as both have a StuffId. An item that isn't worn in
    // a slot fails the cast and counts as not his.
    const auto isOfHisHero = [&](const auto& reward) {
        using Game::Common::Definitions::Models::Inventory::ISlotInventory;
        const int id = definitions.StuffModel().GetStuffDef(reward->StuffId).EntityId;
        const auto item = definitions.InventoryModel().InventoryItems().Get(id);
        const auto* worn = dynamic_cast<const ISlotInventory*>(item.Get());
        return worn && std::ranges::count(worn->ValidCharacters(), Hero) > 0;
    };
    auto left = std::ranges::count_if(definitions.ChestDefs().At(Chest).Items, isOfHisHero);
    ASSERT_GE(left, 2);
    // Opens one chest more than there are fitting items: with 2 of them the results are true,
    // true, false.
    for (; left >= 0; --left) EXPECT_EQ(isOfHisHero(Give(Player, ItsStuff).back()), left > 0);
}

/// Five of them the second season keeps for the tiers of its pass while it runs.
TEST_F(GiftsTest, WhoHasAllLooksGetsMurblesWorthTheirChest) {
    constexpr int Chest = 41, Murbles = 100001, Price = 60, MurblesForGold = 10;
    for (const auto& [season, looks] : {std::pair(2, 6), std::pair(3, 5)}) {
        Player.Profile.LastBpSeasonId = season;
        Player.Profile.BpPremiums = {season};
        // Just enough for all looks and one chest more, 7 * 60 = 420 in season 2. The player goes
        // on into season 3 with what he has, so its 5 looks are further ones.
        Gold() = (looks + 1) * Price;
        for (int i = 0; i < looks; ++i) EXPECT_NE((*Sell(Player, Chest)).back()->StuffId, Murbles);
        const auto last = Sell(Player, Chest)->back();
        EXPECT_EQ(last->StuffId, Murbles);
        // A chest for 60 must bring at least 60 * 10 = 600 murbles.
        EXPECT_GE(last->Amount, Price * MurblesForGold);
    }
}

TEST_F(GiftsTest, CardsWaitForTheirHero) {
    constexpr int Hero = 1106003, Cards = 1116003;
    EXPECT_EQ(Told(Give(Player, Cards, 7)), "1116003:7 ");
    // The 7 cards were given while he had no such hero; they must be there when the hero comes.
    Give(Player, Hero);
    EXPECT_EQ(Player.Profile.Characters.At(6003).Cards, 7);
}

TEST_F(GiftsTest, EachMainPrizeIsGivenInOnePlaceOnly) {
    const auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();
    std::map<int, std::string> places;
    const auto add = [&](const auto& reward, const std::string& place) {
        if (!reward) return;
        using enum Game::Common::Definitions::Enums::StuffTypeCode;
        const auto& stuff = definitions.StuffModel().GetStuffDef(reward->StuffId);
        // Cards and other rewards may repeat; only the thing or hero itself, an avatar or a name
        // style is a main prize.
        const bool isThing = stuff.SlotId == Game::Common::Definitions::Enums::SlotCode::InventorySelf &&
                             (stuff.TypeId == Inventory || stuff.TypeId == Character);
        if (!isThing && stuff.TypeId != Avatar && stuff.TypeId != NameStyle) return;
        // emplace leaves a known entry as it is, so the message names the first place beside the
        // second.
        const auto [known, isNew] = places.emplace(reward->StuffId, place);
        EXPECT_TRUE(isNew) << reward->StuffId << ": " << known->second << " and " << place;
    };
    for (const auto& goal : definitions.TrophyRoadDataModel().Goals()) add(goal.Reward, "the trophy road");
    for (const auto& day : definitions.DailyLoginRewardDef()->Main) add(day->Reward, "the calendar");
    for (const auto& league : Leagues().Leagues) add(league->Rewards->FirstTime, "a league");
    const int current = definitions.BattlePassDataModel().GetCurrentSeason()->Id;
    // Seasons before the current one are passed over, so an old prize may come back elsewhere.
    for (const auto& [id, season] : definitions.BattlePassDataModel().BattlePass().Seasons)
        for (const auto& tier : season->Tiers)
            for (const auto& reward : {tier->FreeReward, tier->PaidReward})
                if (id >= current) add(reward, fmt::format("season {}", id));
}

TEST_F(GiftsTest, EachThingComesFromWhereItsCardSays) {
    using Game::Common::Definitions::Enums::StuffTypeCode, Game::Common::Definitions::Enums::WayOfReceiving;
    const auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();
    // A thing may have several ways here; what counts is that the one on its card is among them.
    std::set<std::pair<int, WayOfReceiving>> given;
    const auto add = [&](const auto& reward, WayOfReceiving way) {
        if (!reward) return;
        const auto& stuff = definitions.StuffModel().GetStuffDef(reward->StuffId);
        // A hero's cards are left out, so that a source of cards doesn't pass for a source of the
        // hero.
        const bool isCard = stuff.TypeId == StuffTypeCode::Character &&
                            stuff.SlotId == Game::Common::Definitions::Enums::SlotCode::InventoryCard;
        if (!isCard) given.emplace(stuff.EntityId, way);
    };
    for (const auto& [id, good] : definitions.Shop().Goods()) {
        const auto way = good->Currency == ResourceType::DiverOdodadu ? WayOfReceiving::Championship
                                                                      : WayOfReceiving::Offer;
        const auto& stuff = definitions.StuffModel().GetStuffDef(good->StuffId);
        add(good, way);
        // A set counts with its parts, which come the same way as the set.
        if (stuff.TypeId == StuffTypeCode::StuffSet)
            for (const auto& part : definitions.StuffSetDefs().At(stuff.EntityId).Stuffs) add(part, way);
    }
    for (const auto& [id, chest] : definitions.ChestDefs())
        for (const auto& item : chest->Items)
            add(item,
                chest->ChestType == Game::Common::Definitions::Models::Chests::ChestType::ChampionshipEpic
                    ? WayOfReceiving::HighScores
                    : WayOfReceiving::Chest);
    for (const auto& [id, set] : definitions.RandomSelectionSetDefs())
        for (const auto& item : set->Items) add(item, WayOfReceiving::Chest);
    for (const auto& goal : definitions.TrophyRoadDataModel().Goals())
        add(goal.Reward, WayOfReceiving::TrophyRoad);
    for (const auto& day : definitions.DailyLoginRewardDef()->Main)
        add(day->Reward, WayOfReceiving::DailyLoginReward);
    for (const auto& league : Leagues().Leagues)
        add(league->Rewards->FirstTime, WayOfReceiving::Championship);
    // Here no season is passed over, unlike in the test before.
    for (const auto& [id, tier] : definitions.BattlePassDataModel().AllSeasonsTiers())
        for (const auto& reward : {tier->FreeReward, tier->PaidReward})
            add(reward, WayOfReceiving::MurblePass);

    for (const auto& [id, item] : definitions.InventoryModel().InventoryItems()) {
        const bool isOfThePass = item->WayOfReceiving == WayOfReceiving::MurblePass &&
                                 item->ItemType() == InventoryItemType::Avatar; // who has one may wear it
        if (item->WayOfReceiving == WayOfReceiving::Undefined || isOfThePass) continue;
        EXPECT_TRUE(given.contains({id, item->WayOfReceiving}))
            << id << ", " << Core::Format("{0}", item->WayOfReceiving);
    }
}

} // namespace Tools::GameService
