/*
 * Names the eighteen sections of the complete definitions for their record; a section added to the
 * struct belongs here too.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionsDto, Version, Common, Customization, Battle, BattleObject, Attribute, CutScenesDef,
       LocationDefs, MapAnimationSettings, Chest, TrophyRoad, BattlePass, Quest, StuffSet, GoodDefs,
       SpecialOffer, UserNameParts, Tutorial);

} // namespace Game::Common::Definitions::Models::Dto
