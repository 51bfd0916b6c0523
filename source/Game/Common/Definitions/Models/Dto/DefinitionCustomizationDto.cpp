/*
 * Names the sixteen fields of the customization section for its record; a member renamed in the
 * struct must be renamed here as well.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionCustomizationDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionCustomizationDto, CharacterUpgradeDefs, ItemUpgradeLevelsDefs, CharacterPowerDefs,
       CharacterRankDefs, AvatarDefs, NameStyleDefs, PedestalDefs, GraveDefs, CustomizationCollectionDefs,
       CharacterDefs, WeaponDefs, PerkDefs, CharacterSkinDefs, WeaponSkinDefs, PerkSkinDefs, TrailSkinDefs);

} // namespace Game::Common::Definitions::Models::Dto
