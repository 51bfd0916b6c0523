#include "Kit/Base/Vector2.h"

#include "Kit/Base/ReadNumbers.h"

#include <numbers>

namespace Kit {

FIELDS(Vector2, X, Y);

Vector2 Vector2::ReadJson(const Core::Json& json) {
    const auto [x, y] = ReadNumbers<2>(json);
    return {x, y};
}

float SignedAngle(Vector2 from, Vector2 to) {
    return std::atan2(from.X * to.Y - from.Y * to.X, Dot(from, to)) * 180 / std::numbers::pi_v<float>;
}

} // namespace Kit
