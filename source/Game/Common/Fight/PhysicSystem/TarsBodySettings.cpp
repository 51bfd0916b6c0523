/*
 * Holds one table of how each type of body moves, what it pushes and whose touch it accepts.
 * Creating a body looks its row up by type, while the touch filter goes straight to a row by the
 * number of the type. The rows therefore have to stand in the order of the enum.
 */
#include "Game/Common/Fight/PhysicSystem/TarsBodySettings.h"

#include "Core/Base/Error.h"

#include <algorithm>

namespace Game::Common::Fight::PhysicSystem {

namespace {

using enum LogicalBodyTypes;
using enum CollisionMasks;

// Sets one bit for each type given, so a type with the number 3 adds 1 << 3 = 8. Numbers must stay
// below the width of unsigned.
template <class... Types> constexpr unsigned Only(Types... types) {
    return ((1u << static_cast<int>(types)) | ...);
}

constexpr unsigned Everything = ~0u;
constexpr unsigned Statics = Only(WallPart, Obstacle, ObstacleOnlyForBodies);
constexpr unsigned Bullets = Only(Bullet, MultiCollisionBullet);
constexpr unsigned Actors = Only(Player, PlayerClient, EnemyMovement, EnemyForBulletsBody);

// Acceptance may be one-sided: Bullet accepts ObstacleOnlyForBodies through Statics, but that row
// accepts only Actors, so the two don't touch.
constexpr TarsBodySettings Settings[] = {
    // type, continuous, static, pushes, each once, touches
    {Bullet, true, false, None, false, Statics | Only(EnemyForBulletsBody)},
    {MultiCollisionBullet, true, false, None, true, Statics | Only(EnemyForBulletsBody)},
    {Player, true, false, WithStatic, false, Statics | Only(PlayerTrigger)},
    {PlayerClient, true, false, WithStatic, false, Statics},
    {EnemyMovement, false, false, WithAll, false, Statics},
    {EnemyForBulletsBody, false, false, WithAll, false, Bullets},
    {WallPart, false, true, WithAll, false, Everything},
    {Obstacle, false, true, WithAll, false, Everything},
    {PlayerTrigger, false, false, WithStatic, false, Only(Player)},
    {ObstacleOnlyForBodies, false, true, WithAll, false, Actors},
};

} // namespace

const TarsBodySettings& GetSettingsForBodyType(LogicalBodyTypes bodyType) {
    const auto* row = std::ranges::find(Settings, bodyType, &TarsBodySettings::Type);
    if (row == std::end(Settings))
        Core::Fail(Core::ErrorKind::KeyNotFound, "There are no settings for bodies of type {0}", bodyType);
    return *row;
}

// Answers for one side only, so a pair needs it asked both ways. There is no check for a missing
// row, unlike in GetSettingsForBodyType.
bool CanTouch(LogicalBodyTypes own, LogicalBodyTypes other) {
    return (Settings[static_cast<int>(own)].Touches & Only(other)) != 0;
}

} // namespace Game::Common::Fight::PhysicSystem
