/*
 * Declares a fixed obstacle whose shape comes from a definition, scaled and turned for its place
 * on the level. The properties have to be set before OnStart, as the body is built from them there
 * and isn't updated here afterwards.
 */
#pragma once

#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::Actors {

/// Stands in everybody's way, for the whole match.
class Obstacle final : public Actor, public IObstacle, public IManagedLifetime {
    CLASS(Obstacle, Actor, IObstacle, IManagedLifetime,
          Code<Protocol::EntityTypeCode::Obstacle, Side::Server>)
    PROPERTY(ObstacleDefId, int) = 0;
    PROPERTY(Scale, Base::Vector2) = Base::Vector2::one; // a negative one mirrors
    PROPERTY(Rotation, float) = 0;                       // degrees
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    void OnStart() override;
    void OnFinish() override;

private:
    // Empty before OnStart and again after OnFinish.
    Core::Ref<PhysicSystem::IPhysicBody> _physicBody;
};

} // namespace Game::Server::Fight::Actors
