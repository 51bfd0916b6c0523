/*
 * Names the four fields of the attribute section, so that its record knows them.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionAttributeDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionAttributeDto, Attributes, AttributeModifiers, AttributeValueTextRepresentationDef,
       AttributeBoosterDefs);

} // namespace Game::Common::Definitions::Models::Dto
