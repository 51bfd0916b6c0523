/*
 * Rounds position and velocity to whole numbers for sending and turns them back, so a round trip
 * keeps only the nearest step of each number.
 */
#include "Game/Common/Protocol/SyncOptimizations/SyncedKinematicsPv.h"

namespace Game::Common::Protocol::SyncOptimizations {

using Base::Mathf;
using Base::Vector2;

FIELDS(SyncedKinematicsPv, PositionX, PositionY, VelocityMg, VelocityAngle);

// The angle must lie in -180 to 180: 90 degrees gives 270 / 360 * 127 = 95.25, stored as 95, which
// ToVectors turns into about 89.3.
SyncedKinematicsPv SyncedKinematicsPv::FromVectors(Vector2 position, Vector2 velocity) {
    return {.PositionX = FloatToSynced(position.x),
            .PositionY = FloatToSynced(position.y),
            .VelocityMg = Mathf::RoundToInt(velocity.Magnitude() * 10),
            .VelocityAngle = Mathf::RoundToInt((velocity.AngleInDegrees() + 180) / 360 * 127)};
}

SyncedKinematicsPv::Vectors SyncedKinematicsPv::ToVectors() const {
    const float angle = static_cast<float>(VelocityAngle) / 127 * 360 - 180;
    const float magnitude = static_cast<float>(VelocityMg) / 10;
    return {.Position = {SyncedToFloat(PositionX), SyncedToFloat(PositionY)},
            .Velocity = Vector2::Rotate(Vector2::right, angle) * magnitude};
}

int SyncedKinematicsPv::FloatToSynced(float value) {
    return Mathf::RoundToInt(value * 100);
}

} // namespace Game::Common::Protocol::SyncOptimizations
