/*
 * Makes rotations from angles, axes, directions and JSON, and combines, applies and blends them.
 * FromEuler and Euler rely on the same order of axes, so a change to one needs the same change in
 * the other.
 */
#include "Kit/Base/Quaternion.h"

#include "Kit/Base/ReadNumbers.h"

#include <nlohmann/json.hpp>
#include <numbers>

namespace Kit {

FIELDS(Quaternion, X, Y, Z, W);

namespace {

constexpr float Radians = std::numbers::pi_v<float> / 180;

Quaternion Unit(Quaternion q) {
    const float length = std::sqrt(q.X * q.X + q.Y * q.Y + q.Z * q.Z + q.W * q.W);
    // Without a length there is no direction to keep, so it becomes no rotation instead of a
    // division by nearly zero.
    return length > 1e-5f ? Quaternion{q.X / length, q.Y / length, q.Z / length, q.W / length} : Quaternion();
}

float ToDegrees(float radians) {
    const float degrees = radians / Radians;
    const float positive = degrees < 0 ? degrees + 360 : degrees;
    // A tiny negative angle plus 360 rounds to 360 itself, as -0.000001 does, and must come out as
    // 0.
    return positive < 360 ? positive : 0;
}

} // namespace

Quaternion Quaternion::Turn(float degrees) {
    const float half = degrees * Radians / 2;
    return {0, 0, std::sin(half), std::cos(half)};
}

Quaternion Quaternion::About(Vector3 axis, float degrees) {
    const float half = degrees * Radians / 2;
    const Vector3 scaled = Normalized(axis) * std::sin(half);
    return {scaled.X, scaled.Y, scaled.Z, std::cos(half)};
}

Quaternion Quaternion::FromEuler(Vector3 degrees) {
    return About({0, 1, 0}, degrees.Y) * About({1, 0, 0}, degrees.X) * Turn(degrees.Z);
}

Quaternion Quaternion::Between(Vector3 from, Vector3 to) {
    from = Normalized(from);
    to = Normalized(to);
    const float cosine = Dot(from, to);
    if (cosine < -0.99999f) // any axis across will do
        return std::abs(from.Z) < 1e-5f ? Turn(180) : About({from.Z, 0, -from.X}, 180);
    const Vector3 axis = Cross(from, to);
    // Scaling to length 1 halves the angle: for 90 degrees the axis has length 1 and W is 1, which
    // become 0.707 each, the sine and cosine of 45.
    return Unit(Quaternion{axis.X, axis.Y, axis.Z, 1 + cosine});
}

Vector3 Quaternion::Euler() const {
    // Rounding can carry it just past 1, where asin gives no number.
    const float sine = std::clamp(2 * (W * X - Y * Z), -1.0f, 1.0f);
    const bool isUpright = std::abs(sine) > 0.99999f; // y and z then turn about the same axis
    const float x = std::asin(sine);
    const float y =
        isUpright ? 2 * std::atan2(Y, W) : std::atan2(2 * (W * Y + X * Z), 1 - 2 * (X * X + Y * Y));
    const float z = isUpright ? 0 : std::atan2(2 * (W * Z + X * Y), 1 - 2 * (X * X + Z * Z));
    return {ToDegrees(x), ToDegrees(y), ToDegrees(z)};
}

Quaternion Quaternion::ReadJson(const Core::Json& json) {
    if (json.is_number()) return Turn(json.get<float>());
    const auto [x, y, z] = ReadNumbers<3>(json);
    return FromEuler({x, y, z});
}

Quaternion operator*(Quaternion a, Quaternion b) {
    return {a.W * b.X + a.X * b.W + a.Y * b.Z - a.Z * b.Y, a.W * b.Y + a.Y * b.W + a.Z * b.X - a.X * b.Z,
            a.W * b.Z + a.Z * b.W + a.X * b.Y - a.Y * b.X, a.W * b.W - a.X * b.X - a.Y * b.Y - a.Z * b.Z};
}

Vector3 operator*(Quaternion rotation, Vector3 point) {
    const Vector3 axis{rotation.X, rotation.Y, rotation.Z};
    // Gives the same as rotation * point * inverse with fewer multiplications, but only for a
    // rotation of length 1.
    const Vector3 across = Cross(axis, point) * 2;
    return point + across * rotation.W + Cross(axis, across);
}

Quaternion Lerp(Quaternion from, Quaternion to, float t) {
    const float cosine = from.X * to.X + from.Y * to.Y + from.Z * to.Z + from.W * to.W;
    // A quaternion and its negative are the same rotation; a negative cosine means the farther one
    // was given, so its sign is turned.
    const float a = 1 - t, b = cosine < 0 ? -t : t;
    return Unit({from.X * a + to.X * b, from.Y * a + to.Y * b, from.Z * a + to.Z * b, from.W * a + to.W * b});
}

} // namespace Kit
