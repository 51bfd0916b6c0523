/*
 * Turns the reward of a match into a list of changes, works out what the match did to the
 * treasury, and counts the changes one at a time. GetResourcesChanges makes the list,
 * SplitAtFirstEmpty cuts it where a treasury ran dry, and Count moves a running sum on by one
 * change. Arrays per resource are indexed by Resource, so Murble stands before Bp in them.
 */
#include "Game/Client/Fight/UI/MatchResults/Reward.h"

#include "Core/Logging/LogManager.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Helpers/TreasuryVolume.h"

#include <cmath>

namespace Game::Client::Fight::UI::MatchResults {

using Detailed = Common::Entities::MatchResult::PlayerMatchRewardDetailedDto;

namespace {

struct Amount {
    MatchResults::Source Source;
    int Detailed::*Value;
    FeatureCodes Needs; // without it the source pays nothing
};
// The order of the rows is the order of the changes within a resource. AdActivation has no row,
// since GetBattleBonusChanges makes its changes.
constexpr Amount Amounts[] = {
    {Source::Base, &Detailed::BaseValue, FeatureCodes::None},
    {Source::EnemyBonus, &Detailed::EnemyBonus, FeatureCodes::None},
    {Source::RevengeBonus, &Detailed::FromPlayAgain, FeatureCodes::None},
    {Source::Ad, &Detailed::FromAdBonus, FeatureCodes::AdBattleBonus},
    {Source::ResourceMultiplier, &Detailed::FromMultipliers, FeatureCodes::Boosters},
    {Source::MmBonus, &Detailed::FromMmBooster, FeatureCodes::Champs},
};

// Relies on the order of Source: what stands before MmBonus is paid by the treasury, except a
// RevengeBonus in Bp. A new source has to be placed accordingly.
bool IsPaidByTreasury(Source source, Resource resource) {
    return source < Source::MmBonus && !(source == Source::RevengeBonus && resource == Resource::Bp);
}

void Add(ResourceChanges& changes, Resource resource, const Detailed& received, const Detailed& collected,
         bool isFirstEmptied, FeatureCodes features) {
    for (const auto& [source, value, needed] : Amounts) {
        if (!Core::HasFlags(features, needed)) continue;
        // With 100 collected and 60 received, 40 are missing. When the treasury is emptied for the
        // first time, a base value gives two changes, 40 past the treasury and 60 from it;
        // otherwise only the 60.
        const int got = received.*value, missing = collected.*value - got;
        // Only logged: the received value still goes into the list below.
        if (missing < 0)
            Core::LogManager::GetLogger("MatchResults")
                ->Error("Bad match results; received value {0} is more than collected value {1} for "
                        "resource {2}",
                        got, collected.*value, resource);
        if (isFirstEmptied && missing > 0) changes.push_back({source, resource, missing, false});
        if (got > 0) changes.push_back({source, resource, got, IsPaidByTreasury(source, resource)});
    }
}

} // namespace

ResourceChanges GetResourcesChanges(const PlayerMatchRewardDto& reward, FeatureCodes features) {
    const auto &received = *reward.DetailedReceived, &collected = *reward.DetailedCollected;
    ResourceChanges changes;
    if (Core::HasFlags(features, FeatureCodes::MurblePass))
        Add(changes, Resource::Bp, *received.Bp, *collected.Bp, reward.IsFirstEmptied, features);
    Add(changes, Resource::Murble, *received.Vudovaz, *collected.Vudovaz, reward.IsFirstEmptied, features);
    return changes;
}

// Neither change touches the treasury, so Count adds them in full.
ResourceChanges GetBattleBonusChanges(int vudovaz, int bp) {
    ResourceChanges changes;
    if (bp > 0) changes.push_back({Source::AdActivation, Resource::Bp, bp, false});
    if (vudovaz > 0) changes.push_back({Source::AdActivation, Resource::Murble, vudovaz, false});
    return changes;
}

PerResource<int> CapacitiesOf(const TreasuryEntry& treasury, bool isVipPassActive) {
    const auto definition = Common::Definitions::BaseDataFacade::Instance().TreasuryDef();
    // Without a definition both capacities are 0, and so is a refill counted from them.
    if (!definition) return {};
    const auto volume = Common::Helpers::TreasuryVolume::Of(treasury, *definition, isVipPassActive);
    return {volume.VudovazCapacity, volume.BpCapacity};
}

// Half of the capacity. In the default rounding mode a half goes to the even neighbour: 5 gives 2,
// and 7 gives 4.
int RefillOf(int capacity) {
    return static_cast<int>(std::nearbyint(0.5f * static_cast<float>(capacity)));
}

TreasuryResult::TreasuryResult(const FinishedMatch& match, FeatureCodes features, bool isVipPassActive)
    : Capacities(CapacitiesOf(match.Treasury, isVipPassActive))
    , IsFirstEmptied(match.Reward.IsFirstEmptied) {
    const auto& paid = *match.Reward.DetailedReceived;
    const PerResource<int> now = {match.Treasury.Vudovaz, match.Treasury.Bp};
    const PerResource<int> taken = {paid.Vudovaz->ToBeSubtractedFromTreasury,
                                    paid.Bp->ToBeSubtractedFromTreasury};
    // Without MurblePass Bp can't count as emptied, just as it has no changes in the list.
    const PerResource<bool> counts = {true, Core::HasFlags(features, FeatureCodes::MurblePass)};
    for (size_t i = 0; i < now.size(); ++i) {
        // Counted back from the end: 0 left and 60 taken make 60 before, so the match emptied it.
        // With 0 left and 0 taken it was empty already, which doesn't count.
        PreMatchValues[i] = now[i] + taken[i];
        WasResourceEmptied[i] = PreMatchValues[i] > 0 && now[i] < 1 && counts[i];
        WasEmptied |= WasResourceEmptied[i];
    }
}

std::pair<ResourceChanges, ResourceChanges> SplitAtFirstEmpty(const ResourceChanges& changes,
                                                              const TreasuryResult& treasury) {
    // The changes go back in the order in which they came; sorting is only for the split.
    if (!treasury.IsFirstEmptied || !treasury.WasEmptied) return {changes, {}};
    auto sorted = changes;
    // False sorts before true, so within a source the paid change comes first: the 60 from the
    // treasury, then the 40 past it. The cut can thus fall between them.
    std::ranges::stable_sort(
        sorted, {}, [](const auto& change) { return std::pair(change.Source, !change.AffectsTreasury); });

    // The last change that each empty treasury has paid; of these the earliest source, then the smallest.
    PerResource<std::optional<size_t>> last;
    for (size_t i = 0; i < sorted.size(); ++i) {
        const auto resource = static_cast<size_t>(sorted[i].Resource);
        if (sorted[i].AffectsTreasury && treasury.WasResourceEmptied[resource]) last[resource] = i;
    }
    std::optional<size_t> at;
    // If the last paid change of Murble is from Ad and that of Bp from Base, the cut comes after
    // the one from Base.
    const auto rank = [&](size_t i) { return std::pair(sorted[i].Source, sorted[i].Delta); };
    for (const auto& candidate : last)
        if (candidate && (!at || rank(*candidate) < rank(*at))) at = candidate;
    if (!at) return {sorted, {}};
    // One past the chosen change, which therefore ends the first part.
    const auto middle = sorted.begin() + static_cast<ptrdiff_t>(*at) + 1;
    return {{sorted.begin(), middle}, {middle, sorted.end()}};
}

// With 50 in the treasury, a paid change of 60 leaves 0 there and adds 50 to the total. The step
// keeps the Delta of 60; what was really added is To.Total less From.Total. The caller's sum moves
// on, so each resource needs its own.
RewardStep Count(const ResourceChangeDto& change, Counted& counted) {
    const auto from = counted;
    const int paid = change.AffectsTreasury ? std::min(counted.Treasury, change.Delta) : change.Delta;
    if (change.AffectsTreasury) counted.Treasury -= paid;
    counted.Total += paid;
    return {change, from, counted};
}

} // namespace Game::Client::Fight::UI::MatchResults
