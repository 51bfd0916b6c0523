/*
 * Declares a zone that acts once: OnStart begins the cooldown that Step polls, and Step ends the
 * zone's life as soon as that has run out.
 */
#pragma once

#include "Game/Common/Definitions/Models/Level/SpawnZones.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Server::Fight::MatchLogic::SpawnZones {

/// Lets out a single enemy after a while, and is gone.
class SpecialZombieSpawnZone final : public Entity,
                                     public Actors::IEnemySpawnZone,
                                     public IManagedLifetime,
                                     public ISteppable {
    CLASS(SpecialZombieSpawnZone, Entity, Actors::IEnemySpawnZone, IManagedLifetime, ISteppable,
          Code<Protocol::EntityTypeCode::SpecialZombieSpawnZone, Side::Server>)
    PROPERTY(SpawnArea, Base::Rect) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(EnemySpawnSystem, Singleton<SpawnSystem::SpawnServerEnemySystemEntity>) = {};

public:
    // Step dereferences this without a check, so it has to be set before the first step.
    Core::Ptr<const Definitions::Models::Level::SpecialZombieInfo> SpecialZombie; // before it starts

    Base::Rect Area() const override { return SpawnArea(); }
    // Step measures DelaySec from this moment on the same SpawnCooldown slot. Change the slot in
    // both places or the wait no longer begins here.
    void OnStart() override { NamedTickTimers()->Start(NamedTimerSlot::SpawnCooldown); }
    void OnFinish() override {}
    void Step() override;

private:
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<SpecialZombieSpawnZone>();
};

} // namespace Game::Server::Fight::MatchLogic::SpawnZones
