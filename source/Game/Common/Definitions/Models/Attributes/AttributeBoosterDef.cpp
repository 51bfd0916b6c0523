/*
 * Lists the fields of AttributeBoosterDef for the record machinery.
 */
#include "Game/Common/Definitions/Models/Attributes/AttributeBoosterDef.h"

namespace Game::Common::Definitions::Models::Attributes {

FIELDS(AttributeBoosterDef, Id, AttributeModifiers);

} // namespace Game::Common::Definitions::Models::Attributes
