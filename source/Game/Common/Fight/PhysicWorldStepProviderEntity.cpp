/*
 * Supplies the MEMBERS line that belongs to the entity's CLASS declaration.
 */
#include "Game/Common/Fight/PhysicWorldStepProviderEntity.h"

namespace Game::Common::Fight {

MEMBERS(PhysicWorldStepProviderEntity);

} // namespace Game::Common::Fight
