/*
 * Lists the one record field of the battle boosters, their bonuses.
 */
#include "Game/Common/Definitions/Models/BattleBoosters/BattleBoostersDef.h"

namespace Game::Common::Definitions::Models::BattleBoosters {

FIELDS(BattleBoostersDef, BonusValues);

} // namespace Game::Common::Definitions::Models::BattleBoosters
