#pragma once

#include "Game/Common/Entities/MatchResult/PlayerBattleRawStatsDto.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"

namespace Tools::QuestProgress {

using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;
using Game::Common::Entities::Profile::UserProfileEntry;
using Game::Common::Entities::Quest::QuestClientInfo;

struct PlayedMatch {
    const PlayerBattleRawStatsDto& Record;
    int CharacterId = 0;
    bool IsInTeam = false;
};

struct Owner {
    const UserProfileEntry& User;
    int Friends = 0;
};

/// Whether anything can bring it on: a match, what he does or owns in the hub, or what the client sees done:
/// videos and channels.
bool CanAdvance(const QuestClientInfo& quest);

/// All who take the train have the last place when it doesn't arrive, which is no win.
bool HasWon(const PlayerBattleRawStatsDto& record);

/// How far a match brings a quest. What lasts for one match only has to be done in one.
int ProgressOf(const QuestClientInfo& quest, const PlayedMatch& match);

/// How much he has of what the quest asks him to own or to be. Nothing for quests that ask him to do
/// something.
std::optional<int> Reached(const QuestClientInfo& quest, const Owner& owner);

/// Whether the door to it is open, and something is left for him to do.
bool CanBegin(const QuestClientInfo& quest, const Owner& owner);

} // namespace Tools::QuestProgress
