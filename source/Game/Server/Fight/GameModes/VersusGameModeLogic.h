#pragma once

#include "Game/Server/Fight/GameModes/PlacedGameModeLogic.h"

namespace Game::Server::Fight::GameModes {

/// What a team has delivered and what its living players carry is its score.
class VersusGameModeLogic : public PlacedGameModeLogic, public IListener {
    CLASS(VersusGameModeLogic, PlacedGameModeLogic, IListener)
public:
    void UpdateScore(PlayerTeam& playerTeam) override;
    /// Everybody delivers what he still carries.
    void CalculateFinalResults() override;
    void Rules(ListenerContext& context) override;

protected:
    /// The score of some participant's team has changed.
    virtual void OnScoreChanged() {}
};

} // namespace Game::Server::Fight::GameModes
