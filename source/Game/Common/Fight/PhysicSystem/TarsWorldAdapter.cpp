/*
 * Builds and steps the physics world of a fight. The circle, rectangle and polygon calls all end
 * in CreateTarsBody, which applies the settings of the body type and wraps the body in an adapter.
 * Touches then come out through those adapters, and ray casts are translated from bodies back to
 * owners. Bodies and ray casts need the world, so they have to come before Dispose.
 */
#include "Game/Common/Fight/PhysicSystem/TarsWorldAdapter.h"

#include "Game/Common/Fight/PhysicSystem/TarsBodySettings.h"
#include "Game/Common/Fight/PhysicSystem/TarsPhysicBodyAdapter.h"

#include <cmath>

namespace Game::Common::Fight::PhysicSystem {

using Base::Vector2;

namespace {

constexpr float Damping = 0.999f;

LogicalBodyTypes TypeOf(const Tarsel::TarsBody& body) {
    return static_cast<LogicalBodyTypes>(body.UserObjectType);
}

} // namespace

// The world gets the ticks per second as a whole number, while DeltaTime keeps the exact length: a
// tick of 0.033 s gives 1 / 0.033 = 30.3, so 30, with DeltaTime at 0.033. The tick must be longer
// than zero.
TarsWorldAdapter::TarsWorldAdapter(Core::Ref<Core::ILogger> logger, Core::TimeSpan tickDuration)
    : _tarsWorld(Core::Make<Tarsel::TarsWorld>(
          std::move(logger), Core::ToInt(std::nearbyint(1 / tickDuration.TotalSeconds())), Damping)) {
    _tarsWorld->DeltaTime = static_cast<float>(tickDuration.TotalSeconds());
}

void TarsWorldAdapter::RecalculatePhysicWorldState() {
    // The copy keeps the world alive during the step even if Dispose lets go of it. After Dispose
    // there is no world and the step does nothing.
    const auto world = _tarsWorld; // a listener may end the fight
    if (world) world->Update();
}

Core::Ref<IPhysicBody> TarsWorldAdapter::CreateCirclePhysicBody(Core::Ptr<IBodyOwner> owner,
                                                                float circleRadius, Vector2 startPosition,
                                                                LogicalBodyTypes bodyType) {
    // The circle takes the start position as its own centre, whereas polygon corners stay relative
    // to it.
    return CreateTarsBody(owner, Tarsel::TarsCircle(startPosition, circleRadius), startPosition, bodyType);
}

Core::Ref<IPhysicBody> TarsWorldAdapter::CreateRectanglePhysicBody(Core::Ptr<IBodyOwner> owner, Vector2 size,
                                                                   Vector2 centerPosition, float rotation,
                                                                   LogicalBodyTypes bodyType) {
    // A size of (2, 1) gives (2, 1), (2, -1), (-2, -1), (-2, 1), which is the clockwise order
    // polygons need. The corners are turned before the centre position comes in, so the rectangle
    // turns on the spot.
    Vector2 vertices[] = {size, {size.x, -size.y}, -size, {-size.x, size.y}};
    for (auto& vertex : vertices) vertex = vertex.RotatePointAroundCenter(rotation);
    return CreatePolygonPhysicBody(owner, vertices, centerPosition, bodyType);
}

Core::Ref<IPhysicBody> TarsWorldAdapter::CreatePolygonPhysicBody(Core::Ptr<IBodyOwner> owner,
                                                                 std::span<const Vector2> polygonVertexes,
                                                                 Vector2 startPosition,
                                                                 LogicalBodyTypes bodyType) {
    return CreateTarsBody(owner, Tarsel::TarsPolygon::FromBodyVertices(polygonVertexes), startPosition,
                          bodyType);
}

Core::Ref<IPhysicBody> TarsWorldAdapter::CreateTarsBody(Core::Ptr<IBodyOwner> owner, Tarsel::TarsShape shape,
                                                        Vector2 startPosition, LogicalBodyTypes bodyType) {
    // Fails for a type without settings before any body is made.
    const auto& settings = GetSettingsForBodyType(bodyType);
    auto& body = settings.IsStatic ? _tarsWorld->CreateStaticBody(startPosition, {std::move(shape)})
                                   : _tarsWorld->CreateDynamicBody(startPosition, {std::move(shape)});
    // The touch filter below reads the type back from here.
    body.UserObjectType = static_cast<int>(bodyType);
    body.CollideWithStatic = Core::HasAny(settings.CollisionMask, CollisionMasks::WithStatic);
    body.CollideWithDynamic = Core::HasAny(settings.CollisionMask, CollisionMasks::WithDynamic);
    body.CanTouchFilter = [](const auto& self, const auto& other) {
        return CanTouch(TypeOf(self), TypeOf(other));
    };
    body.IsSharedBody = body.IsSensor = settings.UseContinuousCollisions;
    body.IsMultiCollisions = settings.IsAllowMultiCollisions;
    // The caller has to keep the result, as the body is destroyed with its adapter.
    return Core::Make<TarsPhysicBodyAdapter>(_tarsWorld, body, owner);
}

std::vector<Core::Ptr<IBodyOwner>> TarsWorldAdapter::Raycast(Vector2 from, Vector2 to) {
    const auto bodies = _tarsWorld->RayCast({from, to});
    std::vector<Core::Ptr<IBodyOwner>> owners;
    owners.reserve(bodies.size());
    // One entry for each body hit, so an owner with two bodies on the line appears twice.
    for (const auto body : bodies) owners.push_back(TarsPhysicBodyAdapter::OwnerOf(*body));
    return owners;
}

void TarsWorldAdapter::Dispose() {
    // Body adapters hold the world too, so letting go of it here would not end the bodies. Once
    // destroyed, they leave their adapters with empty handles.
    if (_tarsWorld) _tarsWorld->DestroyAllBodies();
    _tarsWorld.Reset();
}

} // namespace Game::Common::Fight::PhysicSystem
