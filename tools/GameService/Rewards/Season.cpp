/*
 * Moves a player along the battle pass and hands out what waits for him there. EnterSeason sets
 * LastBpSeasonId, and by that id AddBattlePoints and BuyTiers find the season for which points
 * count. Points open entries in BpTiers and, beyond the last tier, raise the counts in
 * BpFinalRewards; TakeSeasonReward takes from both. LeaveOldSeasons skips the season of
 * LastBpSeasonId, so EnterSeason has to come first.
 */
#include "tools/GameService/Rewards/Season.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Helpers/SeasonPlace.h"

namespace Tools::GameService {

using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Definitions::Models::BattlePass::BattlePassSeasonDef;
using Game::Common::Helpers::SeasonPlace;

namespace {

// Stays 0 until he has passed the last tier. With 250 points beyond it and 100 required it gives
// 2, as the division drops the rest; the check of Required keeps it from dividing by zero.
int FinalRewardsFor(const BattlePassSeasonDef& season, int points) {
    const auto place = SeasonPlace::Of(season, points);
    return place.Tier == std::ssize(season.Tiers) && place.Required > 0 ? place.Points / place.Required : 0;
}

/// Of final rewards that he took before they cost him their points.
void SpendPoints(UserProfileEntry& user, const BattlePassSeasonDef& season) {
    int& total = user.Resources[ResourceType::BattlePointsSeasonTotal];
    const auto waiting = user.BpFinalRewards.Get(season.Id);
    // The total shows how many he has earned, and those that no longer wait must have been taken.
    // If it holds 3 and 1 still waits, he pays for 2 now. TakeSeasonReward lowers count and total
    // together, so what is taken there doesn't come up here again.
    const int taken = FinalRewardsFor(season, total) - (waiting ? *waiting : 0);
    if (taken > 0) total -= taken * season.FinalTier->BattlePoints;
}

/// Nothing waits there any more: only the pass of the season that he saw last is still sold.
void CloseOldPasses(UserProfileEntry& user) {
    const auto& seasons = BaseDataFacade::Instance().BattlePassDataModel().SeasonsByTierIds();
    // Marked as received, the paid reward can't be taken even if he gets that pass later. The
    // season he saw last isn't below the limit, so its tiers stay open, as do those of seasons
    // whose pass he has.
    for (auto& [tierId, state] : user.BpTiers)
        if (const int season = seasons.Get(tierId)->Id;
            season < user.LastShownBpSeasonId && !HasPassOf(user, season))
            state->IsPaidRewardReceived = true;
}

} // namespace

bool HasPassOf(const UserProfileEntry& user, int season) {
    return std::ranges::find(user.BpPremiums, season) != user.BpPremiums.end();
}

int EnterSeason(Player& player) {
    auto& user = player.Profile;
    const auto season = BaseDataFacade::Instance().BattlePassDataModel().GetCurrentSeason();
    // Between seasons he stays where he was, and points go on counting for that one.
    if (!season) return user.LastBpSeasonId;
    if (season->Id == user.LastBpSeasonId) {
        SpendPoints(user, *season);
        return season->Id;
    }
    // This has to be put away before the lines below write the new season's numbers over the same
    // fields.
    player.OtherSeasons[user.LastBpSeasonId] = SeasonProgress{
        .Points = user.Resources[ResourceType::BattlePointsSeasonTotal], .TiersBought = user.BpTiersBought};
    const auto known = player.OtherSeasons.Get(season->Id);
    const auto progress = known ? *known : SeasonProgress();
    // AddBattlePoints looks the season up by this id, so it must be set before the call at the
    // end.
    user.LastBpSeasonId = season->Id;
    // Nothing has ended for a newcomer, and a later season is news again when it really comes.
    if (user.BpTiers.empty() || user.LastShownBpSeasonId > season->Id) user.LastShownBpSeasonId = season->Id;
    // Both counters start from the same number: what he had in that season before, or 0 if he was
    // never there.
    for (const auto type : {ResourceType::BattlePoints, ResourceType::BattlePointsSeasonTotal})
        user.Resources[type] = progress.Points;
    user.BpTiersBought = progress.TiersBought;
    CloseOldPasses(user);
    AddBattlePoints(user, 0); // the first tier may cost nothing
    return season->Id;
}

// Goes through what he has opened and lets TakeSeasonReward decide, so a paid reward without its
// pass stays behind and one already taken isn't given twice. Taking changes flags and counts but
// removes no entry, which keeps the loops over both maps valid.
RewardList LeaveOldSeasons(UserProfileEntry& user) {
    RewardList rewards = Core::New;
    const auto take = [&](int id, BattlePassRewardType type) {
        const auto taken = TakeSeasonReward(user, id, type);
        for (const auto& reward : taken) rewards.push_back(reward);
        return !taken.empty();
    };
    const auto& seasons = BaseDataFacade::Instance().BattlePassDataModel().SeasonsByTierIds();
    for (const auto& [tierId, state] : user.BpTiers) {
        if (seasons.Get(tierId)->Id == user.LastBpSeasonId) continue;
        take(tierId, BattlePassRewardType::FreeReward);
        take(tierId, BattlePassRewardType::PaidReward);
    }
    // One call takes one final reward, so this repeats until the count is down to 0 and nothing
    // comes back.
    for (const auto& [season, count] : user.BpFinalRewards)
        while (season != user.LastBpSeasonId && take(season, BattlePassRewardType::FinalReward)) {
        }
    // CloseOldPasses measures by this id when the next season begins: from then on the pass of the
    // present one is the oldest that can still bring him something.
    user.LastShownBpSeasonId = user.LastBpSeasonId;
    return rewards;
}

// Works out what the new total reaches and compares it with the old one. Without a known season
// the points are still counted, but they open nothing.
void AddBattlePoints(UserProfileEntry& user, int points) {
    const auto& seasons = BaseDataFacade::Instance().BattlePassDataModel().BattlePass().Seasons;
    const auto season = seasons.Get(user.LastBpSeasonId);
    user.Resources[ResourceType::BattlePoints] += points;
    int& total = user.Resources[ResourceType::BattlePointsSeasonTotal];
    if (season) {
        const int reached = SeasonPlace::Of(*season, total + points).Tier;
        // Goes from the first tier each time, so one that was missed is made up for. Only an empty
        // entry gets a new state; otherwise rewards already received could be taken again.
        for (int i = 0; i < reached; ++i) {
            auto& tier = user.BpTiers[season->Tiers[static_cast<size_t>(i)]->Id];
            if (!tier) tier = Core::New;
        }
        // Only the difference is added: from 1 final reward to 3, the count grows by 2. That needs
        // the old total, which is why it is raised last.
        const int earned = FinalRewardsFor(*season, total + points) - FinalRewardsFor(*season, total);
        if (earned > 0) user.BpFinalRewards[season->Id] += earned;
    }
    total += points;
}

void BuyTiers(UserProfileEntry& user, int count) {
    const auto season =
        BaseDataFacade::Instance().BattlePassDataModel().BattlePass().Seasons.Get(user.LastBpSeasonId);
    // The place is looked up anew in each round, for the next tier may cost something else. With
    // 30 points in a tier that takes 100, he gets 100 and stands with 30 in the one after it.
    for (int i = 0; season && i < count; ++i)
        AddBattlePoints(
            user, SeasonPlace::Of(*season, user.Resources[ResourceType::BattlePointsSeasonTotal]).Required);
    user.BpTiersBought += count;
}

RewardList TakeSeasonReward(UserProfileEntry& user, int tierId, BattlePassRewardType type) {
    const auto& seasons = BaseDataFacade::Instance().BattlePassDataModel();
    RewardList rewards = Core::New;
    if (type == BattlePassRewardType::FinalReward) {
        const auto season = seasons.BattlePass().Seasons.Get(tierId);
        const auto count = user.BpFinalRewards.find(tierId);
        if (!season || !season->FinalTier || count == user.BpFinalRewards.end() || count->second < 1)
            return rewards;
        --count->second;
        // In another season the total no longer belongs to the reward; taking points off then
        // would cost him progress in the present one.
        if (tierId == user.LastBpSeasonId) // the way to the next one begins anew
            user.Resources[ResourceType::BattlePointsSeasonTotal] -= season->FinalTier->BattlePoints;
        rewards.push_back(season->FinalTier->Reward);
        return rewards;
    }
    const auto tier = seasons.AllSeasonsTiers().Get(tierId);
    const auto state = user.BpTiers.find(tierId);
    if (!tier || state == user.BpTiers.end()) return rewards;
    const bool isFree = type == BattlePassRewardType::FreeReward;
    const auto& reward = isFree ? tier->FreeReward : tier->PaidReward;
    bool& isTaken = isFree ? state->second->IsFreeRewardReceived : state->second->IsPaidRewardReceived;
    const int season = seasons.SeasonsByTierIds().Get(tierId)->Id;
    // The exchange comes last on purpose: a missing reward or pass ends the check before the flag
    // is set, so he can still take the paid reward once he has the pass. A second call finds the
    // flag set and gives nothing.
    if (!reward || (!isFree && !HasPassOf(user, season)) || std::exchange(isTaken, true)) return rewards;
    rewards.push_back(reward);
    return rewards;
}

} // namespace Tools::GameService
