/*
 * Gives the field lists of the signal records. Each list names all fields of its struct, in the
 * order of declaration.
 */
#include "Game/Common/Fight/SignalParameters/SignalParameters.h"

namespace Game::Common::Fight::SignalParameters {

FIELDS(ActivityRewardParameters, NetPlayerId, ActivityType, RewardType, RewardValue);
FIELDS(ApplyPerkParameters, PerkManagerId, Position);
FIELDS(PerksCooldownChangedParameters, PerkCooldownMs, ResetCooldown);
FIELDS(TutorialBoolBoolParameters, Item1, Item2);
FIELDS(WeaponUsedParameters, IsClient, NetId, WeaponId);

} // namespace Game::Common::Fight::SignalParameters
