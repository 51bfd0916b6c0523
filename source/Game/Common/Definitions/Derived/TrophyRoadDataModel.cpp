/*
 * Flattens the goals of all cities and buildings into one list, then gives each building its slice
 * of it. Both passes have to walk the definitions in the same order.
 */
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"

namespace Game::Common::Definitions::Derived {

TrophyRoadDataModel::TrophyRoadDataModel(const Models::TrophyRoad::TrophyRoadDef& def) : _def(def) {
    // The sum of all goals before the current one, across buildings and cities. Goals of 10, 20
    // and 30 get a ReachReputation of 0, 10 and 30.
    int reputation = 0;
    for (const auto& city : def.Cities.Required()) {
        for (const auto& building : city->Buildings.Required()) {
            for (const auto& goal : building->Goals.Required()) {
                _goals.push_back({.Id = goal->Id,
                                  .Reputation = goal->Reputation,
                                  .ReachReputation = reputation,
                                  .Reward = goal->Reward.Get(),
                                  .IsMain = &goal == &building->Goals.back()});
                reputation += goal->Reputation;
            }
        }
    }

    // Slices and pointers into _goals are taken only now that it is full, as growth could move its
    // elements.
    std::span<const TrophyRoadGoalDataModel> rest = _goals;
    for (const auto& city : def.Cities) {
        auto& buildings = _cities.emplace_back(TrophyRoadCityDataModel{.Id = city->Id}).Buildings;
        for (const auto& building : city->Buildings) {
            // Buildings with 2 and 3 goals get the elements 0 to 1 and 2 to 4.
            buildings.push_back({building->Id, building->Type, rest.first(building->Goals.size())});
            rest = rest.subspan(building->Goals.size());
        }
    }
    for (const auto& goal : _goals) _goalsByIds.Add(goal.Id, &goal);
}

} // namespace Game::Common::Definitions::Derived
