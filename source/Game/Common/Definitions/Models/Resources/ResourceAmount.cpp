/*
 * Lists the two fields of a resource amount.
 */
#include "Game/Common/Definitions/Models/Resources/ResourceAmount.h"

namespace Game::Common::Definitions::Models::Resources {

FIELDS(ResourceAmount, Type, Amount);

} // namespace Game::Common::Definitions::Models::Resources
