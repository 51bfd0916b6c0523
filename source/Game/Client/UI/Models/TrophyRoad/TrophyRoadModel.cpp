/*
 * Runs the trophy road and its map of cities. A change of the active city rebuilds the rounds, one
 * for each building with one reward for each goal; rewards that are reached but not taken are then
 * claimed, or else a round is proposed. IsInteractionBlocked() is the shared switch: while a claim
 * is under way, no second claim starts and no other round can be selected. Round and reward models
 * point back to the road and into the context's data, so Build() sets those pointers before it
 * calls Initialize().
 */
#include "Game/Client/UI/Models/TrophyRoad/TrophyRoadModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::UI::Models::TrophyRoad {

MEMBERS(TrophyRoadRewardModel);
MEMBERS(TrophyRoadRoundModel);
MEMBERS(TrophyRoadCityModel);
MEMBERS(TrophyRoadGlobalMapModel);
MEMBERS(TrophyRoadModel);

bool TrophyRoadRewardModel::IsPassed() const {
    return Road->CurrentMaxReputation() >= RequireReputation();
}

bool TrophyRoadRewardModel::IsReceived() const {
    // What the road hasn't counted to yet is still to come.
    return Road->IsReceived(Goal->Id) && !(Road->Counted() && *Road->Counted() < RequireReputation());
}

bool TrophyRoadRewardModel::IsNext() const {
    // For a goal that runs from 100 to 200 this holds from 100 to 199.
    return !IsPassed() && Road->CurrentMaxReputation() >= Goal->ReachReputation;
}

bool TrophyRoadRoundModel::IsStarted() const {
    return Road->CurrentMaxReputation() >= RoundOpenReputation();
}

bool TrophyRoadRoundModel::IsFinished() const {
    // This goes by the current reputation, while IsStarted() goes by the maximum, so the two can
    // part after a loss.
    return Road->CurrentReputation() >= RoundFinishReputation();
}

int TrophyRoadRoundModel::ReceivedRewardsCount() const {
    return static_cast<int>(
        std::ranges::count_if(Rewards.Items(), [](const auto& reward) { return reward->IsReceived(); }));
}

void TrophyRoadRoundModel::OnSelected() {
    // Index has to match the round's position in the road's list, as Build() sets it; the list
    // yields the shared reference that Select() needs.
    Road->Select(Road->Rounds.Items()[static_cast<size_t>(Index)]);
}

// ---- The map

int TrophyRoadCityModel::Count(bool isTakenOnly) const {
    const auto reached = _trophyRoad->TrophyRoadOrderedReachedGoals();
    int count = 0;
    for (const auto& building : City->Buildings)
        for (const auto& goal : building.Goals) {
            const auto found = reached.find(goal.Id);
            // The flag in the map tells whether the reward was taken. With 10 goals, 4 reached and
            // 3 of those taken, the counts are 10 and 3.
            count += !isTakenOnly || (found != reached.end() && found->second);
        }
    return count;
}

int TrophyRoadCityModel::TotalRewards() const {
    return Count(false);
}

int TrophyRoadCityModel::ReceivedRewards() const {
    return Count(true);
}

int TrophyRoadCityModel::ActiveBuildingIndex() const {
    const auto reached = _trophyRoad->TrophyRoadOrderedReachedGoals();
    const auto isReached = [&](const auto& goal) { return reached.find(goal.Id) != reached.end(); };
    const auto active = std::ranges::find_if(City->Buildings, [&](const auto& building) {
        return !std::ranges::all_of(building.Goals, isReached);
    });
    // When each building is done the search ends past the last one, and the minimum brings it
    // back: 5 of 5 gives index 4. A city without buildings gives -1, so callers that use the index
    // test for that first.
    return static_cast<int>(std::min(active - City->Buildings.begin(), std::ssize(City->Buildings) - 1));
}

bool TrophyRoadCityModel::IsReached() const {
    return !City->Buildings.empty() &&
           _trophyRoad->CurrentMaxReputation() >= City->Buildings.front().Goals.front().ReachReputation;
}

