#pragma once

#include "Game/Server/Fight/GameModes/PlacedGameModeLogic.h"

namespace Game::Server::Fight::GameModes {

/// What a team has delivered and what its living players carry is its score.
class VersusGameModeLogic : public PlacedGameModeLogic {
    CLASS(VersusGameModeLogic, PlacedGameModeLogic)
public:
    void UpdateScore(PlayerTeam& playerTeam) override;
    /// Everybody delivers what he still carries.
    void CalculateFinalResults() override;
};

} // namespace Game::Server::Fight::GameModes
