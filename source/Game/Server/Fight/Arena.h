#pragma once

#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Server::Fight {

/// Puts on the map what the location consists of, and takes it away at the end of the match.
class Arena final : public Entity, public ISingleton, public IManagedLifetime {
    CLASS(Arena, Entity, ISingleton, IManagedLifetime, Code<Protocol::EntityTypeCode::Arena, Side::Server>)
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(SpawnEnemySystem, Singleton<SpawnSystem::SpawnServerEnemySystemEntity>) = {};
    PROPERTY(InteractiveObjectFacade, Core::Ptr<InteractiveObjects::InteractiveObjectFacade>) = {};

public:
    /// Fails for a location in which no match can be played. For whoever is about to make one.
    static void Check(const Fight::MatchStaticParameters& match);

    void OnStart() override;
    void OnFinish() override;

private:
    void CreateSpawnZones();
    void CreateLevelObjects();
    void CreateObstacles();
    /// So that the first murbles to drop needn't be made.
    void WarmUpPickups();
};

} // namespace Game::Server::Fight
