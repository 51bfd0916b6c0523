#pragma once

#include "Game/Common/Entities/MatchResult/PlayerBattleRawStatsDto.h"
#include "Game/Common/Protocol/Service/ApiMsgHighScores.h"
#include "tools/GameService/Players/Player.h"

/// Contests between all players: one runs at a time, against others who are made up.
namespace Tools::GameService {

class Connection;
class Service;

constexpr auto ContestDuration = Core::TimeSpan(2 * Core::TimeSpan::TicksPerDay);

/// Matches count until the first one from which he brings no murbles home, not even insured ones. The next
/// one begins a new streak, and counts only if he has restored the old one. It can't break when he was cut
/// off, nor in a team, also alone in it: he wouldn't see it.
void CountForContest(Contest& contest,
                     const Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto& record, int murbles,
                     bool canBreak = true);

/// A neighbour, or one of those who only compete: their ids lie below 0.
Game::Common::Entities::Social::ShortUserInfo Stranger(int64_t id);

/// What others see of somebody who plays here.
Game::Common::Entities::Social::ShortUserInfo
ShortInfoOf(const Game::Common::Entities::Profile::UserProfileEntry& user);

/// What a client hears that wants to know of contests. If the last one is over, the next begins.
void TellOfContests(Service& service, Connection& client);

Core::Poly<Game::Common::Protocol::Service::ApiMsgHighScores>
AnswerOnContests(Service& service, Player& player,
                 const Game::Common::Protocol::Service::ApiMsgHighScores& request);

} // namespace Tools::GameService
