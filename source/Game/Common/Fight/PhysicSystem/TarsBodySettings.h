#pragma once

#include "Game/Common/Fight/PhysicSystem/LogicalBodyTypes.h"

namespace Game::Common::Fight::PhysicSystem {

enum class CollisionMasks { None = 0, WithStatic = 2, WithDynamic = 4, WithAll = 6 };

/// How the bodies of one type move, and whom they meet.
struct TarsBodySettings {
    LogicalBodyTypes Type;
    /// Moves in small steps, and only when its owner asks for it.
    bool UseContinuousCollisions;
    bool IsStatic;
    /// What it pushes and is pushed by.
    CollisionMasks CollisionMask;
    /// Goes through everything and touches each body once.
    bool IsAllowMultiCollisions;
    /// The types whose touch it accepts, a bit for each. Two bodies touch when both accept each other.
    unsigned Touches;
};

const TarsBodySettings& GetSettingsForBodyType(LogicalBodyTypes bodyType);

/// Whether a body of one type accepts the touch of one of another.
bool CanTouch(LogicalBodyTypes own, LogicalBodyTypes other);

} // namespace Game::Common::Fight::PhysicSystem
