#pragma once

#include "Game/Common/Definitions/Models/CutScenes/CutScenesDef.h"
#include "Game/Common/Fight/IMatch.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Server/Fight/MatchLogic/BattleEvents/BattleEventSystem.h"

#include <deque>
#include <map>

namespace Game::Server::Fight::MatchLogic::CutScene {

using Definitions::Models::CutScenes::CutSceneDef;

/// Stops the match for a scene when all that the scene waits for has happened. Scenes of one id wait for each
/// other.
class CutSceneManager final : public Entity,
                              public IManagedLifetime,
                              public INonPauseSteppable,
                              public ISteppable {
    CLASS(CutSceneManager, Entity, IManagedLifetime, INonPauseSteppable, ISteppable,
          Code<Protocol::EntityTypeCode::CutSceneManager, Side::Server>)
    PROPERTY(CutSceneId, int) = 0; // 0 while none is played
    PROPERTY(Timers, Sub<NamedTickTimers>) = {};
    PROPERTY(BattleEventSystem, Core::Ptr<BattleEvents::BattleEventSystem>) = {};

public:
    /// For whoever makes the match: with the scenes that belong to it.
    void Init(std::span<const Core::Ptr<const CutSceneDef>> cutScenes, int nonUniqueCutSceneDelayMs,
              IMatch& match);
    /// One with that id still waits.
    bool IsCutSceneWithIdAvailable(int id) const;
    /// The scene on the screen lasts until somebody has thrown his perk.
    bool WaitsForPerk() const;

    void OnStart() override {}
    void OnFinish() override;
    void NonPauseStep() override;
    void Step() override;

private:
    /// Ready when each of its events has happened once.
    struct Trigger {
        Core::Ptr<const CutSceneDef> Scene;
        std::vector<Core::Ref<BattleEvents::BattleEventHandler>> Handlers;

        bool IsReady() const;
    };

    void ActivateNextTriggers(int id);
    /// What the scene waits for while the match stands still.
    bool CanBeDone(const CutSceneDef& scene) const;
    void Play(const CutSceneDef& scene);
    bool IsOver() const;
    void Stop();

    Core::Ptr<IMatch> _match;
    int _nonUniqueCutSceneDelayMs = 0;
    std::map<int, std::deque<Core::Ptr<const CutSceneDef>>> _queue; // by id
    std::vector<Trigger> _currentTriggers;
    Core::Ptr<const CutSceneDef> _current;
    int _currentElapsedTicks = 0;
};

} // namespace Game::Server::Fight::MatchLogic::CutScene