int TrophyRoadCityModel::CurrentRep() const {
    // The value stops at the city's last goal: a city that ends at 500 shows 500 for a reputation
    // of 800.
    return City->Buildings.empty() ? 0
                                   : std::min(_trophyRoad->CurrentReputation(),
                                              City->Buildings.back().Goals.back().UnlockReputation());
}

int TrophyRoadCityModel::ActiveBuildingStartRep() const {
    if (City->Buildings.empty()) return 0;
    return City->Buildings[static_cast<size_t>(ActiveBuildingIndex())].Goals.front().ReachReputation;
}

int TrophyRoadCityModel::ActiveBuildingFinishRep() const {
    if (City->Buildings.empty()) return 0;
    return City->Buildings[static_cast<size_t>(ActiveBuildingIndex())].Goals.back().UnlockReputation();
}

void TrophyRoadGlobalMapModel::OnInitialize() {
    const auto& cities = _trophyRoad->TrophyRoadCities();
    Cities.AddRange(cities, [&, next = size_t(1)](TrophyRoadCityModel& model,
                                                  const TrophyRoadCityDataModel& city) mutable {
        // The model points into the context's list, so that list must outlive the map and stay in
        // place.
        model.City = &city;
        // next runs one ahead of the city being set up; the last city has none after it and gets
        // false.
        model.IsNextCityEmpty = next < cities.size() && cities[next].Buildings.empty();
        ++next;
        model.OnCitySelected.Add([this](int id) {
            // The choice is stored before the map is disposed of.
            SetSelectedCity(id);
            SafeDispose();
        });
        model.Initialize();
    });
}

int TrophyRoadGlobalMapModel::OpenedCities() const {
    // Counts the cities that are completed, not those merely reached.
    return static_cast<int>(
        std::ranges::count_if(Cities.Items(), [](const auto& city) { return city->IsCompleted(); }));
}

// ---- The road

void TrophyRoadModel::OnInitialize() {
    Core::Rx::Follow([this] { return ActiveCityId(); },
                     [this](int cityId) {
                         // A negative id stands for no city, and the rounds stay as they are.
                         if (cityId >= 0) Build(cityId);
                     })
        .AddTo(CompositeDisposable());
    // While the block is on, an empty list is reported, so lifting it makes the waiting goals
    // appear as a change and Claim() looks at them again.
    Core::Rx::Follow([this] { return IsInteractionBlocked() ? Goals() : Waiting(); },
                     [this](const Goals& goals) { Claim(goals); })
        .AddTo(CompositeDisposable());
}

void TrophyRoadModel::OnDispose() {
    SetOpenedRound(nullptr);
    Rounds.Clear();
    // A claim cut short by disposal can't be relied on to lift the block itself.
    SetIsInteractionBlocked(false);
}

int TrophyRoadModel::Shown(int reputation) const {
    const auto& rounds = Rounds.Items();
    // A running count replaces the reputation, and the last round's finish caps either: with an
    // end at 700, 800 gives 700, and a count of 650 gives 650.
    return std::min(Counted().value_or(reputation),
                    rounds.empty() ? reputation : rounds.back()->RoundFinishReputation());
}

bool TrophyRoadModel::IsReceived(int goalId) const {
    const auto reached = _trophyRoad->TrophyRoadOrderedReachedGoals();
    const auto found = reached.find(goalId);
    return found != reached.end() && found->second;
}

