/*
 * Settles what a match brings a user and what it costs him. Before a match, SwitchBooster keeps
 * the list of boosters that he wants to use, and CanPayFor tells whether his stocks and his
 * currency suffice for it. After the match, PayMatch uses that list up, works out what he has
 * collected, cuts it down to what his treasury holds and books the result. It reads league and
 * tiredness first and changes trophies, rank and tiredness last, so that a match is paid by the
 * state in which it was played.
 */
#include "tools/GameService/Matches/Pay.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattleBoosterModel.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"
#include "Game/Common/Helpers/CharacterTirednessData.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Treasury.h"
#include "tools/QuestProgress/QuestProgress.h"

namespace Tools::GameService {

using namespace Game::Common::Entities::MatchResult;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::BattleBoosterType;
using Game::Common::Definitions::Enums::ResourceType;
using Detailed = PlayerMatchRewardDetailedDto;

namespace {

constexpr int RevengePercent = 20;
constexpr int PointsForAMatch = 20;

int Share(int value, int percent) {
    // Rounded down: 20 percent of 33 are 6.
    return value * percent / 100;
}

/// Rounded up: also a low class pays more, whatever a match has brought.
int ClassBonus(int value, int percent) {
    // 5 percent of 1 are (5 + 99) / 100 = 1, not 0. With 0 percent it stays 0, so a tired
    // character really gets nothing.
    return (value * percent + 99) / 100;
}

/// What of this the treasury can pay, part by part. The booster of the match is no business of its.
Detailed Receive(const Detailed& collected, int treasury) {
    auto received = collected;
    // The order decides who goes short. With 50 in the treasury, a base of 40, an enemy bonus of 8
    // and 8 for playing again, the first two are paid in full, the third gets the last 2, and
    // whatever follows gets 0. FromMmBooster isn't in the list and stays as collected.
    for (const auto part : {&Detailed::BaseValue, &Detailed::EnemyBonus, &Detailed::FromPlayAgain,
                            &Detailed::FromAdBonus, &Detailed::FromMultipliers}) {
        received.*part = std::min(collected.*part, treasury - received.ToBeSubtractedFromTreasury);
        received.ToBeSubtractedFromTreasury += received.*part;
    }
    return received;
}

int PriceOf(BattleBoosterType kind) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto& goods = definitions.BattleBoosterModel().BoosterGoodIdsForMatchmaking();
    const auto good = goods.find(kind);
    // A kind that no good sells costs nothing.
    return good != goods.end() ? definitions.Shop().GetGoodById(good->second).CurrencyAmount : 0;
}

/// From the boosters that he has switched on for this match. They are used up; those that he hasn't had are
/// paid now, or do nothing.
struct Boosters {
    explicit Boosters(UserProfileEntry& user) {
        // The list is emptied at once, so a second payment can't use the same boosters again.
        for (const auto kind : std::exchange(user.ActiveBattleBoosters, Core::New)) {
            const auto own = ConvertToResourceType(kind);
            // One from his stock goes first. Only when he has none is the price taken from his
            // currency.
            const auto [means, price] = user.Resources[own] > 0
                                            ? std::pair(own, 1)
                                            : std::pair(ResourceType::ZidaDurudud, PriceOf(kind));
            int& left = user.Resources[means];
            // He can't afford it: the booster is dropped without effect and without cost, and the
            // next one is tried.
            if (left < price) continue;
            left -= price;
            if (kind == BattleBoosterType::VudovazInsurance)
                Insurance.emplace(means, price);
            else
                Percent = kind;
        }
    }
    // Kept as resource and amount, so that PayMatch can give back just what was taken: one booster
    // from the stock, or the price paid.
    std::optional<std::pair<ResourceType, int>> Insurance; // what it has cost
    BattleBoosterType Percent = BattleBoosterType::Undefined;
};

void GiveTrophies(UserProfileEntry& user, int place) {
    auto& character = *user.Characters[user.InventorySlot->Character];
    const int trophies = TrophiesFor(place);
    character.Reputation += trophies;
    const auto& ranks = BaseDataFacade::Instance().CharacterRankDefs();
    // The rank is the number of rank definitions whose trophies he has reached. If three of them
    // ask for no more than he has, he is at rank 3. The maximum below keeps a rank that is already
    // higher.
    const auto reached = std::ranges::count_if(
        ranks, [&](const auto& rank) { return rank->Reputation <= character.Reputation; });
    character.Rank = static_cast<uint8_t>(std::max<ptrdiff_t>(reached, character.Rank));
    int& total = user.Resources[ResourceType::TotalReputation];
    total += trophies;
    // Has to be raised before ReachGoals, which compares the goals with this maximum and not with
    // the present total.
    int& most = user.Resources[ResourceType::TotalReputationMax];
    most = std::max(most, total);
    ReachGoals(user);
}

/// By a match. The rest that has begun goes on.
void Tire(UserProfileEntry& user) {
    using Game::Common::Helpers::CharacterTirednessData;
    // Takes the tiredness as it is now, with the rest up to this moment counted, and adds one
    // point for the match.
    const int id = user.InventorySlot->Character;
    auto& character = *user.Characters[id];
    const auto now = Core::PreciseDateTime::Now();
    const auto tiredness = CharacterTirednessData::At(now, id, character);
    const auto perPoint = BaseDataFacade::Instance().CharacterDefs().At(id).RestTime;
    // RestTime is when the current point will be rested away, so one span earlier is when that
    // rest began. If a point takes 15 minutes and is done at 12:10, 11:55 is stored, and the
    // minutes already rested aren't lost. Without a running rest it begins now.
    const auto restStart = tiredness.RestTime != Core::DateTime() ? tiredness.RestTime - perPoint : now;
    character.Tiredness = tiredness.Tiredness + 1;
    character.RestTimer =
        static_cast<int>((restStart - Core::DateTime::UnixEpoch).Ticks() / Core::TimeSpan::TicksPerSecond);
}

} // namespace

