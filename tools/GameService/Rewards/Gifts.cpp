/*
 * Books rewards into a profile and tells what to show for them. Everything ends in Give for a
 * single thing, which first asks PrizeFor what the player would really get and then changes the
 * profile by the type of the thing. Sets and chests call it again for their contents, so what one
 * part brings is already owned when the next is drawn. Sell puts the checks and the payment before
 * it. The draws share one random engine, which SeedChests can set.
 */
#include "tools/GameService/Rewards/Gifts.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Chests/ChestDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/Models/Loot/RandomSelectionSetDef.h"
#include "Game/Common/Definitions/Models/Stuff/StuffSetDef.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/Prizes.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/Badges.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Social/Championship.h"

#include <random>

namespace Tools::GameService {

using namespace Game::Common::Definitions::Enums;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Derived::StuffDef;
using Profile = Game::Common::Entities::Profile::UserProfileEntry;

namespace {

std::minstd_rand& Numbers() {
    // Seeded at random on first use; SeedChests reseeds this same engine, so equal draws need an
    // equal order of calls and an equal profile.
    static std::minstd_rand numbers(std::random_device{}());
    return numbers;
}

/// Less than the limit.
int Random(int limit) {
    // The limit must be at least 1, or the range would be empty.
    return std::uniform_int_distribution(0, limit - 1)(Numbers());
}

void Append(RewardList& rewards, const RewardList& more) {
    for (const auto& reward : more) rewards.push_back(reward);
}

/// A tier of the running season brings it to him, and would bring murbles if he had it already.
bool WaitsInSeason(const Profile& user, const StuffDef& stuff) {
    using enum StuffTypeCode;
    // Only things owned once can be spoilt by a tier; cards and resources simply add up.
    const bool isOnlyOnce =
        stuff.SlotId == SlotCode::InventorySelf &&
        (stuff.TypeId == Inventory || stuff.TypeId == Avatar || stuff.TypeId == NameStyle);
    const auto& seasons = BaseDataFacade::Instance().BattlePassDataModel().BattlePass().Seasons;
    const auto season = seasons.Get(user.LastBpSeasonId);
    // Without the pass of this season its paid rewards aren't coming to him, so they don't count.
    const bool hasPass = season && HasPassOf(user, season->Id);
    const auto isIt = [&](const auto& reward) { return reward && reward->StuffId == stuff.Id; };
    // Whether a tier is reached or taken already isn't asked: standing in the season is enough.
    return isOnlyOnce && season && std::ranges::any_of(season->Tiers, [&](const auto& tier) {
               return isIt(tier->FreeReward) || (hasPass && isIt(tier->PaidReward));
           });
}

/// He would get something else for it or has it coming, or it is a card of a hero whom he hasn't got.
bool IsUseless(const Profile& user, int stuffId) {
    // Give would keep such a card waiting for its hero, but a draw rather picks something that he
    // can use now.
    const auto& stuff = BaseDataFacade::Instance().StuffModel().GetStuffDef(stuffId);
    const bool isCard = stuff.TypeId == StuffTypeCode::Character && stuff.SlotId == SlotCode::InventoryCard;
    return (isCard && !user.Characters.Contains(stuff.EntityId)) || WaitsInSeason(user, stuff) ||
           Game::Common::Helpers::PrizeFor(user, {stuffId, 1}).StuffId != stuffId;
}

/// A weapon or a look of a hero whom he is still to win.
bool IsOfAnotherHero(const Profile& user, int stuffId) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto& stuff = definitions.StuffModel().GetStuffDef(stuffId);
    if (stuff.TypeId != StuffTypeCode::Inventory) return false;
    const auto item = definitions.InventoryModel().InventoryItems().Get(stuff.EntityId);
    const auto* worn =
        dynamic_cast<const Game::Common::Definitions::Models::Inventory::ISlotInventory*>(item.Get());
    if (!worn) return false;
    const auto& wearers = worn->ValidCharacters();
    // No list of wearers means that it isn't bound to a hero; otherwise one wearer whom he owns is
    // enough.
    return !wearers.empty() &&
           std::ranges::none_of(wearers, [&](int hero) { return user.Characters.Contains(hero); });
}

/// One of them that he can use, by their weights; the last one when they weigh nothing. Other heroes have
/// their turn when his own have everything.
template <class Items> RewardList GiveOne(Player& player, const Items& items) {
    std::vector<std::remove_reference_t<decltype(&**items.begin())>> useful;
    int weights = 0;
    // The second round, with the things of other heroes, runs only when the first has found no
    // weight. So the weights are still zero then and need no reset, while the list has to be
    // emptied, or things would stand in it twice.
    for (const bool isForAll : {false, true}) {
        if (weights > 0) break;
        useful.clear();
        for (const auto& item : items) {
            if (IsUseless(player.Profile, item->StuffId) ||
                (!isForAll && IsOfAnotherHero(player.Profile, item->StuffId)))
                continue;
            useful.push_back(&*item);
            weights += item->Weight;
        }
    }
    // With weights 5, 3 and 2 a draw of 6 leaves 1 after the first and falls below zero at the
    // second, which wins. If all weigh nothing, the draw is 0 and never falls below zero, so the
    // test for the last one decides.
    int chosen = Random(std::max(weights, 1));
    for (const auto* item : useful)
        if ((chosen -= item->Weight) < 0 || item == useful.back()) {
            const auto& amount = *item->AmountInterval;
            // Both ends are included: 2 to 5 draws from 0 to 3 and adds 2.
            return Give(player, item->StuffId, amount.Min + Random(amount.Max - amount.Min + 1));
        }
    // Nothing was useful, so this draw brings nothing.
    return Core::New;
}

/// One thing of each group.
RewardList OpenChest(Player& player, int chestId) {
    // The map keeps the groups in the order of their numbers, whatever the order of the items, so
    // the same seed draws for the same groups. Each draw is booked before the next, which
    // therefore no longer offers what he has just got once and for all.
    std::map<int, std::vector<Core::Box<Game::Common::Definitions::Models::Chests::ChestItem>>> groups;
    for (const auto& item : BaseDataFacade::Instance().ChestDefs().At(chestId).Items)
        groups[item->Group].push_back(item);
    RewardList rewards = Core::New;
    for (const auto& [group, items] : groups) Append(rewards, GiveOne(player, items));
    return rewards;
}

int NextOfSequence(Profile& user, int sequenceId) {
    const auto& chests = BaseDataFacade::Instance().ChestSequenceDefs().At(sequenceId).ChestIds;
    // The counter only grows and is wrapped on reading: with 3 chests, 2 gives the last and 3 the
    // first again.
    return chests[static_cast<size_t>(user.ChestSequences[sequenceId]++) % chests.size()];
}

void GiveResource(Profile& user, ResourceType type, int amount) {
    // These go through the season and not straight into the resources.
    if (type == ResourceType::BattlePoints) return AddBattlePoints(user, amount);
    user.Resources[type] += amount;
}

void GiveCharacter(Player& player, int id) {
    auto& user = player.Profile;
    auto character = NewCharacter(id);
    // Cards that came before the hero are moved to him; the zero left behind keeps them from being
    // counted twice.
    character.Cards = std::exchange(player.WaitingCards[id], 0);
    character.ReceivingTime = Core::PreciseDateTime::Now();
    user.Characters[id] = character;
    // Comes after he is in the profile, so that the offers are renewed with him there.
    RenewOffers(player, character.ReceivingTime); // of him
}

/// Weapons and perks have no price in cards: the first one brings them.
int CardsFor(int itemId) {
    const auto item = BaseDataFacade::Instance().InventoryModel().UpgradableInventoryItems().Get(itemId);
    return item ? item->UpgradeLevelsDef().LevelRequirements.front()->CardsAmount : 1;
}

/// With enough cards he gets the thing for them.
void GiveItem(Profile& user, const StuffDef& stuff, int amount) {
    auto& item = user.CustomizationItems[stuff.EntityId];
    // An entry alone doesn't mean that he owns the thing: at level 0 it only collects cards.
    if (!item) item = Core::New;
    if (stuff.SlotId != SlotCode::InventoryCard) {
        // Raises a thing at level 0 to 1, and leaves one that is upgraded as it is.
        item->Level = std::max<uint8_t>(item->Level, 1);
        return;
    }
    item->Cards += amount;
    // With a price of 10, 7 cards and 5 more make 12: the thing comes at level 1 and 2 cards stay.
    // From then on cards only add up here.
    if (const int price = CardsFor(stuff.EntityId); item->Level == 0 && item->Cards >= price) {
        item->Cards -= price;
        item->Level = 1;
    }
}

void RaiseTreasury(Profile& user, int levels) {
    const auto count = std::ssize(BaseDataFacade::Instance().TreasuryDef()->Levels);
    // Levels count from 0, so the highest is one less than their number: with 5 of them, level 3
    // plus 4 stops at 4. What goes beyond is lost.
    user.Treasury->Level = std::min(user.Treasury->Level + levels, static_cast<int>(count) - 1);
}

/// Two chests hold twice as much as one.
bool HoldsOthers(StuffTypeCode type) {
    using enum StuffTypeCode;
    return type == StuffSet || type == RandomSelectionSet || type == Chest || type == ChestSequence;
}

void Add(Core::List<int>& ids, int id) {
    // A nil list has to become a real one before it is searched and filled; an id that is there
    // already isn't added again.
    if (ids.IsNil()) ids = Core::New;
    if (std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
}

} // namespace

void SeedChests(int64_t seed) {
    Numbers().seed(static_cast<std::minstd_rand::result_type>(seed));
}

RewardList Give(Player& player, int stuffId, int amount) {
    auto& user = player.Profile;
    const auto& definitions = BaseDataFacade::Instance();
    const auto& stuff = definitions.StuffModel().GetStuffDef(stuffId);
    const int id = stuff.EntityId;
    const auto prize = Game::Common::Helpers::PrizeFor(user, {stuffId, amount});
    // The replacement goes through Give from the start, so it is checked and booked like any other
    // thing.
    if (prize.StuffId != stuffId) return Give(player, prize.StuffId, prize.Amount);
    RewardList rewards = Core::New;
    // Of 5 pieces only 2 may be of use: then 2 and 3 are given one after the other. The first part
    // is booked by the time PrizeFor is asked about the rest, which can then turn into something
    // else.
    if (prize.Amount < amount) {
        for (const int part : {prize.Amount, amount - prize.Amount})
            Append(rewards, Give(player, stuffId, part));
        return rewards;
    }
    // Opened one by one, so that each draws for itself and sees what those before it have brought.
    if (amount > 1 && HoldsOthers(stuff.TypeId)) {
        for (int i = 0; i < amount; ++i) Append(rewards, Give(player, stuffId));
        return rewards;
    }
    // Put in before the contents, so a chest is shown ahead of what was in it. A set clears this
    // entry, and a random selection returns only what was drawn. Types that the switch doesn't
    // know are shown but change nothing.
    rewards.push_back(Game::Common::Definitions::Models::Stuff::StuffRewardDescription{stuffId, amount});
    switch (stuff.TypeId) {
    case StuffTypeCode::Resources: GiveResource(user, static_cast<ResourceType>(id), amount); break;
    case StuffTypeCode::Inventory:
        GiveItem(user, stuff, amount);
        RenewOffers(player, Core::PreciseDateTime::Now()); // of it
        break;
    case StuffTypeCode::Character:
        // The hero himself, cards for one he has, or cards for one still to come, which
        // GiveCharacter hands over later.
        if (stuff.SlotId == SlotCode::InventorySelf)
            GiveCharacter(player, id);
        else if (const auto character = user.Characters.find(id); character != user.Characters.end())
            character->second->Cards += amount;
        else
            player.WaitingCards[id] += amount;
        break;
    case StuffTypeCode::Avatar: Add(user.AvatarIds, id); break;
    case StuffTypeCode::NameStyle: Add(user.NameStyleIds, id); break;
    case StuffTypeCode::UniversalCard: user.UniversalCards += amount; break;
    case StuffTypeCode::BattlePassPremium: Add(user.BpPremiums, id); break;
    case StuffTypeCode::BattlePassTier: BuyTiers(user, amount); break;
    case StuffTypeCode::Feature: AddFeatures(user, FromEntityId(id)); break;
    case StuffTypeCode::Licence:
        AddLicence(user, id, Core::PreciseDateTime::Now());
        CountVipMonths(user, id);
        break;
    case StuffTypeCode::Treasury: RaiseTreasury(user, amount); break;
    // Set to this level, not raised by it; the amount plays no part.
    case StuffTypeCode::TreasuryBooster: user.Treasury->BoosterLevel = id; break;
    case StuffTypeCode::StuffSet:
        rewards.clear();
        for (const auto& part : definitions.StuffSetDefs().At(id).Stuffs)
            Append(rewards, Give(player, part->StuffId, part->Amount));
        break;
    case StuffTypeCode::RandomSelectionSet:
        return GiveOne(player, definitions.RandomSelectionSetDefs().At(id).Items);
    case StuffTypeCode::Chest: Append(rewards, OpenChest(player, id)); break;
    case StuffTypeCode::ChestSequence: Append(rewards, OpenChest(player, NextOfSequence(user, id))); break;
    default: break;
    }
    return rewards;
}

RewardList Give(Player& player, const RewardList& rewards) {
    // A list of a chest and a hero gives the hero first, so the chest may already draw things for
    // him and won't waste a draw on him. Within each round the order of the list stays.
    RewardList given = Core::New;
    const auto& stuff = BaseDataFacade::Instance().StuffModel();
    for (const bool areChests : {false, true}) // these last: they leave him what else comes
        for (const auto& reward : rewards)
            if (HoldsOthers(stuff.GetStuffDef(reward->StuffId).TypeId) == areChests)
                Append(given, Give(player, reward->StuffId, reward->Amount));
    return given;
}

std::optional<RewardList> Sell(Player& player, int goodId) {
    const auto good = BaseDataFacade::Instance().Shop().Goods().Get(goodId);
    auto& user = player.Profile;
    // Refusals come before anything is paid or given.
    if (!good || (good->IsOneBuy && user.BoughtGoods.Contains(goodId))) return {};
    // Store products and free goods cost nothing here. Without a price there is no purse, and
    // neither the test of money nor that of use applies.
    const int price = good->IsStoreProduct() || good->IsFree ? 0 : good->CurrencyAmount;
    int* purse = price > 0 ? &user.Resources[good->Currency] : nullptr;
    if (purse && *purse < price) return {};
    if (purse && !Game::Common::Helpers::IsOfUse(user, good->StuffId)) return {};
    // The last refusal: once the gift is taken, nothing below can turn the sale down.
    if ((good->IsDailyReward() || good->IsVipDailyReward()) && !TakeGift(user, goodId)) return {};
    // Paid before Give, which may itself change the resources to which the purse points.
    if (purse) *purse -= price;
    user.BoughtGoods.Insert(goodId);
    CountForChampionship(player, good->ChampScore);
    // An empty list is still a sale, unlike the empty optional of a refusal.
    auto sold = Give(player, good->StuffId, good->Amount);
    RememberForOffers(player, OfferConditions::EventKind::Bought, goodId);
    CloseOffers(player, {goodId}, Core::PreciseDateTime::Now());
    return sold;
}

} // namespace Tools::GameService
