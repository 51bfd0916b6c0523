/*
 * Moves a collector along a fixed path in step with its load. Two trackers share that path:
 * loading and stealing shift _destination at once, while each Step lets _current follow at a
 * limited speed and takes the actor's position from it. Step also refreshes the pipes to players
 * and enemies on a timer, and their counts set that speed. OnStart must run first, since both
 * trackers are empty until then.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/PushedCollector.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/FindInfo.h"
#include "Game/Server/Fight/Pipes/UpdatePipes.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using Base::Mathf;

MEMBERS(PushedCollector);
MEMBERS(PushedCollectorCheckpoint);

const Definitions::Models::Level::PushedCollectorInfo& PushedCollector::Info() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().PushedCollectors,
                    CollectorInfoId());
}

const Definitions::Models::Level::PushedCollectorCheckpointInfo& PushedCollectorCheckpoint::Info() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().PushedCollectorCheckpoints,
                    InfoId());
}

// The path needs at least one point, as its first one becomes the starting position.
void PushedCollector::OnStart() {
    const std::vector<Base::Vector2> path(Info().Path.begin(), Info().Path.end());
    _destination.emplace(path);
    _current.emplace(path);
    SetPosition(path[0]);
    SetCollectedCount(Info().InitialCount);
}

// Murbles loaded after the finish still count, but no longer shift the destination.
bool PushedCollector::LoadVudovaz(Player&, int amount) {
    SetCollectedCount(CollectedCount() + amount);
    if (!IsFinishReached()) _destination->Move(Info().MovePerMurble * static_cast<float>(amount));
    return true;
}

// False when there was nothing to steal, and also when this theft took the last murble and so
// destroyed the collector. With 5 loaded, a theft of 8 stops at 0.
bool PushedCollector::StealVudovaz(int amount) {
    if (CollectedCount() == 0) return false;
    SetCollectedCount(std::max(0, CollectedCount() - amount));
    if (CollectedCount() == 0) {
        Core::LogManager::GetLogger<PushedCollector>()->Info("PushedCollector: Destroyed!");
        DestroySelf(*this);
        return false;
    }
    if (Info().MoveBackwards) _destination->Move(-Info().MovePerMurble * static_cast<float>(amount));
    return true;
}

void PushedCollector::Step() {
    Move();
    if (NamedTickTimers()->Cooldown(NamedTimerSlot::CheckZone, CheckPlayersInsideZoneTickInterval))
        UpdatePipes();
    // A player's pipe counts by being there, an enemy's only while it steals.
    SetIsCollecting(!_playerPipes.IsEmpty() || std::ranges::any_of(_enemyPipes, [](Link<EnemyPipe> pipe) {
        return pipe->IsStealing();
    }));
}

// A pack of 10 at 0.5 per murble, loaded in 1000 ms with ticks of 50 ms, gives 0.5 / 20 * 10 =
// 0.25 per tick. The lower bound of one tick avoids a division by zero when a load is shorter than
// a tick.
float PushedCollector::SpeedFor(float movePerMurble, int packTimeMs) const {
    const int ticks = packTimeMs / Node.RavuVeva->LoopProvider.TickDuration.Milliseconds();
    return movePerMurble / static_cast<float>(std::max(ticks, 1)) *
           static_cast<float>(Info().TransferPackSize);
}

void PushedCollector::Move() {
    // The sign of the gap decides the direction: above zero the collector lags behind its
    // destination, below zero it has to roll back.
    const float way = _destination->CurrentDistance() - _current->CurrentDistance();
    if (Mathf::Approximately(way, 0)) return;
    const auto& info = Info();
    // Counts as at least one pipe, so the collector still covers the rest of the way after
    // everybody has left.
    const auto times = [](size_t pipes) { return static_cast<float>(std::max<size_t>(pipes, 1)); };
    const float forward =
        SpeedFor(info.MovePerMurble, info.TransferPackLoadTimeMs) * times(_playerPipes.Count());
    const float back = SpeedFor(info.MovePerMurbleBackwards, info.StealTimeMs) * times(_enemyPipes.size());
    // The step is cut to the gap: at a speed of 0.25 a gap of 3 moves it by 0.25, a gap of 0.1 by
    // 0.1, so it can't overshoot and swing about the destination.
    SetPosition(_current->Move(way > 0 ? std::min(forward, way) : -std::min(back, -way)));
    if (Mathf::Approximately(_current->Progress(), 1)) SetIsFinishReached(true);
}

void PushedCollector::UpdatePipes() {
    const auto& info = Info();
    _playerPipes.Update(
        *this, info.TransferPackLoadTimeMs, [](const Player&) { return true; }, info.ActivationDistance);
    const auto isInside = [&](const Enemies::Enemy& enemy) {
        return !enemy.IsDead() && (enemy.Position() - Position()).SqrMagnitude() <
                                      info.ActivationDistance * info.ActivationDistance;
    };
    const auto connect = [&](EnemyPipe& pipe, Enemies::Enemy& enemy) {
        pipe.SetCollector(*this);
        pipe.SetEnemy(enemy);
        pipe.TransferPackTimeMs = info.StealTimeMs;
    };
    Pipes::UpdatePipes(*this, _enemyPipes, &EnemyPipe::Enemy, isInside, connect);
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
