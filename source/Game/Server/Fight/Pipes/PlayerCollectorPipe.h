#pragma once

#include "Game/Server/Fight/Pipes/MurblePipe.h"

namespace Game::Server::Fight {

namespace Actors {
class Player;
}
namespace Actors::InteractiveObjects {

/// Players deliver murbles into it.
class ICollector {
public:
    virtual ~ICollector() = default;
    /// The largest pack that it takes now.
    virtual int TransferPackSize() const = 0;
    /// False when it refuses the pack, which the player keeps.
    virtual bool LoadVudovaz(Player& player, int amount) = 0;
};

} // namespace Actors::InteractiveObjects

namespace Pipes {

/// From a player to a collector next to him.
class PlayerCollectorPipe final : public MurblePipe {
    CLASS(PlayerCollectorPipe, MurblePipe, Code<Protocol::EntityTypeCode::PlayerCollectorPipe, Side::Server>)
    PROPERTY(Collector, Link<Actors::InteractiveObjects::ICollector, Owner>) = {};
    PROPERTY(Player, Link<Actors::Player>) = {};

public:
    void Step() override;

private:
    bool CanGive() const;
    /// False when the pack waits for the next tick.
    bool TransferPack();
};

} // namespace Pipes
} // namespace Game::Server::Fight