void TrophyRoadModel::Build(int cityId) {
    std::vector<Core::Ptr<const TrophyRoadCityDataModel>> cities;
    for (const auto& city : _trophyRoad->TrophyRoadCities())
        if (!city.Buildings.empty()) cities.push_back(&city);
    // The fallback to the last city below needs at least one entry.
    if (cities.empty()) return Log().Error("There is no trophy road");
    auto city = std::ranges::find(cities, cityId, [](const auto& one) { return one->Id; });
    if (city == cities.end()) {
        Log().Error("Can't find city with id: {0}", cityId);
        city = cities.end() - 1;
    }
    SetOpenedRound(nullptr);
    Rounds.Clear();
    // Goals claimed before the rebuild may be claimed again if they still wait.
    _claimed.clear();
    const auto shown = [this](const TrophyRoadGoalDataModel& goal) {
        return IsReceived(goal.Id) ? _stuff->GetData(goal.Reward) : _stuff->GetPrize(goal.Reward);
    };
    Rounds.AddRange((*city)->Buildings, [&, index = 0](TrophyRoadRoundModel& round,
                                                       const TrophyRoadBuildingDataModel& building) mutable {
        round.Road = this;
        round.Building = &building;
        round.Index = index++;
        // The last goal gives the building its main reward, so a building must have at least one
        // goal.
        round.SetMainReward(shown(building.Goals.back()));
        round.Rewards.AddRange(building.Goals, [&, place = 0](TrophyRoadRewardModel& reward,
                                                              const TrophyRoadGoalDataModel& goal) mutable {
            reward.Road = this;
            reward.Round = &round;
            reward.Index = place++;
            reward.Goal = &goal;
            reward.SetReward(shown(goal));
            reward.Initialize();
        });
        round.Initialize();
    });
    // If something waits, the claim goes first, and a round is proposed here only when nothing
    // does.
    if (Waiting().empty()) ProposeRound();
}

TrophyRoadModel::Goals TrophyRoadModel::Waiting() const {
    const auto reached = _trophyRoad->TrophyRoadOrderedReachedGoals();
    Goals waiting;
    for (const auto& round : Rounds.Items())
        for (const auto& reward : round->Rewards.Items()) {
            const auto found = reached.find(reward->Goal->Id);
            // A goal in the map with a false flag is reached but not taken; one that isn't in the
            // map hasn't been reached.
            if (found != reached.end() && !found->second) waiting.push_back(reward);
        }
    return waiting;
}

void TrophyRoadModel::Claim(const Goals& goals) {
    const auto isKnown = [this](const auto& reward) { return _claimed.contains(reward->Goal->Id); };
    // An empty list ends here too. After a failed claim the block is lifted and the same goals
    // turn up again; having been noted in _claimed, they aren't sent in an endless loop.
    if (std::ranges::all_of(goals, isKnown)) return;
    for (const auto& reward : goals) _claimed.insert(reward->Goal->Id);
    SetIsInteractionBlocked(true);
    // A single goal is asked for by its id; with several, say 3, one request with -1 goes out.
    _trophyRoad->GetReward(goals.size() == 1 ? goals.front()->Goal->Id : -1)
        .Subscribe(
            [this, goals](const RewardList& rewards) {
                // The block is lifted before the event, because Select() turns listeners away
                // while it is on.
                SetIsInteractionBlocked(false);
                // The furthest of the claimed goals stands for the whole gain.
                OnNewRewardsReceive.Invoke(Gain{goals.back(), rewards});
                for (const auto& reward : goals)
                    Publish(Analytics::GameViewEventTrophyRoadLevelRedeemed{
                        .TrophyIndex = reward->Index,
                        .TrophyId = reward->Goal->Id,
                        .StuffId = reward->Reward() ? reward->Reward()->StuffId : 0,
                        .Amount = reward->Reward() ? reward->Reward()->Amount : 0});
            },
            [this](std::exception_ptr error) {
                Log().Error("Can't send get rewards msg", error);
                SetIsInteractionBlocked(false);
                // This must follow the lifting of the block, or Select() would refuse the round.
                if (!OpenedRound()) ProposeRound();
            })
        .AddTo(CompositeDisposable());
}

void TrophyRoadModel::ProposeRound() {
    const auto& rounds = Rounds.Items();
    const auto next = std::ranges::find_if(rounds, [](const auto& round) { return !round->IsFinished(); });
    // With every round finished the last one is proposed. The list can't be empty here, as Build()
    // takes only cities with buildings.
    Select(next != rounds.end() ? *next : rounds.back());
}

void TrophyRoadModel::Select(const Core::Ref<TrophyRoadRoundModel>& round) {
    // Choosing the open round again is no mistake, so it returns before the warning about the
    // block.
    if (round == OpenedRound()) return;
    if (IsInteractionBlocked())
        return Log().Warn("Interaction with TrophyRoad blocked, but new round was tried to select");
    OnNewRoundOpened.Invoke(round);
}

} // namespace Game::Client::UI::Models::TrophyRoad
