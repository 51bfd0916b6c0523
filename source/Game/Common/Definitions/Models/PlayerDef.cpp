/*
 * Lists the fields of the settings for movement, aiming and skeletons that characters share.
 */
#include "Game/Common/Definitions/Models/PlayerDef.h"

namespace Game::Common::Definitions::Models {

FIELDS(PlayerDef, BackwardsSpeed, WalkReferenceSpeed, SlotNames, PlayerSpawnDelayMs, ShowConusAlpha,
       ShowConusTime, ExcludedSkeletonSlotsForUi, FrozenAnimationNames);

} // namespace Game::Common::Definitions::Models
