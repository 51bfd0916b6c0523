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

/// The room of such a match. Users take the first places of its teams, bots the others; without teams each
/// user plays for himself, and there are no bots. All users are called like the player.
BattleRoom MakeRoom(const PackDefinitions::MatchSetup& match,
                    const Game::Common::Entities::Profile::UserProfileEntry& user, int users);

/// Plays the characters of the definitions in turn, as they are when they are new.
UserProfileBattleEntry MakeBot(int number);
inline bool IsBot(const UserProfileBattleEntry& player) {
    return player.Id < 0;
}

/// All who sign in are one account, but each must find himself wherever he looks, and only once. So to a user
/// he is himself the first one, who is called like the second for that. Applied again it gives the id back.
/// Those who live here play in place of bots, below 0.
constexpr int64_t SeenBy(int64_t user, int64_t id) {
    return id <= -1000 ? -id : id == user ? 1 : id == 1 ? user : id;
}
std::string NameOfUser(const Core::Text& name, int64_t id);
/// With the names by which the player at that place, from 1, knows the others.
BattleRoom SeenBy(uint8_t number, BattleRoom room);

/// What a place is worth. Teams that share the first one have drawn: nobody has won, and all are second.
int PaidPlace(const BattleRoom& room, std::span<const PlayerBattleRawStatsDto> records,
              const PlayerBattleRawStatsDto& own);

/// What he is told at the end. Nobody earns anything here.
Game::Common::Protocol::MatchResultsS2C ResultsFor(uint8_t number, const BattleRoom& room,
                                                   std::span<const PlayerBattleRawStatsDto> records);

} // namespace Tools::GameService
