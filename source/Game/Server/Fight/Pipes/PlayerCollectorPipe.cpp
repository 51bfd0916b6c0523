/*
 * Moves murbles from a player to a collector in timed packs. Step lets TransferPack answer whether
 * the load is used up: true restarts the timer, false leaves it finished, so the next Step tries
 * again.
 */
#include "Game/Server/Fight/Pipes/PlayerCollectorPipe.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::Pipes {

MEMBERS(PlayerCollectorPipe);

bool PlayerCollectorPipe::CanGive() const {
    using StatusEffectsSystem::StatusEffectType;
    return Player()->CanSendVudovaz() && !Player()->StatusEffectHolder().IsActive(StatusEffectType::Freeze);
}

void PlayerCollectorPipe::Step() {
    if (IsPackLoaded()) {
        if (!TransferPack()) return;
        ResetLoading();
    }
    if (!IsLoading() && CanGive()) StartLoading();
}

bool PlayerCollectorPipe::TransferPack() {
    const int pack = std::min(Collector()->TransferPackSize(), Player()->Vudovaz());
    if (pack < 1) return false;
    if (!CanGive()) return true; // the pack is lost time
    // The collector is asked first, so a refused pack costs the player nothing.
    if (!Collector()->LoadVudovaz(*Player(), pack)) return false;
    Player()->TransferMurblePack(*Collector().ToEntity(), pack);
    return true;
}

} // namespace Game::Server::Fight::Pipes
