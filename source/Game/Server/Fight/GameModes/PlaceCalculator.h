#pragma once

#include "Game/Common/Fight/ActiveNode/Domain.h"
#include "Game/Server/Fight/BattleProfile.h"

namespace Game::Server::Fight::GameModes {

/// How a mode ranks its participants while it runs.
enum class Ranking {
    TotalVudovaz, // carried and delivered
    TeamScore,
    AlwaysFirst,
    SingleTeam, // always 1
};

/// Tells a participant's place, counted from 0, by which the tables of a mode's configuration go. It ranks
/// those who are there when it is first asked.
class PlaceCalculator {
public:
    explicit PlaceCalculator(GameModes::Ranking ranking = GameModes::Ranking::TotalVudovaz)
        : _ranking(ranking) {}

    /// -1 for somebody who isn't ranked.
    int CalculatePlace(const BattleProfile& profile);
    /// By murbles; empty without players.
    Link<Actors::Player> GetLeader(const Domain& domain);

private:
    const std::vector<Link<Actors::Player>>& AllPlayers(const Domain& domain);
    const std::vector<Link<PlayerTeam>>& Teams(const Domain& domain);

    GameModes::Ranking _ranking;
    std::vector<Link<Actors::Player>> _players;
    std::vector<Link<PlayerTeam>> _teams;
};

/// The entry of a place in such a table, or what counts beyond it.
template <class List, class T> T AtPlace(const List& list, int place, T beyond) {
    return place >= 0 && place < std::ssize(list) ? static_cast<T>(list[static_cast<size_t>(place)]) : beyond;
}

} // namespace Game::Server::Fight::GameModes
