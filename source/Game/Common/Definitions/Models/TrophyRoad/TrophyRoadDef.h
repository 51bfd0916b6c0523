/*
 * Models the road as nested lists: the road holds cities, a city holds buildings, and a building
 * holds goals, each with a reputation step and a reward.
 */
#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Common::Definitions::Models::TrophyRoad {

ENUM(TrophyRoadBuildingTypes, int16_t, Common1, Common2, Common3, Common4, ShopCustomization, VudovazShop,
     Gym1, Gym2, JewelryShop, Bunker1, Bunker2, Bank1, Bank2, SpecialDislike);

struct TrophyRoadGoal {
    RECORD(TrophyRoadGoal);
    int Id = 0;
    // A step and not a total: goals with 10, 20 and 30 in a row are reached at 10, 30 and 60.
    int Reputation = 0; // from the goal before
    Core::Box<Stuff::StuffRewardDescription> Reward;
};

struct TrophyRoadBuilding {
    RECORD(TrophyRoadBuilding);
    int Id = 0;
    TrophyRoadBuildingTypes Type = TrophyRoadBuildingTypes::Common1;
    Core::List<Core::Box<TrophyRoadGoal>> Goals;
};

struct TrophyRoadCity {
    RECORD(TrophyRoadCity);
    int Id = 0;
    Core::List<Core::Box<TrophyRoadBuilding>> Buildings;
};

struct TrophyRoadDef {
    RECORD(TrophyRoadDef);
    Core::List<Core::Box<TrophyRoadCity>> Cities; // in the order of the road
    Core::List<int> AutoMarkReceivedGoals = Core::New;
};

} // namespace Game::Common::Definitions::Models::TrophyRoad
