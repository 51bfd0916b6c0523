/*
 * Decides which players a collector is joined to and how a new pipe is set up. Update hands both
 * rules to UpdatePipes together with the list of pipes, and Clear destroys them all.
 */
#include "Game/Server/Fight/Pipes/CollectorPipes.h"

#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/Pipes/UpdatePipes.h"

namespace Game::Server::Fight::Pipes {

using Actors::InteractiveObjects::ICollector;

void CollectorPipes::Update(Actors::Actor& collector, int transferPackLoadTimeMs, CanDeliver canDeliver,
                            float maxDistance) {
    using StatusEffectsSystem::StatusEffectType;
    const auto isInside = [&](const Actors::Player& player) {
        return player.CanSendVudovaz() && !player.StatusEffectHolder().IsActive(StatusEffectType::Freeze) &&
               (player.ServerPosition() - collector.Position()).SqrMagnitude() < maxDistance * maxDistance &&
               canDeliver(player);
    };
    const auto connect = [&](PlayerCollectorPipe& pipe, Actors::Player& player) {
        pipe.SetCollector(dynamic_cast<ICollector&>(collector));
        pipe.SetPlayer(player);
        // A speed of 0.5 turns 1000 ms into 500, so lower values load faster.
        pipe.TransferPackTimeMs =
            static_cast<int>(player.Profile()->VudovaSpeed() * static_cast<float>(transferPackLoadTimeMs));
    };
    UpdatePipes(collector, _pipes, &PlayerCollectorPipe::Player, isInside, connect);
}

void CollectorPipes::Clear() {
    for (const auto pipe : std::exchange(_pipes, {})) DestroySelf(*pipe);
}

} // namespace Game::Server::Fight::Pipes
