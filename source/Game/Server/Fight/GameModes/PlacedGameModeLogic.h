#pragma once

#include "Game/Server/Fight/GameModes/BaseGameModeLogic.h"

namespace Game::Server::Fight::GameModes {

/// What a death costs and brings stands in the mode's configuration, by the place of the victim.
class PlacedGameModeLogic : public BaseGameModeLogic {
    CLASS(PlacedGameModeLogic, BaseGameModeLogic)
public:
    MatchLogic::RewardDescription GetRewardForKillAssist(const BattleProfile& killer,
                                                         const BattleProfile& killed) override;
    int GetDroppedVudovazOnDeath(const Actors::Player& deadPlayer) override;
    int GetLootTableIdOnPlayerDeath(const Actors::Player& deadPlayer) override;
    /// What his team has scored, everybody has delivered.
    void CalculateFinalResults() override;
};

} // namespace Game::Server::Fight::GameModes
