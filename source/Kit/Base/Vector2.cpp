/*
 * Reads pairs from content and turns degrees into directions and back.
 */
#include "Kit/Base/Vector2.h"

#include "Kit/Base/ReadNumbers.h"

#include <numbers>

namespace Kit {

FIELDS(Vector2, X, Y);

Vector2 Vector2::ReadJson(const Core::Json& json) {
    const auto [x, y] = ReadNumbers<2>(json);
    return {x, y};
}

Vector2 DirectionAt(float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    return {std::cos(angle), std::sin(angle)};
}

float SignedAngle(Vector2 from, Vector2 to) {
    // Cross and dot product; neither vector needs length 1. From (0, -1) to (1, 0) they are 1 and
    // 0, thus 90.
    return std::atan2(from.X * to.Y - from.Y * to.X, Dot(from, to)) * 180 / std::numbers::pi_v<float>;
}

} // namespace Kit
