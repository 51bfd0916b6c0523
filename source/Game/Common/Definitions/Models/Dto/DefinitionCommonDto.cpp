/*
 * Names the eleven fields of the common section for its record, in the order of their declaration.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionCommonDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionCommonDto, LicenceDefs, VipPassDef, CurrencyDef, BadgesDef, DailyLoginRewardDef, Ads,
       StorageDef, TreasuryDef, BattleBoostersDef, BattleRewardsDef, FriendGiftsDef);

} // namespace Game::Common::Definitions::Models::Dto
