#pragma once

#include "Game/Common/Entities/MatchResult/PlayerBattleRawStatsDto.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"
#include "tools/GameService/Service.h"

/// The player's quests, as the service keeps them. Who is there hears of each change.
namespace Tools::GameService {

using Game::Common::Entities::Quest::QuestDescription;

/// Not before he has asked for them.
inline bool HasQuests(const Player& player) {
    return player.QuestsRenewed != Core::DateTime();
}

/// On their days new quests come in place of the old ones; none before their door is open.
void RenewQuests(Service& service, Player& player);

/// What he has done in a match brings him further.
void AdvanceQuests(Service& service, Player& player,
                   const Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto& record);

/// What he owns may be what one of them asks for; or it lets him begin another one.
void LookAtQuests(Service& service, Player& player);

/// He has done that once, in the hub.
void CountDeed(Service& service, Player& player, QuestDescription deed);

/// What is done pays at once, unless he takes it himself; without the pass for it, once he gets that.
void PayDoneQuests(Player& player);

/// For videos: one more for today, and the quest that is to see one. False when there is none.
bool AddDailyQuest(Service& service, Player& player);
bool CompleteVideoQuest(Service& service, Player& player);

void AddQuestAnswers(Service& service);

} // namespace Tools::GameService
