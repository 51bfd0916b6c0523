#pragma once

#include "Game/Common/Definitions/Models/Level/Collectors.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Common/Fight/Tracker/LineSegmentPathTracker.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Pipes/CollectorPipes.h"
#include "Game/Server/Fight/Pipes/EnemyCollectorPipe.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// Goes along its path as far as the murbles in it reach. Enemies steal them, and it ends with the last.
class PushedCollector final : public Actor,
                              public IManagedLifetime,
                              public ISteppable,
                              public IStealableCollector {
    CLASS(PushedCollector, Actor, IManagedLifetime, ISteppable, IStealableCollector,
          Code<Protocol::EntityTypeCode::PushedCollector, Side::Server>)
    PROPERTY(CollectorInfoId, int) = 0;
    PROPERTY(CollectedCount, int) = 0;
    PROPERTY(ForceDestroy, bool) = false;
    PROPERTY(IsCollecting, bool) = false;
    PROPERTY(IsFinishReached, bool) = false;
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    const Definitions::Models::Level::PushedCollectorInfo& Info() const;

    int TransferPackSize() const override { return Info().TransferPackSize; }
    bool LoadVudovaz(Player& player, int amount) override;
    int StealPackSize() const override { return std::min(TransferPackSize(), CollectedCount()); }
    bool HasVudovaz() const override { return CollectedCount() > 0; }
    bool StealVudovaz(int amount) override;

    /// So far ahead of it; a negative distance lies behind.
    Base::Vector2 GetPointAlongPath(float shift) const { return _current->GetShiftedFromCurrent(shift); }

    void OnStart() override;
    void OnFinish() override {}
    void Step() override;

private:
    static constexpr int CheckPlayersInsideZoneTickInterval = 200;
    using EnemyPipe = Pipes::EnemyCollectorPipe;

    void Move();
    void UpdatePipes();
    /// What a pack is worth, spread over the ticks of one load.
    float SpeedFor(float movePerMurble, int packTimeMs) const;

    std::optional<Tracker::LineSegmentPathTracker> _destination; // as far as it may go
    std::optional<Tracker::LineSegmentPathTracker> _current;
    Pipes::CollectorPipes _playerPipes;
    std::vector<Link<EnemyPipe>> _enemyPipes;
};

/// Passing it gives the match more time.
class PushedCollectorCheckpoint final : public Actor, public IManagedLifetime {
    CLASS(PushedCollectorCheckpoint, Actor, IManagedLifetime,
          Code<Protocol::EntityTypeCode::PushedCollectorCheckpoint, Side::Server>)
    PROPERTY(InfoId, int) = 0;
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};

public:
    const Definitions::Models::Level::PushedCollectorCheckpointInfo& Info() const;
    void OnStart() override { SetPosition(Info().Position); }
    void OnFinish() override {}
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
