#pragma once

#include "Core/Base/FunctionRef.h"
#include "Game/Common/Fight/Actors/Actor.h"
#include "Game/Server/Fight/Pipes/PlayerCollectorPipe.h"

namespace Game::Server::Fight::Pipes {

/// The pipes between a collector and the players next to it.
class CollectorPipes {
public:
    static constexpr float MaxTransferDist = 1.3f;
    using CanDeliver = Core::FunctionRef<bool(const Actors::Player&)>;

    /// Connects who has come, and lets go of who has left or may not deliver any more.
    void Update(Actors::Actor& collector, int transferPackLoadTimeMs, CanDeliver canDeliver,
                float maxDistance = MaxTransferDist);
    void Clear();
    bool IsEmpty() const { return _pipes.empty(); }
    size_t Count() const { return _pipes.size(); }

private:
    std::vector<Link<PlayerCollectorPipe>> _pipes;
};

} // namespace Game::Server::Fight::Pipes
