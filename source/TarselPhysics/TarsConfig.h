#pragma once

namespace Tarsel::TarsConfig {

constexpr float DefaultDeltaTime = 0.02f;
constexpr float DefaultDamping = 0.999f;
constexpr int DefaultIterationCount = 80;

/// How far a continuous body moves between two tests.
constexpr float ContinuousCollisionForwardStep = 0.05f;
/// A body inside a static one is pushed out in steps of this length, and at most so many of them.
constexpr float ContinuousCollisionIsCollidedStep = 0.03f;
constexpr int ContinuousItersMax = 20;

/// Boxes of polygons and tree leaves are larger by this, those of circles by twice as much.
constexpr float AABBExtension = 0.2f;
constexpr int MaxContacts = 500;
constexpr float MinimumDynamicMass = 0.00001f;
/// How far behind an occluder an explosion still reaches.
constexpr float ExplosionOccluderSlop = 0.05f;

} // namespace Tarsel::TarsConfig
