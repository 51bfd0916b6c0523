/*
 * Declares the physics of a fight on top of a Tarsel world. The world is made in the constructor,
 * shared with the adapter of each body created, and given up in Dispose.
 */
#pragma once

#include "Core/Chron/TimeSpan.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "TarselPhysics/TarsWorld.h"

namespace Game::Common::Fight::PhysicSystem {

// Keeps no list of the bodies it creates; the world knows them, and the callers hold their
// adapters.
class TarsWorldAdapter : public IPhysicWorldAdapter {
public:
    TarsWorldAdapter(Core::Ref<Core::ILogger> logger, Core::TimeSpan tickDuration);

    void RecalculatePhysicWorldState() override;
    Core::Ref<IPhysicBody> CreateCirclePhysicBody(Core::Ptr<IBodyOwner> owner, float circleRadius,
                                                  Base::Vector2 startPosition,
                                                  LogicalBodyTypes bodyType) override;
    Core::Ref<IPhysicBody> CreateRectanglePhysicBody(Core::Ptr<IBodyOwner> owner, Base::Vector2 size,
                                                     Base::Vector2 centerPosition, float rotation,
                                                     LogicalBodyTypes bodyType) override;
    Core::Ref<IPhysicBody> CreatePolygonPhysicBody(Core::Ptr<IBodyOwner> owner,
                                                   std::span<const Base::Vector2> polygonVertexes,
                                                   Base::Vector2 startPosition,
                                                   LogicalBodyTypes bodyType) override;
    std::vector<Core::Ptr<IBodyOwner>> Raycast(Base::Vector2 from, Base::Vector2 to) override;
    /// Destroys every body.
    void Dispose() override;

private:
    // The one place where a body gets its type, masks and touch filter, so a new shape should go
    // through it as well.
    Core::Ref<IPhysicBody> CreateTarsBody(Core::Ptr<IBodyOwner> owner, Tarsel::TarsShape shape,
                                          Base::Vector2 startPosition, LogicalBodyTypes bodyType);

    // Empty after Dispose, though body adapters that still hold the world keep the object itself
    // alive.
    Core::Ref<Tarsel::TarsWorld> _tarsWorld;
};

} // namespace Game::Common::Fight::PhysicSystem
