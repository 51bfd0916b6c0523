/*
 * Holds a team's id, score and members as an entity that the game modes know by an interface.
 * Players join through one method, which also sets the team in their profile, and the list is
 * handed out read-only.
 */
#pragma once

#include "Game/Common/Fight/GameModes/IGameMode.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight {

namespace Actors {
class Player;
}

class PlayerTeam final : public Entity, public GameModes::IPlayerTeam {
    CLASS(PlayerTeam, Entity, GameModes::IPlayerTeam,
          Code<Protocol::EntityTypeCode::PlayerTeam, Side::Server>)
    PROPERTY(Id, uint8_t) = 0;
    PROPERTY(Score, int) = 0; // the mode's logic writes it

public:
    void AddPlayer(Actors::Player& player);
    const std::vector<Link<Actors::Player>>& Players() const { return _players; }

private:
    // In the order of joining, without duplicates.
    std::vector<Link<Actors::Player>> _players;
};

} // namespace Game::Server::Fight
