/*
 * Lists the fields of the quest messages; QuestGetAllC2S has none besides the ids of its bases.
 */
#include "Game/Common/Protocol/QuestMessages.h"

namespace Game::Common::Protocol {

FIELDS(QuestGetAllC2S);
FIELDS(QuestGetAllS2C, UserQuests);
FIELDS(QuestUpdatedS2C, UserQuest);
FIELDS(QuestRewardsS2C, Rewards);
FIELDS(QuestFinishC2S, QuestId);
FIELDS(QuestFinishS2C, Rewards);
FIELDS(QuestTriggerSpecialC2S, QuestType, ObjectIdEx, Value, Count);

} // namespace Game::Common::Protocol
