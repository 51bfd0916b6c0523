/*
 * Declares a timed match and the logic that goes with it. The mode owns the course of the match:
 * it compares scores with the target and moves through the final timers. The logic owns what is
 * shown of it, namely the leader and how far the final timers have come, and learns of each step
 * by watching the mode's index. Both read the same config.
 */
#pragma once

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/GameModes/TimedGameMode.h"
#include "Game/Server/Fight/GameModes/VersusGameModeLogic.h"

namespace Game::Server::Fight::GameModes {

using Definitions::Models::GameModes::BattleForMurbleConfig;

/// Everybody collects for his team. Once a team has enough, the last timers run: each death of the leader
/// starts the next one.
class BattleForVudovazGameMode final : public TimedGameMode {
    CLASS(BattleForVudovazGameMode, TimedGameMode,
          Code<Protocol::EntityTypeCode::BattleForVudovazGameMode, Side::Server>)
public:
    BattleForVudovazGameMode();
    void Rules(ListenerContext& context) override;

protected:
    // Also refreshes the scores, so the target is compared with current numbers.
    void Check() override;

private:
    // The match must have been set up with this config type, as the result is dereferenced
    // unchecked.
    const BattleForMurbleConfig& Def() const {
        return *MatchStaticParameters()->GetConfig<BattleForMurbleConfig>();
    }
    // Called when a player's PreDeath signal fires, for any player; it sorts out by itself whether
    // he leads.
    void CheckLeaderDeath(const Actors::Player& player);
    // Serves both the first timer and the following ones, counting on from the current index. Past
    // the last one it does nothing.
    void StartNextFinalTimer();
};

class BattleForVudovazGameModeLogic final : public VersusGameModeLogic, public IGameModeLogicWithLeader {
    CLASS(BattleForVudovazGameModeLogic, VersusGameModeLogic, IGameModeLogicWithLeader,
          Code<Protocol::EntityTypeCode::BattleForVudovazGameModeLogic, Side::Server>)
    PROPERTY(Leader, Link<Actors::Player>) = {}; // only while the last timers run
    // Goes up with the first final timer and opens the way for leader updates on score changes.
    PROPERTY(IsFinalTimerStarted, bool) = false;
    // With a single final timer it goes up together with IsFinalTimerStarted.
    PROPERTY(IsLastFinalTimerStarted, bool) = false;

public:
    void Rules(ListenerContext& context) override;

protected:
    // Leaders can change between two final timers, too, so scores are followed here.
    void OnScoreChanged() override;

private:
    const BattleForMurbleConfig& Def() const {
        return *MatchStaticParameters()->GetConfig<BattleForMurbleConfig>();
    }
    void OnFinalTimer(int index);
    void UpdateLeader();
};

} // namespace Game::Server::Fight::GameModes
