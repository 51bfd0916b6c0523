/*
 * Names the fields of the road, its cities, buildings and goals for the record system.
 */
#include "Game/Common/Definitions/Models/TrophyRoad/TrophyRoadDef.h"

namespace Game::Common::Definitions::Models::TrophyRoad {

FIELDS(TrophyRoadGoal, Id, Reputation, Reward);
FIELDS(TrophyRoadBuilding, Id, Type, Goals);
FIELDS(TrophyRoadCity, Id, Buildings);
FIELDS(TrophyRoadDef, Cities, AutoMarkReceivedGoals);

} // namespace Game::Common::Definitions::Models::TrophyRoad
