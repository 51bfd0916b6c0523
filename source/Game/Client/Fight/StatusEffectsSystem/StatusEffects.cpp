/*
 * Defines the members of the holder, the common base and each concrete effect. EffectOf has no
 * CLASS line and so no entry here; a new effect needs one beside its own CLASS.
 */
#include "Game/Client/Fight/StatusEffectsSystem/StatusEffects.h"

namespace Game::Client::Fight::StatusEffectsSystem {

MEMBERS(StatusEffectHolder);
MEMBERS(BaseStatusEffect);

namespace StatusEffects {

MEMBERS(BaitStatusEffect);
MEMBERS(BlurStatusEffect);
MEMBERS(BoostStatusEffect);
MEMBERS(FlagOwnerEffect);
MEMBERS(FreezeStatusEffect);
MEMBERS(InkStatusEffect);
MEMBERS(MarkStatusEffect);
MEMBERS(NetTrapStatusEffect);
MEMBERS(ShieldAfterTeleportStatusEffect);
MEMBERS(ShieldStatusEffect);
MEMBERS(SleepStatusEffect);
MEMBERS(StunStatusEffect);
MEMBERS(VigourStatusEffect);
MEMBERS(WallStatusEffect);
MEMBERS(WeaknessesStatusEffect);
MEMBERS(FlamethrowerBurningStatusEffect);

} // namespace StatusEffects

} // namespace Game::Client::Fight::StatusEffectsSystem
