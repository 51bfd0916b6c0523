/*
 * Moves murbles from the player to his collector in packs. Each step drops the load if he is dead
 * or has none left; otherwise it hands over a pack that has finished loading and begins the next.
 */
#include "Game/Server/Fight/Pipes/PlayerPulledCollectorPipe.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::Pipes {

MEMBERS(PlayerPulledCollectorPipe);

uint8_t PlayerPulledCollectorPipe::TeamId() const {
    return Player()->Profile()->Team()->Id();
}

void PlayerPulledCollectorPipe::Step() {
    IsActive = !Player()->IsDead() && Player()->Vudovaz() > 0;
    if (!IsActive) return ResetLoading();
    if (IsPackLoaded()) {
        // He may hold less than a full pack: with a size of 10 and 4 murbles left, 4 go.
        const int pack = std::min(Collector()->TransferPackSize(), Player()->Vudovaz());
        if (Collector()->LoadVudovaz(*Player(), pack))
            Player()->TransferMurblePack(*Collector().ToEntity(), pack);
        // Also after a refusal, so the next try needs a new load.
        ResetLoading();
    }
    if (!IsLoading()) StartLoading();
}

} // namespace Game::Server::Fight::Pipes
