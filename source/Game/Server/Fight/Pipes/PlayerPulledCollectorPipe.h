#pragma once

#include "Game/Server/Fight/Pipes/PlayerCollectorPipe.h"

namespace Game::Server::Fight::Pipes {

/// From a player to a collector that follows him. Ice doesn't stop him.
class PlayerPulledCollectorPipe final : public MurblePipe {
    CLASS(PlayerPulledCollectorPipe, MurblePipe)
    PROPERTY(Collector, Link<Actors::InteractiveObjects::ICollector, Owner>) = {};
    PROPERTY(Player, Link<Actors::Player>) = {};

public:
    bool IsActive = false; // he is loading

    uint8_t TeamId() const;
    void Step() override;
};

} // namespace Game::Server::Fight::Pipes
