/*
 * Names the fields of the quest record and of the weekly rolling counts for FIELDS, in the order
 * of their declarations.
 */
#include "Game/Common/Entities/Quest/QuestClientInfo.h"

namespace Game::Common::Entities::Quest {

FIELDS(QuestClientInfo, Id, Type, IsPaid, IsVip, Amount, RewardStuffId, RewardStuffCount, ClientTextId,
       ClientIconId, Order, Relations, SpecialType, Section, ClientEventQuestType);
FIELDS(QuestRollingInfo, DailyCount, DailyVipCount, SeasonCountFree, SeasonCountPaid, SeasonCountVip);

} // namespace Game::Common::Entities::Quest
