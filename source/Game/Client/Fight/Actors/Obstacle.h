#pragma once

#include "Game/Common/Base/Polygon.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"

namespace Game::Client::Fight::Actors {

using namespace Common::Fight;

/// Stands in the way of the own player, as it does on the server.
class Obstacle final : public Common::Fight::Actors::Actor,
                       public Common::Fight::Actors::IObstacle,
                       public IManagedLifetime {
    CLASS(Obstacle, Common::Fight::Actors::Actor, Common::Fight::Actors::IObstacle, IManagedLifetime,
          Code<Protocol::EntityTypeCode::Obstacle, Side::Client>)
    PROPERTY(ObstacleDefId, int) = 0;
    PROPERTY(Scale, Common::Base::Vector2) = {}; // a negative one mirrors
    PROPERTY(Rotation, float) = 0;               // degrees
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    const Common::Definitions::Models::Level::ObstacleDef& ObstacleDef() const;
    /// Around its position.
    Common::Base::Polygon Polygon() const;

    void OnStart() override;
    void OnFinish() override;

private:
    Core::Ref<PhysicSystem::IPhysicBody> _body;
};

} // namespace Game::Client::Fight::Actors