int LeagueOf(const UserProfileEntry& user) {
    const auto& character = user.Characters.At(user.InventorySlot->Character);
    // The calculator counts leagues from 1, the callers here from 0.
    return Game::Common::Helpers::CharLeagueLevelCalculator::GetCharLeagueLevel(character.Level,
                                                                                character.Rank) -
           1;
}

bool CanPayFor(const UserProfileEntry& user, BattleBoosterType booster) {
    using namespace Game::Common::Definitions::Enums;
    // Turns down values outside the known boosters before a resource or a price is looked up for
    // them.
    if (std::ranges::find(AllBoosterTypes, booster) == std::end(AllBoosterTypes)) return false;
    const auto has = [&](ResourceType type) {
        const auto found = user.Resources.find(type);
        return found != user.Resources.end() ? found->second : 0;
    };
    int price = 0;
    // Only boosters that aren't in stock cost something. With two of them at 10 and 15 he needs
    // 25, even if the new one takes the place of the other, because SwitchBooster charges for the
    // replaced one as well.
    const auto add = [&](BattleBoosterType kind) {
        if (has(ConvertToResourceType(kind)) < 1) price += PriceOf(kind);
    };
    add(booster);
    for (const auto active : user.ActiveBattleBoosters)
        if (active != booster) add(active);
    return price <= has(ResourceType::ZidaDurudud);
}

// Keeps at most one booster of each group in the list, by removing the old one before the new one
// is added. The balance isn't looked at here, so CanPayFor has to have agreed before.
void SwitchBooster(UserProfileEntry& user, BattleBoosterType booster, bool isOn) {
    auto& active = user.ActiveBattleBoosters;
    const auto before = std::ranges::find_if(active, [&](BattleBoosterType kind) {
        return Game::Common::Definitions::Enums::IsSameBoosterGroup(kind, booster);
    });
    if (before != active.end()) {
        int& stock = user.Resources[ConvertToResourceType(*before)];
        // Only a different booster of the group makes him pay for the old one, which then lies in
        // his stock. Switching off, or choosing the same one again, costs nothing.
        if (isOn && *before != booster && stock < 1) {
            user.Resources[ResourceType::ZidaDurudud] -= PriceOf(*before);
            stock = 1;
        }
        active.erase(before);
    }
    if (isOn) active.push_back(booster);
}

