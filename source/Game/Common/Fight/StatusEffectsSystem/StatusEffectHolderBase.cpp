/*
 * Holds the holder's member definitions and the single explicit instantiation that matches the
 * header's extern template.
 */
#include "Game/Common/Fight/StatusEffectsSystem/StatusEffectHolderBase.h"

namespace Game::Common::Fight::StatusEffectsSystem {

MEMBERS(StatusEffectHolderBase);

} // namespace Game::Common::Fight::StatusEffectsSystem

template const Core::ClassInfo& Game::Common::Fight::StatusEffectsSystem::StatusEffectMap::ClassOf_();
