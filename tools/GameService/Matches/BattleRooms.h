#pragma once

#include "Game/Common/Entities/MatchResult/PlayerBattleRawStatsDto.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Room/RoomExtendDescriptor.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "tools/GameService/Matches/Rivals.h"

namespace Tools::GameService {

/// What the players know of their match: its game mode, its place and each other.
using BattleRoom = Game::Common::Entities::Room::RoomExtendDescriptor::PVP;
using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;

/// Those who play with a program, as others see them.
using Users = std::vector<UserProfileBattleEntry>;
UserProfileBattleEntry SeenInMatch(const Game::Common::Entities::Profile::UserProfileEntry& user);

/// The room of such a match. Users take the first places of its teams, bots the others; without teams each
/// user plays for himself, and there are no bots.
BattleRoom MakeRoom(const PackDefinitions::MatchSetup& match, const Users& users,
                    const RivalsWanted& wanted = {});
/// With so many users who are like him.
BattleRoom MakeRoom(const PackDefinitions::MatchSetup& match,
                    const Game::Common::Entities::Profile::UserProfileEntry& user, int users,
                    const RivalsWanted& wanted = {});

/// Somebody else plays where he was to.
void TakePlace(UserProfileBattleEntry& player, UserProfileBattleEntry next);

inline int CountUsers(const BattleRoom& room) {
    return static_cast<int>(
        std::ranges::count_if(room.Players, [](const auto& player) { return !IsBot(*player); }));
}

/// What it is worth to him. Teams that share the first place have drawn: nobody has won, and all are second.
/// Whoever has only watched how the others brought the train home gets nothing of it.
PlayerBattleRawStatsDto Judge(const BattleRoom& room, std::span<const PlayerBattleRawStatsDto> records,
                              PlayerBattleRawStatsDto own);

/// What all are told at the end. Nobody earns anything here.
Game::Common::Protocol::MatchResultsS2C ResultsOf(const BattleRoom& room,
                                                  std::span<const PlayerBattleRawStatsDto> records);

} // namespace Tools::GameService
