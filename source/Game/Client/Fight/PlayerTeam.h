/*
 * Holds a team's id and score on the client. CollectorGameModeLogic reads the score through a
 * participant's profile to keep the best one.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/GameModes/IGameMode.h"

namespace Game::Client::Fight {

using namespace Common::Fight;

class PlayerTeam final : public Entity, public Common::Fight::GameModes::IPlayerTeam {
    CLASS(PlayerTeam, Entity, Common::Fight::GameModes::IPlayerTeam,
          Code<Protocol::EntityTypeCode::PlayerTeam, Side::Client>)
    PROPERTY(Id, uint8_t) = 0;
    PROPERTY(Score, int) = 0;
};

} // namespace Game::Client::Fight
