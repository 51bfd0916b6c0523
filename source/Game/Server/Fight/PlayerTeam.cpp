/*
 * Enters a player in a team once: his profile is pointed at the team and the list gains a link to
 * him, while a repeated call changes nothing.
 */
#include "Game/Server/Fight/PlayerTeam.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight {

MEMBERS(PlayerTeam);
MEMBERS(PlayerScores);

void PlayerTeam::AddPlayer(Actors::Player& player) {
    if (std::ranges::find(_players, Link<Actors::Player>(player)) != _players.end()) return;
    player.Profile()->SetTeam(*this);
    _players.push_back(player);
}

} // namespace Game::Server::Fight
