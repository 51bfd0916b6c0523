#pragma once

#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/MatchStaticParameters.h"

/// Where the server lets enemies appear.
namespace Game::Client::Fight::SpawnZones {

using namespace Common::Fight;
using Common::Fight::Actors::IEnemySpawnZone;

class EnemySpawnZone final : public Entity, public IEnemySpawnZone {
    CLASS(EnemySpawnZone, Entity, IEnemySpawnZone,
          Code<Protocol::EntityTypeCode::EnemySpawnZone, Side::Client>)
    PROPERTY(SpawnArea, Common::Base::Rect) = {};
    PROPERTY(Capacity, int) = 0;

public:
    Common::Base::Rect Area() const override { return SpawnArea(); }
};

class SpecialZombieSpawnZone final : public Entity, public IEnemySpawnZone {
    CLASS(SpecialZombieSpawnZone, Entity, IEnemySpawnZone,
          Code<Protocol::EntityTypeCode::SpecialZombieSpawnZone, Side::Client>)
    PROPERTY(SpawnArea, Common::Base::Rect) = {};

public:
    Common::Base::Rect Area() const override { return SpawnArea(); }
};

/// Opened and closed by what happens in the match.
class EnemyEventSpawnZone final : public Entity, public IEnemySpawnZone {
    CLASS(EnemyEventSpawnZone, Entity, IEnemySpawnZone,
          Code<Protocol::EntityTypeCode::EnemyEventSpawnZone, Side::Client>)
    PROPERTY(ConfigId, int) = 0;
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    /// Nothing until its id has come; an error for one that the level lacks.
    Common::Base::Rect Area() const override;
};

} // namespace Game::Client::Fight::SpawnZones
