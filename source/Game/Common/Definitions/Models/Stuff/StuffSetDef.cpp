/*
 * Names the fields of a stuff set for the record system.
 */
#include "Game/Common/Definitions/Models/Stuff/StuffSetDef.h"

namespace Game::Common::Definitions::Models::Stuff {

FIELDS(StuffSetDef, Id, Stuffs);

} // namespace Game::Common::Definitions::Models::Stuff
