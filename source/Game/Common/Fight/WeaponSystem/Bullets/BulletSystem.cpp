/*
 * Drives the bullet processors: all of them in each tick, and on clients also the updateable ones
 * in each frame, through an endless coroutine. The provider owns the processors, and disposing the
 * system disposes them.
 */
#include "Game/Common/Fight/WeaponSystem/Bullets/BulletSystem.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {

void BulletProcessorsProvider::Dispose() {
    _storedProcessors.clear();
    _storedUpdateable.clear();
    // The list is emptied before the first processor is disposed, so a tick loop that is still
    // running sees size 0 and stops.
    for (const auto& processor : std::exchange(_storedTickable, {})) processor->Dispose();
}

void ServerBulletSystem::Tick(const IGameTimeProvider&) {
    const auto& processors = _processorsProvider->GetAllProcessors();
    for (size_t i = 0; i < processors.size(); ++i) {
        const auto processor = processors[i]; // a hit may end the match, and with it this one
        processor->OnTick();
    }
}

ClientBulletSystem::ClientBulletSystem(Core::Ref<BulletProcessorsProvider> processorsProvider,
                                       Core::Ref<Core::Coroutines::ICoroutineManager> coroutineManager)
    : ServerBulletSystem(std::move(processorsProvider))
    , _coroutineManager(coroutineManager)
    , _frames(std::move(coroutineManager)) {
    _frames.Run(UpdateEachFrame());
}

Core::Coroutines::Coroutine ClientBulletSystem::UpdateEachFrame() {
    while (true) {
        const auto& processors = _processorsProvider->GetAllUpdateableProcessors();
        for (size_t i = 0; i < processors.size(); ++i) {
            const auto processor = processors[i];
            processor->OnUpdate(_coroutineManager->LastDeltaTime());
        }
        co_yield 0;
    }
}

void ClientBulletSystem::Dispose() {
    // The frame loop ends first, so it can't update processors that are already disposed.
    _frames.Kill();
    ServerBulletSystem::Dispose();
}

} // namespace Game::Common::Fight::WeaponSystem::Bullets
