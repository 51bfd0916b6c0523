/*
 * Puts together the room of a match and judges its outcome. MakeRoom seats the users first, fills
 * the remaining places with rivals and gives everyone a number and a team; the fight, the messages
 * and the results all rely on these. After the match, Judge corrects a player's raw record for
 * draws and for idle passengers, and ResultsOf turns all records into the message for the clients.
 * The functions keep no state between calls.
 */
#include "tools/GameService/Matches/BattleRooms.h"

#include "Game/Common/Helpers/BattleWinLogic.h"
#include "tools/GameService/Matches/Battle.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Players/Player.h"

#include <numeric>

namespace Tools::GameService {

using namespace Game::Common::Entities::MatchResult;
using Game::Common::Definitions::Enums::GameModeCode;

namespace {

// Both parts are created, though empty, so that the message carries rewards of nothing instead of
// lacking them.
PlayerMatchRewardDetailedVariant Nothing() {
    return {.Vudovaz = Core::New, .Bp = Core::New};
}

} // namespace

// Replaces the boosters that the conversion yields by those active now, so that the entry shows
// what the user takes into this match.
UserProfileBattleEntry SeenInMatch(const Game::Common::Entities::Profile::UserProfileEntry& user) {
    auto seen = user.ToBattleProfile();
    seen.Boosters = Core::New;
    for (const auto booster : user.ActiveBattleBoosters) seen.Boosters.Insert(booster);
    return seen;
}

BattleRoom MakeRoom(const PackDefinitions::MatchSetup& match,
                    const Game::Common::Entities::Profile::UserProfileEntry& user, int users,
                    const RivalsWanted& wanted) {
    Users all(static_cast<size_t>(users), SeenInMatch(user));
    // Players are told apart by their identifiers, so the copies are numbered on from the user's
    // own: 700 becomes 700, 701 and 702 for three users.
    for (size_t i = 0; i < all.size(); ++i) all[i].Id += static_cast<int64_t>(i);
    return MakeRoom(match, all, wanted);
}

BattleRoom MakeRoom(const PackDefinitions::MatchSetup& match, const Users& users,
                    const RivalsWanted& wanted) {
    BattleRoom room;
    room.BattleTickDuration = Battle::TickDuration;
    room.Descriptor = Core::New;
    room.Descriptor->GameModeIdent = match.GameMode;
    room.Descriptor->LocationId = match.LocationId;
    room.Config = match.Config;
    room.Players = Core::New;
    // The sizes of all teams together: two teams of 2 make 4 places, and no teams make 0.
    const auto places = static_cast<size_t>(std::accumulate(match.Teams.begin(), match.Teams.end(), 0));
    auto players = users;
    // The comparison also protects the subtraction, which is unsigned: with more users than places
    // it would wrap around to a huge number of rivals.
    if (places > users.size())
        std::ranges::move(FindRivals(match, places - users.size(), wanted, users),
                          std::back_inserter(players));
    // Seats the next player in line. The number of those already seated serves as his index, and
    // plus one as his net number, so both have to be read before he is added.
    const auto add = [&](int team) {
        // There may be fewer players than places; the places left over then stay empty.
        if (room.Players.size() == players.size()) return;
        auto& player = players[room.Players.size()];
        player.NetPlayerId = static_cast<uint8_t>(room.Players.size() + 1);
        player.TeamId = static_cast<uint8_t>(team);
        room.Players.push_back(std::move(player));
    };
    // Teams are numbered from 1. With two teams of 2 and one user, the user and the first rival
    // form team 1, the other rivals team 2. Players beyond the places get a team by their
    // position, so three users without teams are in teams 1, 2 and 3.
    for (size_t team = 0; team < match.Teams.size(); ++team)
        for (int place = 0; place < match.Teams[team]; ++place) add(static_cast<int>(team) + 1);
    while (room.Players.size() < players.size()) add(static_cast<int>(room.Players.size()) + 1);
    return room;
}

// Number and team belong to the place and not to the person, so they outlast the change; all else
// comes from the newcomer.
void TakePlace(UserProfileBattleEntry& player, UserProfileBattleEntry next) {
    next.NetPlayerId = player.NetPlayerId;
    next.TeamId = player.TeamId;
    player = std::move(next);
}

// Works on a copy of one record and compares it with the raw records of all, so the outcome
// doesn't depend on who is judged first.
PlayerBattleRawStatsDto Judge(const BattleRoom& room, std::span<const PlayerBattleRawStatsDto> records,
                              PlayerBattleRawStatsDto own) {
    constexpr int LastPlace = 4;
    // Somebody who isn't in the room counts as team 0, which MakeRoom gives to nobody.
    const auto teamOf = [&](const PlayerBattleRawStatsDto& record) {
        const auto player =
            std::ranges::find(room.Players, record.ProfileId, [](const auto& entry) { return entry->Id; });
        return player != room.Players.end() ? (*player)->TeamId : 0;
    };
    const bool isFirst = own.Place == 1;
    // Where the second place wins too, sharing the first is no draw. Sharing it within one team
    // isn't either, hence the comparison of teams below.
    const bool hasOneWinner = !Game::Common::Helpers::BattleWinLogic::IsWinPlace(2, own.GameMode);
    const bool isDrawn = isFirst && hasOneWinner && std::ranges::any_of(records, [&](const auto& other) {
                             return other.Place == 1 && teamOf(other) != teamOf(own);
                         });
    if (isDrawn) own.Place = 2;
    // Any single contribution is enough: murbles delivered, a zombie killed, damage done or a
    // murble picked up.
    const bool hasHelped = own.VudovazPutIntoCollector + own.ZombiesKilled + own.DamageToZombies > 0 ||
                           own.CollectedResources.Contains(ArenaResourceType::Vudovaz);
    if (own.GameMode == GameModeCode::CoopTrain && !hasHelped) {
        own.Place = LastPlace;
        own.VudovazTakenAway = 0;
    }
    return own;
}

Game::Common::Protocol::MatchResultsS2C ResultsOf(const BattleRoom& room,
                                                  std::span<const PlayerBattleRawStatsDto> records) {
    Game::Common::Protocol::MatchResultsS2C message;
    message.Results = Core::New;
    for (const auto& raw : records) {
        const auto record = Judge(room, records, raw);
        const auto player =
            std::ranges::find(room.Players, record.ProfileId, [](const auto& entry) { return entry->Id; });
        // A record without a player in the room has no profile to show, and is left out of the
        // message.
        if (player == room.Players.end()) continue;
        const auto& profile = **player;
        const int trophies = TrophiesFor(record.Place);
        // The place shown is the raw one, while the trophies follow the judged one: when two teams
        // draw at place 1, both see place 1 but get the trophies of place 2.
        message.Results.push_back(PlayerMatchResultDto{.ProfileId = record.ProfileId,
                                                       .IsEmbeddedBot = record.IsEmbeddedBot,
                                                       .Place = raw.Place,
                                                       .TransferredVudovaz = record.VudovazTakenAway,
                                                       .ZombiesKilled = record.ZombiesKilled,
                                                       .KillAssists = record.KillAssists,
                                                       .Reputation = profile.Character->Reputation + trophies,
                                                       .ReputationDiff = trophies,
                                                       .Score = record.Score,
                                                       .Rank = profile.Character->Rank,
                                                       .MaxVudovaz = record.MaxVudovaz,
                                                       .Badges = profile.Badges,
                                                       .NameStyleId = profile.NameStyleId});
    }
    message.Reward = PlayerMatchRewardDto{.DetailedReceived = Nothing(), .DetailedCollected = Nothing()};
    return message;
}

} // namespace Tools::GameService
