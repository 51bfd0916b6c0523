/*
 * Sets up the boosters and the bullets of a match. In both cases a system is added as a service
 * and then given to a tick provider entity. The bullet system also needs a table that maps each
 * bullet class to its processor, and the processors share one resolver of attacks.
 * InteractiveObjectFacade must be in the container before the bullets are installed.
 */
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerStraightBullets.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerTimedBullets.h"
#include "Game/Server/Fight/AttributeBoostersSystem/AttributeBoosterSystem.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/Ravuveva/Installers/ServerRavuvevaInstaller.h"
#include "Game/Server/Fight/WeaponSystem/AttackDescriptorResolver.h"

namespace Game::Server::Fight::Ravuveva::Installers {

void ServerRavuvevaInstaller::InstallBoosters() {
    using namespace AttributeBoostersSystem;
    // The container knows the system by its interface, and the tick provider gets the same object.
    const auto boosts = Add<IAttributeBoosterSystem, AttributeBoosterSystem>();
    _container->Create<BoostSystemTickProvider>().Init({boosts});
}

void ServerRavuvevaInstaller::InstallBullets() {
    using namespace WeaponSystem::Bullets;
    // Only the ballistic and the delayed bullets are given the tick's length; the other three
    // processors do without it.
    const auto tickMs = _container->GetSingleton<LoopProvider>().TickDuration.Milliseconds();
    // The processors are built with this reference. Add keeps the resolver in the installer's list
    // of services, so it outlives this method.
    auto& resolver = *Add<WeaponSystem::IAttackDescriptorResolver, WeaponSystem::AttackDescriptorResolver>(
        &_container->GetSingleton<InteractiveObjects::InteractiveObjectFacade>(),
        _container->GetSingleton<Domain>());
    // A new bullet class needs its own entry here. The table isn't a service: it reaches the
    // bullet system as a constructor argument.
    const auto processors = Core::Make<BulletProcessorsProvider>();
    processors
        ->RegisterProcessorsProvider<ServerStraightforwardBullet>(
            Core::Make<ServerStraightforwardBulletProcessor>(resolver))
        .RegisterProcessorsProvider<ServerStraightFlyThrowBullet>(
            Core::Make<ServerStraightFlyThrowBulletProcessor>(resolver))
        .RegisterProcessorsProvider<ServerStraightCumulativeBullet>(
            Core::Make<ServerStraightCumulativeBulletProcessor>(resolver))
        .RegisterProcessorsProvider<ServerBallisticBullet>(
            Core::Make<ServerBallisticBulletProcessor>(resolver, tickMs))
        .RegisterProcessorsProvider<ServerDelayedEffectBullet>(
            Core::Make<ServerDelayedEffectBulletProcessor>(resolver, tickMs));
    // Comes last, so that the system receives a table with all five processors in it.
    _container->Create<ServerAndClientWeaponTickProvider>().Init({Add<ServerBulletSystem>(processors)});
}

} // namespace Game::Server::Fight::Ravuveva::Installers