bool SwitchHiddenBoostersOff(UserProfileEntry& user) {
    auto& active = user.ActiveBattleBoosters;
    if (active.empty()) return false;
    const auto offered =
        BaseDataFacade::Instance().BattleBoosterModel().GetValidBoostersForGameMode(user.CurrentGameMode);
    // Two reasons to drop one: he has none in stock, or the mode he is in doesn't offer it. What
    // comes back is the tail of removed places, and an empty tail means that nothing has changed.
    const auto hidden = std::ranges::remove_if(active, [&](BattleBoosterType kind) {
        const auto stock = user.Resources.find(ConvertToResourceType(kind));
        return stock == user.Resources.end() || stock->second < 1 ||
               std::ranges::find(offered, kind) == offered.end();
    });
    const bool wereThere = !hidden.empty();
    active.erase(hidden.begin(), hidden.end());
    return wereThere;
}

bool IsTired(const UserProfileEntry& user) {
    using namespace Game::Common::Helpers;
    const int character = user.InventorySlot->Character;
    // Asks for the tiredness at this moment, as the stored value doesn't count the rest since
    // then.
    const auto tiredness =
        CharacterTirednessData::At(Core::PreciseDateTime::Now(), character, user.Characters.At(character));
    return tiredness.GetTirednessState() == CharacterTirednessState::CharacterTired;
}

void ReachGoals(UserProfileEntry& user) {
    if (!Core::HasFlags(user.AvailableFeatures, Game::Common::Definitions::Enums::FeatureCodes::TrophyRoad))
        return;
    // May be called again at any time: a goal that was reached before is merely looked up. As the
    // maximum counts, goals don't depend on whether the present total has fallen.
    for (const auto& goal : BaseDataFacade::Instance().TrophyRoadDataModel().Goals())
        if (goal.UnlockReputation() <= user.Resources[ResourceType::TotalReputationMax])
            user.ReachedTrGoals[goal.Id]; // he hasn't taken it
}

int TrophiesFor(int place) {
    constexpr int Trophies[] = {8, 5, 3, 2};
    // First place gives 8 and fourth 2. The fifth, and also 0 or less, give none.
    return place >= 1 && place <= std::ssize(Trophies) ? Trophies[place - 1] : 0;
}

