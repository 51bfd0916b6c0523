/*
 * Joins two sources into one view of the trophy road: reputation and reached goals come from the
 * profile, the goals themselves from the definitions. Callers work with the interface, and
 * GoalsInOrder needs nothing more. The class keeps only the flattened goals; the player's progress
 * stays in the profile and is read from there.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"

namespace Game::Client::Contexts {

using Common::Definitions::Derived::TrophyRoadCityDataModel;
using Common::Definitions::Models::Stuff::RewardList;
using Common::Definitions::Models::Stuff::StuffRewardDescription;

// Carries the ids of its city and building, so that a goal can be placed without walking the
// definitions again.
struct TrophyRoadRewardData {
    int CityId = 0;
    int BuildingId = 0;
    int RewardId = 0; // that of the goal
    int Index = 0;    // in its building
    int Reputation = 0;
    // Null for a goal that has no reward.
    Core::Box<StuffRewardDescription> Reward;

    friend bool operator==(const TrophyRoadRewardData&, const TrophyRoadRewardData&) = default;
};

/// The road of goals along which the player's reputation leads. Whoever asks hears of changes.
class ITrophyRoadContext {
public:
    virtual ~ITrophyRoadContext() = default;

    virtual int CurrentReputation() const = 0;
    virtual int CurrentMaxReputation() const = 0;
    virtual const std::vector<TrophyRoadCityDataModel>& TrophyRoadCities() const = 0;
    /// By goal; true once the reward is taken.
    virtual Core::SortedMap<int, bool> TrophyRoadOrderedReachedGoals() const = 0;
    /// How many rewards wait.
    virtual int AvailableGoalsCount() const = 0;
    /// By goal.
    virtual const std::map<int, TrophyRoadRewardData>& AllRewards() const = 0;
    /// -1 for all that wait.
    virtual Core::Rx::Observable<RewardList> GetReward(int goalId) = 0;
};

/// As the player reaches them.
std::vector<TrophyRoadRewardData> GoalsInOrder(const ITrophyRoadContext& road);

class TrophyRoadContext final : public ContextBase, public ITrophyRoadContext {
    CLASS(TrophyRoadContext, ContextBase, ITrophyRoadContext)
    COMPUTED(CurrentReputation, int) {
        return _profile->GetResourceValue(UserProfile::ResourceType::TotalReputation);
    }
    COMPUTED(CurrentMaxReputation, int) {
        return _profile->GetResourceValue(UserProfile::ResourceType::TotalReputationMax);
    }
    // The order is that of the goal ids, which need not follow reputation; GoalsInOrder sorts by
    // the latter.
    COMPUTED(TrophyRoadOrderedReachedGoals, Core::SortedMap<int, bool>) {
        return _profile->TrophyRoadReachedGoals();
    }
    COMPUTED(AvailableGoalsCount, int);

public:
    const std::vector<TrophyRoadCityDataModel>& TrophyRoadCities() const override;
    // Hands out the map itself, so entries that a caller points to don't outlast another run of
    // OnInitialize, which clears it.
    const std::map<int, TrophyRoadRewardData>& AllRewards() const override { return _rewards; }
    Core::Rx::Observable<RewardList> GetReward(int goalId) override;

protected:
    // Until this has run, AllRewards is empty and AvailableGoalsCount is 0, whatever the profile
    // holds.
    void OnInitialize() override;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    // Keyed by goal id alone, so ids must be unique across all buildings and cities; a repeated
    // one would overwrite the earlier goal.
    std::map<int, TrophyRoadRewardData> _rewards;
};

} // namespace Game::Client::Contexts
