/*
 * Messages that keep the client's quests in step with the server. QuestGetAllC2S fetches the whole
 * list, and QuestUpdatedS2C later brings single quests without a request. Rewards arrive either in
 * the reply to QuestFinishC2S or unasked in QuestRewardsS2C.
 */
#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"
#include "Game/Common/Entities/Quest/UserQuestDto.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Common::Protocol {

using Definitions::Models::Stuff::RewardList;
using Entities::Quest::SpecialQuestType;
using Entities::Quest::UserQuestDto;

struct QuestGetAllC2S : RpcRequestPlayerMessage<struct QuestGetAllS2C> {
    VARIANT(QuestGetAllC2S, RpcPlayerMessage, Type::QuestGetAllC2S);
};

struct QuestGetAllS2C : RpcPlayerMessage {
    VARIANT(QuestGetAllS2C, RpcPlayerMessage, Type::QuestGetAllS2C);

    Core::List<UserQuestDto> UserQuests;
};

// Holds one quest, so it has to be merged into the list from QuestGetAllS2C and must not replace
// it.
struct QuestUpdatedS2C : PlayerMessage {
    VARIANT(QuestUpdatedS2C, PlayerMessage, Type::QuestUpdatedS2C);

    UserQuestDto UserQuest;
};

struct QuestRewardsS2C : PlayerMessage {
    VARIANT(QuestRewardsS2C, PlayerMessage, Type::QuestRewardsS2C);

    RewardList Rewards;
};

struct QuestFinishC2S : RpcRequestPlayerMessage<struct QuestFinishS2C> {
    VARIANT(QuestFinishC2S, RpcPlayerMessage, Type::QuestFinishC2S);

    int QuestId = 0;
};

// There is no status, so a refusal can't be told from a quest without rewards.
struct QuestFinishS2C : RpcPlayerMessage {
    VARIANT(QuestFinishS2C, RpcPlayerMessage, Type::QuestFinishS2C);

    RewardList Rewards;
};

/// The player did what only the client can see. Nobody replies.
struct QuestTriggerSpecialC2S : RpcPlayerMessage {
    VARIANT(QuestTriggerSpecialC2S, RpcPlayerMessage, Type::QuestTriggerSpecialC2S);

    SpecialQuestType QuestType = SpecialQuestType::None;
    int ObjectIdEx = 0;
    int Value = 0;
    // Starts at 1, so a trigger that sets no count stands for one event.
    int Count = 1;
};

} // namespace Game::Common::Protocol
