#include "Game/Server/Fight/Pipes/EnemyCollectorPipe.h"

namespace Game::Server::Fight::Pipes {

MEMBERS(EnemyCollectorPipe);

bool EnemyCollectorPipe::CanSteal() const {
    return Enemy() && Enemy()->StatusEffectHolder().StatusEffects()->Count() == 0 &&
           Collector()->HasVudovaz();
}

void EnemyCollectorPipe::Step() {
    if (IsPackLoaded()) {
        // The last murble ends the collector, and this pipe with it.
        if (CanSteal() && !Enemy()->IsDead() && !Collector()->StealVudovaz(Collector()->StealPackSize()))
            return;
        ResetLoading();
    }
    if (!IsLoading() && CanSteal()) StartLoading();
}

} // namespace Game::Server::Fight::Pipes
