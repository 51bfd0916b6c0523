/*
 * Holds the vector operations that need double precision, and the hash. Components are widened to
 * double, calculated and narrowed to float only at the end.
 */
#include "Game/Common/Base/Vector2.h"

#include <array>
#include <cmath>
#include <numbers>

namespace Game::Common::Base {

FIELDS(Vector2, x, y);

namespace {

constexpr std::array PowersOfTen{1e0, 1e1, 1e2,  1e3,  1e4,  1e5,  1e6,  1e7,
                                 1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15};

// NaN and infinities fail the comparison as well and come back unchanged. In the default rounding
// mode 0.125 with power 100 becomes 12.5, then 12, then 0.12.
float RoundDecimal(float component, double power) {
    const double value = component;
    // From here on a double has no fraction.
    if (!(std::abs(value) < 1e16)) return component;
    return static_cast<float>(std::nearbyint(value * power) / power);
}

} // namespace

// The centre is the origin; a positive angle turns (1, 0) towards (0, 1).
Vector2 Vector2::RotatePointAroundCenter(float degrees) const {
    const double radians = degrees * (std::numbers::pi / 180);
    const double sin = std::sin(radians), cos = std::cos(radians);
    return {static_cast<float>(cos * x - sin * y), static_cast<float>(sin * x + cos * y)};
}

Vector2 Vector2::Round(int digits) const {
    // Keeps the index inside the table, whose last entry is for 15 digits.
    if (digits < 0 || digits >= std::ssize(PowersOfTen)) Core::FailOutOfRange("digits");
    return {RoundDecimal(x, PowersOfTen[digits]), RoundDecimal(y, PowersOfTen[digits])};
}

int Vector2::GetHashCode() const {
    // Without the shift, any vector with two equal components would hash to 0.
    return HashOfFloat(x) ^ (HashOfFloat(y) << 2);
}

} // namespace Game::Common::Base
