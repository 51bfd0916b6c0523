#pragma once

#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Actors/WallRing.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

using namespace Common::Fight;

/// A ring of ten bodies around a point, flattened as seen from above at an angle.
class Wall final : public Common::Fight::Actors::Actor,
                   public Common::Fight::Actors::IWall,
                   public IManagedLifetime {
    CLASS(Wall, Common::Fight::Actors::Actor, Common::Fight::Actors::IWall, IManagedLifetime,
          Code<Protocol::EntityTypeCode::Wall, Side::Client>)
    PROPERTY(Radius, float) = 0;
    PROPERTY(TickTimer, Sub<FightTickTimer>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    using Segment = Common::Fight::Actors::WallRing::Segment;

    /// Stay after its end.
    const std::vector<Segment>& Polygons() const { return _polygons; }

    void OnStart() override;
    void OnFinish() override;

private:
    std::vector<Segment> _polygons;
    std::vector<Core::Ref<PhysicSystem::IPhysicBody>> _bodies;
};

} // namespace Game::Client::Fight::Actors::InteractiveObjects
