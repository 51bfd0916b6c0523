#pragma once

#include "Game/Common/Fight/GameModes/IGameMode.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Server/Fight/GameModes/BaseGameModeLogic.h"

namespace Game::Server::Fight {

namespace Actors {
class Player;
}

namespace MatchLogic {

/// Pays for kill assists, and tells everybody of them and of deaths.
class ActivityTracker final : public Entity, public ISingleton, public GameModes::IActivityTracker {
    CLASS(ActivityTracker, Entity, ISingleton, GameModes::IActivityTracker,
          Code<Protocol::EntityTypeCode::ActivityTracker, Side::Server>)
    PROPERTY(GameModeLogic, Singleton<GameModes::BaseGameModeLogic>) = {};
    PROPERTY(ScoreChanged, Signal<SignalParameters::ActivityRewardParameters>) = {};
    PROPERTY(PlayerDead, Signal<SignalParameters::PlayerDeadParameters>) = {};

public:
    /// Gives the reward to whom the source names; he must take part.
    RewardDescription KillAssisted(const Impacts::IKillAssistance& source, const Actors::Player& killed);
    void CreateScoreSignal(const RewardDescription& reward, SignalParameters::ActivityType activityType,
                           uint8_t netPlayerId);
    /// Without a killer where nobody gets the credit.
    void CreateDeathSignal(Link<BattleProfile> killer, Link<Entity> reason, BattleProfile& victim,
                           const RewardDescription& reward);
};

} // namespace MatchLogic
} // namespace Game::Server::Fight
