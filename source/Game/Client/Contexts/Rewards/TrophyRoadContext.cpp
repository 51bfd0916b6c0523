/*
 * Flattens the cities, buildings and goals of the definitions into one map by goal id, and sets it
 * against the goals that the profile counts as reached. OnInitialize fills the map, and counting
 * and listing rely on it. Claims go to the server and come back as a list of rewards.
 */
#include "Game/Client/Contexts/Rewards/TrophyRoadContext.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

namespace Game::Client::Contexts {

MEMBERS(TrophyRoadContext);

std::vector<TrophyRoadRewardData> GoalsInOrder(const ITrophyRoadContext& road) {
    std::vector<TrophyRoadRewardData> goals;
    for (const auto& [id, goal] : road.AllRewards()) goals.push_back(goal);
    // The goals arrive by id, and the stable sort keeps that order among goals with equal
    // reputation.
    std::ranges::stable_sort(goals, {}, &TrophyRoadRewardData::Reputation);
    return goals;
}

void TrophyRoadContext::OnInitialize() {
    _rewards.clear();
    for (const auto& city : TrophyRoadCities())
        for (const auto& building : city.Buildings) {
            // Starts anew for each building, so the first goal of a second building has index 0
            // again.
            int index = 0;
            for (const auto& goal : building.Goals)
                _rewards[goal.Id] = {city.Id,
                                     building.Id,
                                     goal.Id,
                                     index++,
                                     goal.UnlockReputation(),
                                     goal.Reward ? Core::Box(*goal.Reward) : nullptr};
        }
}

const std::vector<TrophyRoadCityDataModel>& TrophyRoadContext::TrophyRoadCities() const {
    return Common::Definitions::BaseDataFacade::Instance().TrophyRoadDataModel().Cities();
}

int TrophyRoadContext::AvailableGoalsCount() const {
    const auto& goals = _profile->TrophyRoadReachedGoals();
    // The value is true once a reward is taken, and ids without a goal in the definitions don't
    // count. With 1: false, 2: true and 9: false reached, but no goal 9 defined, the count is 1.
    return static_cast<int>(std::ranges::count_if(
        goals, [this](const auto& goal) { return !goal.second && _rewards.contains(goal.first); }));
}

Core::Rx::Observable<RewardList> TrophyRoadContext::GetReward(int goalId) {
    Common::Protocol::GetTrophyRoadRewardC2S request;
    request.GoalId = goalId;
    return Ask(request, [](const auto& reply) {
        // Any status but Ok ends in a failure, so that a refusal can't pass for an empty list of
        // rewards.
        if (reply->Status != Common::Protocol::StatusCode::Ok)
            Core::Fail(Core::ErrorKind::Plain, "Fail to get TR reward");
        return reply->Rewards;
    });
}

} // namespace Game::Client::Contexts
