/*
 * Lays out a trophy road for reading: a flat list of goals, cities that own their buildings,
 * buildings that view a run of goals, and a lookup from id to goal. The road itself hands all of
 * this out through const accessors.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Models/TrophyRoad/TrophyRoadDef.h"

#include <span>

namespace Game::Common::Definitions::Derived {

struct TrophyRoadGoalDataModel {
    int Id = 0;
    int Reputation = 0;      // from the goal before
    // With 300 here and a Reputation of 50, UnlockReputation() gives 350.
    int ReachReputation = 0; // of all goals before
    Core::Ptr<const Models::Stuff::StuffRewardDescription> Reward;
    bool IsMain = false; // the last of its building

    /// What a player needs to have it.
    int UnlockReputation() const { return ReachReputation + Reputation; }
};

struct TrophyRoadBuildingDataModel {
    int Id = 0;
    Models::TrophyRoad::TrophyRoadBuildingTypes BuildingType =
        Models::TrophyRoad::TrophyRoadBuildingTypes::Common1;
    // Owns nothing: the vector that holds these goals must neither reallocate nor die while the
    // building is in use.
    std::span<const TrophyRoadGoalDataModel> Goals;
};

struct TrophyRoadCityDataModel {
    int Id = 0;
    std::vector<TrophyRoadBuildingDataModel> Buildings;
};

/// The road of goals that a player's reputation leads along.
class TrophyRoadDataModel {
public:
    explicit TrophyRoadDataModel(const Models::TrophyRoad::TrophyRoadDef& def);
    // The spans in a copy would still view the goals that the source's spans view, so copying is
    // barred.
    TrophyRoadDataModel(const TrophyRoadDataModel&) = delete;
    TrophyRoadDataModel& operator=(const TrophyRoadDataModel&) = delete;

    const std::vector<TrophyRoadCityDataModel>& Cities() const { return _cities; }
    const std::vector<TrophyRoadGoalDataModel>& Goals() const { return _goals; }
    const Core::Map<int, Core::Ptr<const TrophyRoadGoalDataModel>>& GoalsByIds() const { return _goalsByIds; }
    const Core::List<int>& AutoMarkReceivedGoals() const { return _def.AutoMarkReceivedGoals; }

private:
    // Kept by reference, so the def must outlive this object; AutoMarkReceivedGoals() reads it on
    // each call.
    const Models::TrophyRoad::TrophyRoadDef& _def;
    std::vector<TrophyRoadGoalDataModel> _goals;
    std::vector<TrophyRoadCityDataModel> _cities;
    Core::Map<int, Core::Ptr<const TrophyRoadGoalDataModel>> _goalsByIds;
};

} // namespace Game::Common::Definitions::Derived
