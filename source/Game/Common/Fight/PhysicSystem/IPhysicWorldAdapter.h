#pragma once

#include "Core/Base/Reference.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicBody.h"
#include "Game/Common/Fight/PhysicSystem/LogicalBodyTypes.h"

#include <span>
#include <vector>

namespace Game::Common::Fight::PhysicSystem {

/// The physics of one fight.
class IPhysicWorldAdapter : public Core::IDisposable {
public:
    /// Moves every body that doesn't move alone, and raises all touches.
    virtual void RecalculatePhysicWorldState() = 0;

    virtual Core::Ref<IPhysicBody> CreateCirclePhysicBody(Core::Ptr<IBodyOwner> owner, float circleRadius,
                                                          Base::Vector2 startPosition,
                                                          LogicalBodyTypes bodyType) = 0;
    /// `size` is half the width and height, `rotation` in degrees.
    virtual Core::Ref<IPhysicBody> CreateRectanglePhysicBody(Core::Ptr<IBodyOwner> owner, Base::Vector2 size,
                                                             Base::Vector2 centerPosition, float rotation,
                                                             LogicalBodyTypes bodyType) = 0;
    /// The vertices are relative to the position, in clockwise order.
    virtual Core::Ref<IPhysicBody> CreatePolygonPhysicBody(Core::Ptr<IBodyOwner> owner,
                                                           std::span<const Base::Vector2> polygonVertexes,
                                                           Base::Vector2 startPosition,
                                                           LogicalBodyTypes bodyType) = 0;

    /// The owners of all bodies between two points, in no order of distance.
    virtual std::vector<Core::Ptr<IBodyOwner>> Raycast(Base::Vector2 from, Base::Vector2 to) = 0;
};

} // namespace Game::Common::Fight::PhysicSystem
