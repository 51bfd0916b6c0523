#pragma once

#include "Core/Coroutines/ICoroutineManager.h"
#include "Game/Common/Fight/BaseRavuvevaDI.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {
class ClientBulletSystem;
}

namespace Game::Client::Fight::Installers {

/// The systems of a client's fight: physics for the prediction, and the bullets that are drawn. After Dispose
/// they rest, but are still there for the entities that point to them.
class ClientRavuvevaInstaller final : public Common::Fight::BaseRavuvevaDI {
public:
    explicit ClientRavuvevaInstaller(Core::Ref<Core::Coroutines::ICoroutineManager> coroutineManager)
        : _coroutineManager(std::move(coroutineManager)) {}

    void InjectIntoRavuVeva(Common::Fight::Container& container, Core::Ref<Core::ILogger> logger) override;

private:
    void InstallPhysics(Common::Fight::Container& container, Core::Ref<Core::ILogger> logger);
    void InstallBullets(Common::Fight::Container& container);

    Core::Ref<Core::Coroutines::ICoroutineManager> _coroutineManager;
    Core::Ref<Common::Fight::PhysicSystem::IPhysicWorldAdapter> _physicWorld;
    Core::Ref<Common::Fight::WeaponSystem::Bullets::ClientBulletSystem> _bulletSystem;
};

} // namespace Game::Client::Fight::Installers
