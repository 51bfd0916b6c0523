/*
 * Declares the flag match as a pair: a mode driven by the start, begin and check calls, and a
 * logic that holds the flag's owner and what he bears. The mode reads and changes the owner
 * through the logic, which also presents him as the leader.
 */
#pragma once

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/GameModes/TimedGameMode.h"
#include "Game/Server/Fight/GameModes/VersusGameModeLogic.h"

namespace Game::Server::Fight::GameModes {

using Definitions::Models::GameModes::FlagCaptureConfig;

/// Whoever holds the flag earns murbles, the faster the longer the match lasts. When he dies it lies there.
class FlagCaptureGameMode final : public TimedGameMode {
    CLASS(FlagCaptureGameMode, TimedGameMode,
          Code<Protocol::EntityTypeCode::FlagCaptureGameMode, Side::Server>)
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    FlagCaptureGameMode();
    void OnStart() override;
    void Rules(ListenerContext& context) override;

protected:
    void OnBegin() override;
    void Check() override;

private:
    void UpdateSpeedStage();
    void CountFlagScore();
};

class FlagCaptureGameModeLogic final : public VersusGameModeLogic, public IGameModeLogicWithLeader {
    CLASS(FlagCaptureGameModeLogic, VersusGameModeLogic, IGameModeLogicWithLeader,
          Code<Protocol::EntityTypeCode::FlagCaptureGameModeLogic, Side::Server>)
    PROPERTY(FlagOwner, Link<Actors::Player>) = {};
    // Index into BuffsLevelTimingMs and the level given to each modifier; a pickup sets it back to
    // 0.
    PROPERTY(OwnerDebuffLevel, uint8_t) = 0; // of what the flag does to him
    // Index into OneMurbleTimingMs. It belongs to the match rather than to the owner, so a change
    // of owner leaves it as it is.
    PROPERTY(FlagSpeedStage, uint8_t) = 0;
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    const FlagCaptureConfig& Def() const { return *MatchStaticParameters()->GetConfig<FlagCaptureConfig>(); }
    Link<Actors::Player> Leader() const override { return FlagOwner(); }

    void RegisterFlagForPlayer(Actors::Player& player);
    // Does nothing without an owner, so it can be called ahead of a first pickup too.
    void ResetFlagOwner();
    void LogicTick();

    MatchLogic::RewardDescription GetRewardForKillAssist(const BattleProfile& killer,
                                                         const BattleProfile& killed) override;
    int GetDroppedVudovazOnDeath(const Actors::Player&) override { return -1; }
    int GetLootTableIdOnPlayerDeath(const Actors::Player& deadPlayer) override;

private:
    void ApplyDebuffs();
    void CancelDebuffs();
    // Takes 1 or -1 and needs an owner. Each 1 has to be matched by one -1 for the same player, or
    // his limits stay shifted by 5.
    void ChangeEnemySlots(int change);

    std::vector<Attributes::AttributeModifier> _debuffs; // that the owner has now
};

} // namespace Game::Server::Fight::GameModes
