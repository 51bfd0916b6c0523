#include "Game/Server/Fight/Actors/InteractiveObjects/PushedCollector.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/InteractiveObjects/FindInfo.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using Base::Mathf;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(PushedCollector);
MEMBERS(PushedCollectorCheckpoint);

namespace {

/// Lets go of pipes whose far end has left, and makes one for each newcomer.
template <class Pipe, class T, class EndOf, class Make>
void UpdatePipes(std::vector<Link<Pipe>>& pipes, const std::vector<Link<T>>& inside, EndOf endOf, Make make) {
    std::erase_if(pipes, [&](Link<Pipe> pipe) {
        if (std::ranges::find(inside, endOf(*pipe)) != inside.end()) return false;
        DestroySelf(*pipe);
        return true;
    });
    for (const auto each : inside)
        if (std::ranges::none_of(pipes, [&](Link<Pipe> pipe) { return endOf(*pipe) == each; }))
            pipes.push_back(make(each));
}

} // namespace

const Definitions::Models::Level::PushedCollectorInfo& PushedCollector::Info() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().PushedCollectors,
                    CollectorInfoId());
}

const Definitions::Models::Level::PushedCollectorCheckpointInfo& PushedCollectorCheckpoint::Info() const {
    return FindInfo(MatchStaticParameters()->GetInteractiveObjectSettings().PushedCollectorCheckpoints,
                    InfoId());
}

void PushedCollector::OnStart() {
    const std::vector<Base::Vector2> path(Info().Path.begin(), Info().Path.end());
    _destination.emplace(path);
    _current.emplace(path);
    SetPosition(path[0]);
    SetCollectedCount(Info().InitialCount);
}

void PushedCollector::OnFinish() {
    for (const auto pipe : std::exchange(_playerPipes, {})) DestroySelf(*pipe);
    for (const auto pipe : std::exchange(_enemyPipes, {})) DestroySelf(*pipe);
}

bool PushedCollector::LoadVudovaz(Player&, int amount) {
    SetCollectedCount(CollectedCount() + amount);
    if (!IsFinishReached()) _destination->Move(Info().MovePerMurble * static_cast<float>(amount));
    return true;
}

bool PushedCollector::StealVudovaz(int amount) {
    if (CollectedCount() == 0) return false;
    SetCollectedCount(std::max(0, CollectedCount() - amount));
    if (CollectedCount() == 0) {
        Core::LogManager::GetLogger<PushedCollector>()->Error("PushedCollector: Destroyed!");
        DestroySelf(*this);
        return false;
    }
    if (Info().MoveBackwards) _destination->Move(-Info().MovePerMurble * static_cast<float>(amount));
    return true;
}

void PushedCollector::Step() {
    Move();
    if (NamedTickTimers()->Cooldown(NamedTimerSlot::CheckZone, CheckPlayersInsideZoneTickInterval)) {
        CheckPlayersInsideZone();
        CheckEnemiesInsideZone();
    }
    SetIsCollecting(!_playerPipes.empty() || std::ranges::any_of(_enemyPipes, [](Link<EnemyPipe> pipe) {
        return pipe->IsStealing();
    }));
}

float PushedCollector::SpeedFor(float movePerMurble, int packTimeMs) const {
    const int ticks = packTimeMs / Node.RavuVeva->LoopProvider.TickDuration.Milliseconds();
    return movePerMurble / static_cast<float>(std::max(ticks, 1)) *
           static_cast<float>(Info().TransferPackSize);
}

void PushedCollector::Move() {
    const float way = _destination->CurrentDistance() - _current->CurrentDistance();
    if (Mathf::Approximately(way, 0)) return;
    const auto& info = Info();
    const auto times = [](const auto& pipes) {
        return static_cast<float>(std::max<size_t>(pipes.size(), 1));
    };
    const float forward = SpeedFor(info.MovePerMurble, info.TransferPackLoadTimeMs) * times(_playerPipes);
    const float back = SpeedFor(info.MovePerMurbleBackwards, info.StealTimeMs) * times(_enemyPipes);
    SetPosition(_current->Move(way > 0 ? std::min(forward, way) : -std::min(back, -way)));
    if (Mathf::Approximately(_current->Progress(), 1)) SetIsFinishReached(true);
}

bool PushedCollector::IsNear(Base::Vector2 position) const {
    const float reach = Info().ActivationDistance;
    return (position - Position()).SqrMagnitude() < reach * reach;
}

void PushedCollector::CheckPlayersInsideZone() {
    std::vector<Link<Player>> inside;
    for (const auto player : GetAll<Player>(*this))
        if (player->CanSendVudovaz() && !player->StatusEffectHolder().IsActive(StatusEffectType::Freeze) &&
            IsNear(player->ServerPosition()))
            inside.push_back(player);
    UpdatePipes(
        _playerPipes, inside, [](const PlayerPipe& pipe) { return pipe.Player(); },
        [&](Link<Player> player) -> PlayerPipe& {
            return Create<PlayerPipe>(*this, [&](PlayerPipe& pipe) {
                pipe.SetCollector(*this);
                pipe.SetPlayer(player);
                pipe.TransferPackTimeMs = static_cast<int>(player->Profile()->VudovaSpeed() *
                                                           static_cast<float>(Info().TransferPackLoadTimeMs));
            });
        });
}

void PushedCollector::CheckEnemiesInsideZone() {
    using Enemies::Enemy;
    std::vector<Link<Enemy>> inside;
    for (const auto enemy : GetAll<Enemy>(*this))
        if (!enemy->IsDead() && IsNear(enemy->Position())) inside.push_back(enemy);
    UpdatePipes(
        _enemyPipes, inside, [](const EnemyPipe& pipe) { return pipe.Enemy(); },
        [&](Link<Enemy> enemy) -> EnemyPipe& {
            return Create<EnemyPipe>(*this, [&](EnemyPipe& pipe) {
                pipe.SetCollector(*this);
                pipe.SetEnemy(enemy);
                pipe.TransferPackTimeMs = Info().StealTimeMs;
            });
        });
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
