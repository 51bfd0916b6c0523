#pragma once

#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Server/Fight/GameModes/PlaceCalculator.h"
#include "Game/Server/Fight/MatchLogic/RewardDescription.h"

namespace Game::Server::Fight::GameModes {

/// What a mode decides: what deaths cost and bring, and who has which score.
class BaseGameModeLogic : public Entity, public ISingleton {
    CLASS(BaseGameModeLogic, Entity, ISingleton)
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};

public:
    GameModes::PlaceCalculator PlaceCalculator; // the match sets it

    virtual MatchLogic::RewardDescription GetRewardForKillAssist(const BattleProfile& killer,
                                                                 const BattleProfile& killed) = 0;
    /// What he leaves in a grave; -1 for no grave.
    virtual int GetDroppedVudovazOnDeath(const Actors::Player& deadPlayer) = 0;
    /// -1 for none.
    virtual int GetLootTableIdOnPlayerDeath(const Actors::Player& deadPlayer) = 0;
    virtual void UpdateScore(PlayerTeam& playerTeam) = 0;
    /// Writes the scores that the results go by.
    virtual void CalculateFinalResults() {}
};

class IGameModeLogicWithLeader {
public:
    virtual ~IGameModeLogicWithLeader() = default;
    virtual Link<Actors::Player> Leader() const = 0;
};

/// Keeps no score. Who dies drops everything.
class DefaultGameModeLogic final : public BaseGameModeLogic {
    CLASS(DefaultGameModeLogic, BaseGameModeLogic,
          Code<Protocol::EntityTypeCode::DefaultGameModeLogic, Side::Server>)
public:
    MatchLogic::RewardDescription GetRewardForKillAssist(const BattleProfile&,
                                                         const BattleProfile&) override {
        return {.RewardType = MatchLogic::RewardType::Vudovaz, .RewardValue = 0};
    }
    int GetDroppedVudovazOnDeath(const Actors::Player& deadPlayer) override;
    int GetLootTableIdOnPlayerDeath(const Actors::Player&) override { return -1; }
    void UpdateScore(PlayerTeam&) override {}
};

} // namespace Game::Server::Fight::GameModes