PlayerMatchRewardDto PayMatch(UserProfileEntry& user, const PlayerBattleRawStatsDto& record, bool isRevenge,
                              std::optional<int> league) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto stock = [&](ResourceType type) -> int& { return user.Resources[type]; };
    // Before anything is paid, so that what has flowed in since the last time counts for this
    // match.
    if (user.Treasury) RefillTreasury(user, Core::PreciseDateTime::Now());
    const Boosters boosters(user);

    PlayerMatchRewardDto reward;
    // Taken before GiveTrophies, which may raise the rank and with it the league.
    reward.League = league.value_or(LeagueOf(user));
    reward.HasInsurance = boosters.Insurance.has_value();
    reward.VudovazWithoutInsurance = record.VudovazTakenAway;
    reward.MurblePercentBooster = boosters.Percent;
    reward.PlayAgainBonusPercent = isRevenge ? RevengePercent : 0;

    // Tire comes at the end of this method, so the match that is being paid doesn't count against
    // its own bonus.
    const int leaguePercent =
        IsTired(user) ? 0 : definitions.BattleRewardsDef()->BonusPercentOf(reward.League);
    int adPercent = 0;
    if (stock(ResourceType::BattleAdBonuses) > 0 && definitions.Ads()) {
        reward.IsAdBonusApplied = true;
        adPercent = definitions.Ads()->BattleReward->BonusPercent;
    }
    const auto& boosterValues = definitions.BattleBoosterModel().BonusValues();
    const auto boosterValue = boosterValues.find(boosters.Percent);
    const int boosterPercent = boosterValue != boosterValues.end() ? boosterValue->second : 0;

    // What a pass has brought on the first evening waits until his results count it.
    const bool usesMultipliers =
        Core::HasFlags(user.AvailableFeatures, Game::Common::Definitions::Enums::FeatureCodes::Boosters);
    // All bonuses are reckoned from the base and not from each other. Multipliers double the base
    // as far as they last: a base of 20 with 12 in stock brings 12 more, with 50 in stock 20 more.
    const auto collect = [&](int base, ResourceType multipliers) {
        Detailed detailed;
        detailed.BaseValue = base;
        detailed.EnemyBonus = ClassBonus(base, leaguePercent);
        detailed.FromAdBonus = Share(base, adPercent);
        detailed.FromMultipliers = usesMultipliers ? std::min(base, stock(multipliers)) : 0;
        return detailed;
    };
    // With insurance he gets the larger of what he carried off and the most he had during the
    // match.
    auto murbles = collect(reward.HasInsurance ? std::max(record.VudovazTakenAway, record.MaxVudovaz)
                                               : record.VudovazTakenAway,
                           ResourceType::MurbleMultipliers);
    // Both are for murbles alone; points know neither the revenge nor the booster.
    murbles.FromPlayAgain = Share(murbles.BaseValue, reward.PlayAgainBonusPercent);
    murbles.FromMmBooster = Share(murbles.BaseValue, boosterPercent);
    const auto points = collect(PointsForAMatch, ResourceType::BpMultipliers);

    if (!user.Treasury) user.Treasury = Core::New;
    auto& treasury = *user.Treasury;
    const auto receivedMurbles = Receive(murbles, treasury.Vudovaz),
               receivedPoints = Receive(points, treasury.Bp);
    // Only a treasury that held something can run empty. If it had 30 and pays 30, this is true;
    // if it had 0, it isn't. One of the two currencies is enough.
    const bool runsEmpty =
        (treasury.Vudovaz > 0 && receivedMurbles.ToBeSubtractedFromTreasury == treasury.Vudovaz) ||
        (treasury.Bp > 0 && receivedPoints.ToBeSubtractedFromTreasury == treasury.Bp);
    treasury.Vudovaz -= receivedMurbles.ToBeSubtractedFromTreasury;
    treasury.Bp -= receivedPoints.ToBeSubtractedFromTreasury;
    // WasEmptied stays set from the first time on, so this is reported once for a treasury.
    reward.IsFirstEmptied =
        runsEmpty && !std::exchange(treasury.WasEmptied, treasury.WasEmptied || runsEmpty);

    reward.DetailedCollected = PlayerMatchRewardDetailedVariant{.Vudovaz = murbles, .Bp = points};
    reward.DetailedReceived =
        PlayerMatchRewardDetailedVariant{.Vudovaz = receivedMurbles, .Bp = receivedPoints};
    // From here on both costs and pay follow this one variant: multipliers leave the stock by
    // exactly the amount that it names for them.
    const auto& actual = *reward.DetailedActual();
    int& adBonuses = stock(ResourceType::BattleAdBonuses);
    if (actual.Vudovaz->FromAdBonus + actual.Bp->FromAdBonus > 0) --adBonuses; // else another match pays more
    reward.AdBonusCount = adBonuses;
    // Nothing was left to insure, so he gets the booster or its price back, whichever Boosters
    // took.
    if (boosters.Insurance && treasury.Vudovaz == 0 && actual.Vudovaz->Total() == 0) // it was empty before
        stock(boosters.Insurance->first) += boosters.Insurance->second;
    stock(ResourceType::MurbleMultipliers) -= actual.Vudovaz->FromMultipliers;
    stock(ResourceType::BpMultipliers) -= actual.Bp->FromMultipliers;
    stock(ResourceType::Vudovaz) += actual.Vudovaz->Total();
    stock(ResourceType::VudovazTotal) += actual.Vudovaz->Total();
    AddBattlePoints(user, actual.Bp->Total());
    ++stock(ResourceType::BattleCount);
    OpenFeatures(user);
    if (QuestProgress::HasWon(record)) ++stock(ResourceType::BattleFirstPlaceCount);
    GiveTrophies(user, record.Place);
    Tire(user);
    user.LastFightAt = Core::PreciseDateTime::Now();
    return reward;
}

} // namespace Tools::GameService
