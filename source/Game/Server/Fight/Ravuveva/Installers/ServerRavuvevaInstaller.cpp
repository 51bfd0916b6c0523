/*
 * Fills the container of one match with its services, in a fixed order. Each step takes what it
 * needs from the container and adds its own services, so a step must come after those that it
 * reads from. Systems that run by ticks are also given to a tick provider entity. LoopProvider,
 * Domain and GameActivityCounter are read here but not made here, so they must be in the container
 * beforehand.
 */
#include "Game/Server/Fight/Ravuveva/Installers/ServerRavuvevaInstaller.h"

#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/PhysicSystem/TarsWorldAdapter.h"
#include "Game/Common/Fight/PhysicWorldStepProviderEntity.h"
#include "Game/Common/Fight/TargetQueryResolver.h"
#include "Game/Common/Fight/TickProviders.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyAggressionController.h"
#include "Game/Server/Fight/InteractiveObjects/PickupManager.h"
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"
#include "Game/Server/Fight/KillAssistTrack/KillAssistTrackSystem.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemyEventSpawnZone.h"
#include "Game/Server/Fight/PathWorldPool.h"
#include "Game/Server/Fight/PerkSystem/PerksSystem.h"
#include "Game/Server/Fight/StatsTracker/GameEntityStatsTracker.h"

namespace Game::Server::Fight::Ravuveva::Installers {

void ServerRavuvevaInstaller::InjectIntoRavuVeva(Container& container, Core::Ref<Core::ILogger> logger) {
    // Both fields are set before the first step: all steps use the container, and the physics
    // takes the logger.
    _container = &container;
    _logger = std::move(logger);
    InstallPhysics();
    InstallPaths();
    // Must come before the bullets, which read InteractiveObjectFacade, and before the perks,
    // which read RavuvevaTargetQueryResolver.
    InstallCommon();
    InstallKillAssist();
    InstallBoosters();
    InstallBullets();
    InstallPerkSystem();
    InstallBattleEvents();
}

void ServerRavuvevaInstaller::InstallPhysics() {
    const auto tick = _container->GetSingleton<LoopProvider>().TickDuration;
    // The adapter gets the loop's own tick duration, so both work with the same step length.
    Add<PhysicSystem::IPhysicWorldAdapter, PhysicSystem::TarsWorldAdapter>(_logger, tick);
    _container->Create<PhysicWorldStepProviderEntity>();
}

void ServerRavuvevaInstaller::InstallPaths() {
    const auto& match = *_container->GetSingleton<Domain>().Get<MatchStaticParameters>();
    // The path world covers the level's rectangle, and its grid comes from PathWorldPool for the
    // same match parameters.
    Add<PathFinding::PathWorld>(match.GetLevelDef().Rect, PathWorldPool::GetGrid(match));
}

void ServerRavuvevaInstaller::InstallCommon() {
    const auto& domain = _container->GetSingleton<Domain>();
    Add<RavuvevaTargetQueryResolver>(domain);
    Add<InteractiveObjects::PickupManager>(_container->GetSingleton<Counters::GameActivityCounter>());
    // Kept in a variable because two later lines use it: one registers the same object again as
    // ITrapFactory, the other gives it to PickupSpawnManager.
    const auto facade = Add<InteractiveObjects::InteractiveObjectFacade>(*_container, domain);
    _container->AddService<InteractiveObjects::ITrapFactory>(*facade);
    // The match's random seed goes in, narrowed to int.
    Add<InteractiveObjects::PickupSpawnManager>(*facade, static_cast<int>(domain.RndSeed));
    Add<Actors::Enemies::EnemyAggressionController>(domain);
    // This tracker is an entity, so the container creates it and it is registered by its
    // interface; it doesn't pass through Add and isn't in the installer's own lists.
    _container->AddService<StatsTracker::IGameEntityStatsTracker>(
        _container->Create<StatsTracker::GameEntityStatsTracker>());
}

void ServerRavuvevaInstaller::InstallKillAssist() {
    // The tracks take their time from the match's TimersService, which Domain must already hold.
    const auto& clock = *_container->GetSingleton<Domain>().Get<TimersService>();
    const auto tracks = Add<KillAssistTrack::KillAssistTrackSystem>(clock);
    _container->Create<KillAssistanceSystemTickProvider>().Init({tracks});
}

void ServerRavuvevaInstaller::InstallPerkSystem() {
    // Created before PerksSystem, whose perks can ask it for enemies.
    _container->Create<SpawnSystem::SpawnServerEnemySystemEntity>();
    const auto perks = Add<PerkSystem::PerksSystem>(_container->GetSingleton<Domain>(),
                                                    _container->GetSingleton<RavuvevaTargetQueryResolver>());
    _container->Create<ServerAndClientPerkTickProvider>().Init({perks});
}

void ServerRavuvevaInstaller::InstallBattleEvents() {
    const auto& domain = _container->GetSingleton<Domain>();
    const auto events = Add<MatchLogic::BattleEvents::BattleEventSystem>(domain);
    // Gets no service name, unlike the event system: it is handed on only in the provider's list,
    // after the events.
    const auto zones = Core::Make<MatchLogic::SpawnZones::EnemyEventSpawnZoneManager>(domain);
    _container->Create<BattleEventSystemTickProvider>().Init({events, zones});
}

} // namespace Game::Server::Fight::Ravuveva::Installers
