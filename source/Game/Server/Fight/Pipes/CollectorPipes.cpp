#include "Game/Server/Fight/Pipes/CollectorPipes.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::Pipes {

using Actors::InteractiveObjects::ICollector;

void CollectorPipes::Update(Actors::Actor& collector, int transferPackLoadTimeMs, CanDeliver canDeliver) {
    using StatusEffectsSystem::StatusEffectType;
    const auto isInside = [&](const Actors::Player& player) {
        return player.CanSendVudovaz() && !player.StatusEffectHolder().IsActive(StatusEffectType::Freeze) &&
               (player.ServerPosition() - collector.Position()).SqrMagnitude() <
                   MaxTransferDist * MaxTransferDist &&
               canDeliver(player);
    };
    std::erase_if(_pipes, [&](Link<PlayerCollectorPipe> pipe) {
        if (isInside(*pipe->Player())) return false;
        DestroySelf(*pipe);
        return true;
    });
    for (const auto player : GetAll<Actors::Player>(collector)) {
        const bool isConnected = std::ranges::any_of(
            _pipes, [&](Link<PlayerCollectorPipe> pipe) { return pipe->Player() == player; });
        if (isConnected || !isInside(*player)) continue;
        _pipes.push_back(Create<PlayerCollectorPipe>(collector, [&](PlayerCollectorPipe& pipe) {
            pipe.SetCollector(dynamic_cast<ICollector&>(collector));
            pipe.SetPlayer(player);
            pipe.TransferPackTimeMs = static_cast<int>(player->Profile()->VudovaSpeed() *
                                                       static_cast<float>(transferPackLoadTimeMs));
        }));
    }
}

void CollectorPipes::Clear() {
    for (const auto pipe : std::exchange(_pipes, {})) DestroySelf(*pipe);
}

} // namespace Game::Server::Fight::Pipes
