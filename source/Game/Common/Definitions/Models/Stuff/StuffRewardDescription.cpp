/*
 * Names the two fields of a reward for the record system.
 */
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Common::Definitions::Models::Stuff {

FIELDS(StuffRewardDescription, StuffId, Amount);

} // namespace Game::Common::Definitions::Models::Stuff
