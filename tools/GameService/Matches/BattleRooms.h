#pragma once

#include "Game/Common/Entities/MatchResult/PlayerBattleRawStatsDto.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Room/RoomExtendDescriptor.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "tools/PackDefinitions/ReadDefinitions.h"

namespace Tools::GameService {

/// What the players know of their match: its game mode, its place and each other.
using BattleRoom = Game::Common::Entities::Room::RoomExtendDescriptor::PVP;
using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;
using Game::Common::Entities::Profile::UserProfileBattleEntry;

/// Those who play with a program, as others see them.
using Users = std::vector<UserProfileBattleEntry>;
UserProfileBattleEntry SeenInMatch(const Game::Common::Entities::Profile::UserProfileEntry& user);

/// The room of such a match. Users take the first places of its teams, bots the others; without teams each
/// user plays for himself, and there are no bots.
BattleRoom MakeRoom(const PackDefinitions::MatchSetup& match, const Users& users);
/// With so many users who are like him.
BattleRoom MakeRoom(const PackDefinitions::MatchSetup& match,
                    const Game::Common::Entities::Profile::UserProfileEntry& user, int users);

/// Plays the characters of the definitions in turn, as they are when they are new.
UserProfileBattleEntry MakeBot(int number);
/// The ids of users count from 1 on, those of who is made up and lives here from this one.
constexpr int64_t FirstNeighbour = 1000;
/// Neighbours play like bots, too.
inline bool IsBot(const UserProfileBattleEntry& player) {
    return player.Id < 0 || player.Id >= FirstNeighbour;
}

/// What a place is worth. Teams that share the first one have drawn: nobody has won, and all are second.
int PaidPlace(const BattleRoom& room, std::span<const PlayerBattleRawStatsDto> records,
              const PlayerBattleRawStatsDto& own);

/// What all are told at the end. Nobody earns anything here.
Game::Common::Protocol::MatchResultsS2C ResultsOf(const BattleRoom& room,
                                                  std::span<const PlayerBattleRawStatsDto> records);

} // namespace Tools::GameService
