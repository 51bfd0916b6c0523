/*
 * Holds the default rule for deaths: the player drops exactly what he carries, which for empty
 * pockets is 0 and not the -1 that means no grave.
 */
#include "Game/Server/Fight/GameModes/BaseGameModeLogic.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::GameModes {

MEMBERS(BaseGameModeLogic);
MEMBERS(DefaultGameModeLogic);

int DefaultGameModeLogic::GetDroppedVudovazOnDeath(const Actors::Player& deadPlayer) {
    return deadPlayer.Vudovaz();
}

} // namespace Game::Server::Fight::GameModes
