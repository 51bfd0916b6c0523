/*
 * Ranks players by carried plus delivered murbles, or teams by score, and answers with the number
 * of those ahead. The lists of players and teams are collected from the domain when first needed
 * and then kept, while the figures are read anew for each question, so places can shift during a
 * match though the ranked participants stay the same.
 */
#include "Game/Server/Fight/GameModes/PlaceCalculator.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::GameModes {

namespace {

bool IsPlayerAhead(Link<Actors::Player> a, Link<Actors::Player> b) {
    const auto rank = [](const Actors::Player& player) {
        const auto& profile = *player.Profile();
        // 5 carried and 10 delivered rank like 15 carried and none delivered; such a tie goes to
        // the higher NetId, which keeps places distinct.
        return std::pair(player.Vudovaz() + profile.Results()->TransferredVudovaz(), profile.NetId());
    };
    return rank(*a) > rank(*b);
}

bool IsTeamAhead(Link<PlayerTeam> a, Link<PlayerTeam> b) {
    // A tie goes to the lower Id, the other way round than among players.
    return a->Score() != b->Score() ? a->Score() > b->Score() : a->Id() < b->Id();
}

template <class T, class IsMine, class IsAhead>
int PlaceIn(const std::vector<Link<T>>& all, IsMine isMine, IsAhead isAhead) {
    const auto mine = std::ranges::find_if(all, isMine);
    if (mine == all.end()) return -1;
    // With scores of 30, 20 and 10, the team with 20 has one ahead and gets 1. Nobody is ahead of
    // himself, so the first gets 0.
    return static_cast<int>(std::ranges::count_if(all, [&](Link<T> other) { return isAhead(other, *mine); }));
}

} // namespace

const std::vector<Link<Actors::Player>>& PlaceCalculator::AllPlayers(const Domain& domain) {
    // An empty list is filled again at the next call, so asking before there are players doesn't
    // fix an empty ranking.
    if (_players.empty())
        for (const auto player : domain.All<Actors::Player>()) _players.push_back(player);
    return _players;
}

const std::vector<Link<PlayerTeam>>& PlaceCalculator::Teams(const Domain& domain) {
    if (_teams.empty())
        for (const auto team : domain.All<PlayerTeam>()) _teams.push_back(team);
    return _teams;
}

int PlaceCalculator::CalculatePlace(const BattleProfile& profile) {
    const auto& domain = profile.Node.RavuVeva->Domain;
    switch (_ranking) {
    case Ranking::AlwaysFirst: return 0;
    case Ranking::SingleTeam: return 1;
    case Ranking::TeamScore:
        return PlaceIn(
            Teams(domain), [&](Link<PlayerTeam> team) { return team == profile.Team(); }, IsTeamAhead);
    case Ranking::TotalVudovaz:
        return PlaceIn(
            AllPlayers(domain),
            [&](Link<Actors::Player> player) { return player->Profile().Get() == &profile; }, IsPlayerAhead);
    }
    return -1;
}

Link<Actors::Player> PlaceCalculator::GetLeader(const Domain& domain) {
    const auto& players = AllPlayers(domain);
    // IsPlayerAhead takes the part of less-than, so the minimum is the player with nobody ahead.
    return players.empty() ? nullptr : *std::ranges::min_element(players, IsPlayerAhead);
}

} // namespace Game::Server::Fight::GameModes
