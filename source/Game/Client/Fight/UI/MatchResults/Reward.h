#pragma once

#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"
#include "Game/Common/Definitions/Enums/FeatureCodes.h"

/// What a match has brought, as the results count it: change by change, with what the treasury pays.
namespace Game::Client::Fight::UI::MatchResults {

using Common::Definitions::Enums::FeatureCodes;

ENUM(Resource, int, Murble, Bp);
ENUM(Source, int, Base, EnemyBonus, RevengeBonus, Ad, ResourceMultiplier, MmBonus, AdActivation);

template <class T> using PerResource = std::array<T, 2>; // by Resource

struct ResourceChangeDto {
    MatchResults::Source Source{};
    MatchResults::Resource Resource{};
    int Delta = 0;
    bool AffectsTreasury = false; // which pays as much as it has

    friend bool operator==(const ResourceChangeDto&, const ResourceChangeDto&) = default;
};
using ResourceChanges = std::vector<ResourceChangeDto>;

/// Points first; then by their source. Features that the player hasn't reached bring nothing.
ResourceChanges GetResourcesChanges(const PlayerMatchRewardDto& reward, FeatureCodes features);
/// For a video that was seen on the page.
ResourceChanges GetBattleBonusChanges(int vudovaz, int bp);

/// How much fits into a treasury.
PerResource<int> CapacitiesOf(const TreasuryEntry& treasury, bool isVipPassActive);
/// By how much a video raises one of that capacity.
int RefillOf(int capacity);

/// The treasury before the match, and what the match has made of it.
struct TreasuryResult {
    TreasuryResult() = default;
    TreasuryResult(const FinishedMatch& match, FeatureCodes features, bool isVipPassActive);

    PerResource<int> Capacities{};
    PerResource<int> PreMatchValues{};
    PerResource<bool> WasResourceEmptied{};
    bool WasEmptied = false;
    bool IsFirstEmptied = false; // in the player's life; then he gets all that he has collected
};

/// The changes up to the one with which the treasury runs empty for the first time, and those after it.
/// Otherwise all of them, and none.
std::pair<ResourceChanges, ResourceChanges> SplitAtFirstEmpty(const ResourceChanges& changes,
                                                              const TreasuryResult& treasury);

/// What the page has counted of a resource so far.
struct Counted {
    int Treasury = 0;
    int Total = 0;
};

/// One change as the page shows it: the total rises, and the treasury sinks if it pays.
struct RewardStep {
    ResourceChangeDto Change;
    Counted From, To;

    bool Empties() const { return From.Treasury > 0 && To.Treasury == 0; }
};
RewardStep Count(const ResourceChangeDto& change, Counted& counted);

} // namespace Game::Client::Fight::UI::MatchResults
