/*
 * Declares the newbie modes and their logics, each group on a shared base. NewbieGameMode::Check
 * tests the scores against TargetScore, which the concrete modes answer from their configuration;
 * the scores come from UpdateScore of the logic that the mode names in its constructor.
 * NewbieGameModeLogic settles what a death costs, and its two subclasses settle how kill assists
 * are rewarded and how a team scores.
 */
#pragma once

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Server/Fight/GameModes/TimedGameMode.h"

/// Short matches for new players. Each teaches one thing, and ends when a team has done it often enough.
namespace Game::Server::Fight::GameModes {

class NewbieGameMode : public TimedGameMode {
    CLASS(NewbieGameMode, TimedGameMode)
protected:
    // With AlwaysFirst, CalculatePlace answers 0 for everybody, so nobody's place changes during
    // the match.
    explicit NewbieGameMode(const Core::ClassInfo& logic) : TimedGameMode(logic, Ranking::AlwaysFirst) {}

    void Check() override { CheckScores(TargetScore()); }
    // Asked anew at each Check, and needs the match parameters to be there.
    virtual int TargetScore() const = 0;
};

class NewbieCollectVudovazGameMode final : public NewbieGameMode {
    CLASS(NewbieCollectVudovazGameMode, NewbieGameMode,
          Code<Protocol::EntityTypeCode::NewbieCollectVudovazGameMode, Side::Server>)
public:
    NewbieCollectVudovazGameMode();

protected:
    int TargetScore() const override;
};

class NewbieKillAssistsGameMode final : public NewbieGameMode {
    CLASS(NewbieKillAssistsGameMode, NewbieGameMode,
          Code<Protocol::EntityTypeCode::NewbieKillAssistsGameMode, Side::Server>)
public:
    NewbieKillAssistsGameMode();

protected:
    int TargetScore() const override;
};

/// Who dies loses nothing.
class NewbieGameModeLogic : public BaseGameModeLogic {
    CLASS(NewbieGameModeLogic, BaseGameModeLogic)
public:
    int GetDroppedVudovazOnDeath(const Actors::Player&) override { return 0; }
    // The same -1 that PlacedGameModeLogic gives for a place without a loot table.
    int GetLootTableIdOnPlayerDeath(const Actors::Player&) override { return -1; }
};

/// What a team carries is its score; what it delivers is lost for that.
class NewbieCollectVudovazGameModeLogic final : public NewbieGameModeLogic {
    CLASS(NewbieCollectVudovazGameModeLogic, NewbieGameModeLogic,
          Code<Protocol::EntityTypeCode::NewbieCollectVudovazGameModeLogic, Side::Server>)
public:
    MatchLogic::RewardDescription GetRewardForKillAssist(const BattleProfile&,
                                                         const BattleProfile&) override {
        // RewardValue isn't named here, so it keeps the default of RewardDescription.
        return {.RewardType = MatchLogic::RewardType::Vudovaz};
    }
    void UpdateScore(PlayerTeam& playerTeam) override;
};

// UpdateScore dereferences GameActivityCounter, so that has to be set before the first call.
// GameModeBase::OnStart adds the counter to the container before it creates the logic.
class NewbieKillAssistsGameModeLogic final : public NewbieGameModeLogic {
    CLASS(NewbieKillAssistsGameModeLogic, NewbieGameModeLogic,
          Code<Protocol::EntityTypeCode::NewbieKillAssistsGameModeLogic, Side::Server>)
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};

public:
    MatchLogic::RewardDescription GetRewardForKillAssist(const BattleProfile&, const BattleProfile&) override;
    void UpdateScore(PlayerTeam& playerTeam) override;
};

} // namespace Game::Server::Fight::GameModes
