#pragma once

#include "Game/Common/Fight/GameModes/IGameMode.h"
#include "Game/Common/Fight/IMatch.h"
#include "Game/Server/Fight/Arena.h"
#include "Game/Server/Fight/Counters/GameActivityCounter.h"
#include "Game/Server/Fight/FightSystem/FightMatrix.h"
#include "Game/Server/Fight/GameModes/BaseGameModeLogic.h"
#include "Game/Server/Fight/Ravuveva/Installers/ServerRavuvevaInstaller.h"

namespace Game::Server::Fight::GameModes {

/// The root of a match. It makes all that the match needs when it is created, and reports the results when it
/// ends. Whoever hosts it makes the participants, starts it, and disposes of it before the fight goes.
class GameModeBase : public Entity,
                     public IMatch,
                     public IGameMode,
                     public ISingleton,
                     public IManagedLifetime {
    CLASS(GameModeBase, Entity, IMatch, IGameMode, ISingleton, IManagedLifetime)
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(GameModeLogic, Link<BaseGameModeLogic>) = {};
    PROPERTY(Arena, Link<Fight::Arena, Owns>) = {};
    PROPERTY(MatchTimer, Sub<Timer>) = {};
    PROPERTY(IsActive, bool) = false;
    PROPERTY(IsFinished, bool) = false;
    PROPERTY(FinalTimerIndex, int) = -1; // of the one that runs
    PROPERTY(State, MatchState) = MatchState::Waiting;

public:
    Entities::Modes::GameModeEntry Config;

    void Start(const Entities::Modes::GameModeEntry& config,
               const Core::SlotMap<std::string, int>& enemyTags) override;
    bool SetPause(bool isPaused) override;
    /// Once.
    void End() override;
    void UserReplacedByBot(uint8_t netPlayerId) override;
    /// Ends the match, then its services. Not inside of a tick.
    void Dispose() override;

    void OnStart() override;
    void OnFinish() override {}

protected:
    /// Each mode names its logic and how it ranks.
    GameModeBase(const Core::ClassInfo& logic, Ranking ranking) : _logic(logic), _ranking(ranking) {}

    virtual void OnBegin() {}
    /// What puts collectors and players on the map, once the services are there.
    virtual void CreateSpawners();

    using Result = Entities::MatchResult::PlayerBattleRawStatsDto;
    /// Sorts them and writes their places. Equal scores share one; the next is left out.
    virtual void CalculatePlaces(std::vector<Result>& results) const;

private:
    std::vector<Result> OnEnd();
    Result ConvertToBattleStatsDto(const BattleProfile& profile) const;
    Core::Map<int, int> WithIds(const Counters::PlayerCounters::Tags& tags) const;

    const Core::ClassInfo& _logic;
    const Ranking _ranking;
    Core::SlotMap<std::string, int> _enemyTags; // their ids in the results
    std::optional<Counters::GameActivityCounter> _gameActivityCounter;
    FightSystem::FightMatrix _fightMatrix;
    Ravuveva::Installers::ServerRavuvevaInstaller _ravuvevaInstaller;
};

} // namespace Game::Server::Fight::GameModes
