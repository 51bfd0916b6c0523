#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::PhysicSystem {

/// What a body is for. It decides how the body moves and whom it meets.
ENUM(LogicalBodyTypes, int, Bullet, MultiCollisionBullet, Player, PlayerClient, EnemyMovement,
     EnemyForBulletsBody, WallPart, Obstacle, PlayerTrigger, ObstacleOnlyForBodies);

} // namespace Game::Common::Fight::PhysicSystem
