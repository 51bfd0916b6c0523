/*
 * Fills a fight's container with a physics world, a bullet system and the providers that tick
 * weapons and perks. Physics goes in first, then the bullets, then the perk ticks. The installer
 * keeps references to both systems and also lists them in Disposables, since the container is
 * handed only the bare objects.
 */
#include "Game/Client/Fight/Installers/ClientRavuvevaInstaller.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"
#include "Game/Common/Fight/PhysicSystem/TarsWorldAdapter.h"
#include "Game/Common/Fight/PhysicWorldStepProviderEntity.h"
#include "Game/Common/Fight/TickProviders.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/BulletSystem.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ClientBullets.h"

namespace Game::Client::Fight::Installers {

using namespace Common::Fight;
using namespace Common::Fight::WeaponSystem::Bullets;

void ClientRavuvevaInstaller::InjectIntoRavuVeva(Container& container, Core::Ref<Core::ILogger> logger) {
    InstallPhysics(container, std::move(logger));
    InstallBullets(container);
    container.Create<ServerAndClientPerkTickProvider>();
}

void ClientRavuvevaInstaller::InstallPhysics(Container& container, Core::Ref<Core::ILogger> logger) {
    // The LoopProvider must be in the container by now. Physics steps with the same tick length as
    // the loop.
    const auto tickDuration = container.GetSingleton<LoopProvider>().TickDuration;
    _physicWorld = Core::Make<PhysicSystem::TarsWorldAdapter>(std::move(logger), tickDuration);
    Disposables.push_back(_physicWorld);
    container.AddService(*_physicWorld);
    container.Create<PhysicWorldStepProviderEntity>();
}

void ClientRavuvevaInstaller::InstallBullets(Container& container) {
    // Pairs each of the three bullet types with its own processor, before the bullet system is
    // made from the provider.
    const auto processors = Core::Make<BulletProcessorsProvider>();
    processors
        ->RegisterProcessorsProvider<ClientStraightforwardBullet>(
            Core::Make<ClientStraightforwardBulletProcessor>())
        .RegisterProcessorsProvider<ClientCumulativeBullet>(Core::Make<ClientCumulativeBulletProcessor>())
        .RegisterProcessorsProvider<ClientBallisticBullet>(Core::Make<ClientBallisticBulletProcessor>());
    Disposables.push_back(processors);
    _bulletSystem = Core::Make<ClientBulletSystem>(processors, _coroutineManager);
    Disposables.push_back(_bulletSystem);
    container.AddService(*_bulletSystem);
    container.Create<ClientBulletRules>();
    // Init takes the bullet system itself, so this has to come after it is made.
    container.Create<ServerAndClientWeaponTickProvider>().Init({_bulletSystem});
}

} // namespace Game::Client::Fight::Installers
