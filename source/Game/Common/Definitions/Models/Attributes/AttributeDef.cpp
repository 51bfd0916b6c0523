/*
 * Lists the fields of attributes and of their modifiers for the record machinery.
 */
#include "Game/Common/Definitions/Models/Attributes/AttributeDef.h"

namespace Game::Common::Definitions::Models::Attributes {

FIELDS(AttributeDef, Type, BaseValue, MinValue, MaxValue, ArsenalFormat);
FIELDS(AttributeModifierDef, Id, ModifierType, AttributeType, LevelValues);

} // namespace Game::Common::Definitions::Models::Attributes
