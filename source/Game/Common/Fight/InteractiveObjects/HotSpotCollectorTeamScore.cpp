/*
 * Supplies the reflected members of the team score, whose logic stands in its header.
 */
#include "Game/Common/Fight/InteractiveObjects/HotSpotCollectorTeamScore.h"

namespace Game::Common::Fight::InteractiveObjects {

MEMBERS(HotSpotCollectorTeamScore);

} // namespace Game::Common::Fight::InteractiveObjects
