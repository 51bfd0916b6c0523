/*
 * Names the ways in which a player can receive something, with 0 for undefined.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(WayOfReceiving, int, Undefined, TrophyRoad, Chest, Offer, MurblePass, Championship, DailyLoginReward,
     HighScores);

} // namespace Game::Common::Definitions::Enums
