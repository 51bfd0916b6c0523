/*
 * Keeps Place in step with the trophy road: Find() picks the goal that the bar shows and works out
 * the bar's ends, and OnInitialize() follows it and stores each new result whole.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenTrophyRoadSubModel.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenTrophyRoadSubModel);

using Core::Rx::Follow;

void TitleScreenTrophyRoadSubModel::OnInitialize() {
    Follow([this] { return Find(); }, [this](Road road) { SetPlace(std::move(road)); })
        .AddTo(CompositeDisposable());
}

TitleScreenTrophyRoadSubModel::Road TitleScreenTrophyRoadSubModel::Find() const {
    const auto goals = Contexts::GoalsInOrder(*_trophyRoad);
    // The calls to goals.back() below also rely on the list not being empty.
    if (goals.empty()) return Place_;
    Road road{.Current = _trophyRoad->CurrentReputation()};
    // The best reputation counts, so a loss doesn't bring back a goal once passed: with goals at
    // 100 and 200, a best of 200 and 150 now, the road has ended.
    const int best = std::max(_trophyRoad->CurrentMaxReputation(), road.Current);
    const auto next = std::ranges::upper_bound(goals, best, {}, &Contexts::TrophyRoadRewardData::Reputation);
    road.IsEnded = next == goals.end();
    road.NextReward = road.IsEnded ? goals.back() : *next;

    auto shown = *road.NextReward;
    const auto reached = _trophyRoad->TrophyRoadOrderedReachedGoals();
    for (const auto& goal : goals) {
        const auto found = reached.find(goal.RewardId);
        if (found == reached.end() || found->second) continue;
        road.HaveNewAvailableGoals = true;
        // The loop goes on after a find, so of several waiting goals the highest is shown.
        shown = goal;
    }
    road.NextReward = shown; // what waits may lie in a city before that of the next goal
    if (!shown.Reward) Log().Error("The goal {0} has no reward", shown.RewardId);
    const bool isTaken = road.IsEnded && !road.HaveNewAvailableGoals;
    road.Reward = isTaken ? _stuff->GetData(shown.Reward.Get()) : _stuff->GetPrize(shown.Reward.Get());
    road.RequireMax = shown.Reputation;
    // The goals are in order, so the last one below the shown goal stays: for 200 out of 100, 200
    // and 300 the bar begins at 100.
    for (const auto& goal : goals)
        if (goal.Reputation < shown.Reputation) road.RequireMin = goal.Reputation;
    return road;
}

} // namespace Game::Client::UI::Models::TitleScreen
