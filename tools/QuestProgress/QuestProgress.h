#pragma once

#include "Game/Common/Entities/MatchResult/PlayerBattleRawStatsDto.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"

namespace Tools::QuestProgress {

using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;
using Game::Common::Entities::Quest::QuestClientInfo;

/// Whether a match can bring it on, or what the client sees done: videos and channels.
bool CanAdvance(const QuestClientInfo& quest);

/// All who take the train have the last place when it doesn't arrive, which is no win.
bool HasWon(const PlayerBattleRawStatsDto& record);

/// How far a match brings a quest. What lasts for one match only has to be done in one.
int ProgressOf(const QuestClientInfo& quest, const PlayerBattleRawStatsDto& record, int characterId);

} // namespace Tools::QuestProgress
