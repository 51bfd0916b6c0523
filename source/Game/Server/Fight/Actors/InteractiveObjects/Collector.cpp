#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using Pipes::PlayerCollectorPipe;

MEMBERS(Collector);

const Definitions::Models::Level::CollectorInfo& Collector::CollectorInfo() const {
    for (const auto& info : MatchStaticParameters()->GetInteractiveObjectSettings().Collectors)
        if (info->Id == CollectorInfoId()) return *info;
    Core::Fail(Core::ErrorKind::KeyNotFound, "The location has no collector {0}", CollectorInfoId());
}

bool Collector::LoadVudovaz(Player&, int amount) {
    SetCollectedCount(CollectedCount() + amount);
    return true;
}

void Collector::Step() {
    if (RemainingCapacity() < 1) return DestroySelf(*this);
    if (NamedTickTimers()->Cooldown(NamedTimerSlot::CheckPlayers, CheckPlayersInsideZoneTickInterval))
        CheckPlayersInsideZone();
    SetIsCollecting(!_pipes.empty());
}

void Collector::CheckPlayersInsideZone() {
    std::erase_if(_pipes, [&](Link<PlayerCollectorPipe> pipe) {
        if (IsInside(*pipe->Player())) return false;
        Destroy(*this, *pipe);
        return true;
    });
    for (const auto player : GetAll<Player>(*this)) {
        const bool isConnected = std::ranges::any_of(
            _pipes, [&](Link<PlayerCollectorPipe> pipe) { return pipe->Player() == player; });
        if (isConnected || !IsInside(*player)) continue;
        _pipes.push_back(Create<PlayerCollectorPipe>(*this, [&](PlayerCollectorPipe& pipe) {
            pipe.SetCollector(*this);
            pipe.SetPlayer(player);
            pipe.TransferPackTimeMs =
                static_cast<int>(player->Profile()->VudovaSpeed() *
                                 static_cast<float>(CollectorInfo().TransferPackLoadTimeMs));
        }));
    }
}

bool Collector::IsInside(const Player& player) const {
    using StatusEffectsSystem::StatusEffectType;
    return player.CanSendVudovaz() && !player.StatusEffectHolder().IsActive(StatusEffectType::Freeze) &&
           (player.ServerPosition() - Position()).SqrMagnitude() < MaxTransferDist * MaxTransferDist;
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
