#pragma once

#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "tools/GameService/Matches/BattleRooms.h"

/// What a match brings its user, and what it costs him.
namespace Tools::GameService {

using Game::Common::Entities::MatchResult::PlayerMatchRewardDto;
using Game::Common::Entities::Profile::UserProfileEntry;

/// In which the character plays, from 0 on.
int LeagueOf(const UserProfileEntry& user);

/// Whether he can use it in his next match, together with those that he has switched on.
bool CanPayFor(const UserProfileEntry& user, Game::Common::Definitions::Enums::BattleBoosterType booster);

/// Switches it on or off for his next match. The one whose place it takes stays his: he pays for it now if he
/// hasn't had it.
void SwitchBooster(UserProfileEntry& user, Game::Common::Definitions::Enums::BattleBoosterType booster,
                   bool isOn);

/// A lobby shows only those as switched on that he has in stock. What he was to buy for a match that never
/// ended is off again. True when there was something.
bool SwitchHiddenBoostersOff(UserProfileEntry& user);

/// He gets no bonus of his league then.
bool IsTired(const UserProfileEntry& user);

/// Trophies for a place, from 1 on.
int TrophiesFor(int place);

/// The rewards of the trophy road that his trophies have reached; none while it is closed.
void ReachGoals(UserProfileEntry& user);

/// Pays murbles, points and trophies to the user, and takes what they cost from his treasury, his stocks and
/// his boosters. The bonus is that of the match's league, which a friend may have chosen.
PlayerMatchRewardDto PayMatch(UserProfileEntry& user, const PlayerBattleRawStatsDto& record, bool isRevenge,
                              std::optional<int> league = {});

} // namespace Tools::GameService
