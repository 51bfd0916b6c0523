#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Base/Mathf.h"

#include <bit>
#include <functional>

namespace Game::Common::Base {

/// A point or direction of the plane, y upwards. Angles grow counter-clockwise from +x, in degrees unless a
/// name says otherwise.
///
/// Two vectors are `==` when they lie closer than 1e-5; `Equals` and the hash go by the exact components.
struct Vector2 {
    RECORD_TABLE(Vector2);

    float x = 0;
    float y = 0;

    static const Vector2 zero, one, up, down, left, right;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}

    float Magnitude() const { return Mathf::Sqrt(SqrMagnitude()); }
    constexpr float SqrMagnitude() const { return Dot(*this, *this); }
    /// Gives the vector length 1; one shorter than 1e-5 becomes zero.
    void Normalize() {
        const float magnitude = Magnitude();
        *this = magnitude > Mathf::Epsilon ? *this / magnitude : Vector2();
    }
    Vector2 Normalized() const {
        auto copy = *this;
        copy.Normalize();
        return copy;
    }
    constexpr void Scale(Vector2 by) { *this = *this * by; }

    static constexpr float Dot(Vector2 lhs, Vector2 rhs) { return lhs.y * rhs.y + lhs.x * rhs.x; }
    static float Distance(Vector2 a, Vector2 b) { return (a - b).Magnitude(); }
    /// Between two directions, from 0 to 180; 90 when one of them is zero.
    static float Angle(Vector2 from, Vector2 to) {
        const float dot = Dot(from.Normalized(), to.Normalized());
        return Mathf::Acos(Mathf::Clamp(dot, -1.0f, 1.0f)) * Mathf::Rad2Deg;
    }
    /// The direction of a point, from 0 to 360.
    static float Angle360(Vector2 point) {
        const float degrees = point.AngleInRadians() / Mathf::PI * 180;
        return degrees < 0 ? degrees + 360 : degrees;
    }
    static Vector2 Rotate(Vector2 vector, float degrees) {
        return vector.RotateInRadians(degrees * Mathf::Deg2Rad);
    }

    Vector2 RotateInRadians(float radians) const {
        const float sin = Mathf::Sin(radians), cos = Mathf::Cos(radians);
        return {cos * x - sin * y, sin * x + cos * y};
    }
    /// Turns in double precision: the last bit may differ from `Rotate`, so the two can't replace each other.
    Vector2 RotatePointAroundCenter(float degrees) const;
    float AngleInRadians() const { return Mathf::Atan2(y, x); }
    /// From -180 to 180.
    float AngleInDegrees() const { return AngleInRadians() * Mathf::Rad2Deg; }
    static Vector2 RadianToVector2(float radian) { return {Mathf::Cos(radian), Mathf::Sin(radian)}; }
    static Vector2 DegreeToVector2(float degree) { return RadianToVector2(degree * Mathf::Deg2Rad); }
    /// Rounds to 0 to 15 decimal places, halves to the even neighbour.
    Vector2 Round(int digits = 2) const;

    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vector2 operator/(Vector2 a, Vector2 b) { return {a.x / b.x, a.y / b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float d) { return {a.x * d, a.y * d}; }
    friend constexpr Vector2 operator*(float d, Vector2 a) { return a * d; }
    friend constexpr Vector2 operator/(Vector2 a, float d) { return {a.x / d, a.y / d}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    constexpr Vector2& operator*=(float d) { return *this = *this * d; }

    friend constexpr bool operator==(Vector2 a, Vector2 b) {
        return (a - b).SqrMagnitude() < Mathf::Epsilon * Mathf::Epsilon;
    }
    /// Exact; NaN equals NaN.
    bool Equals(Vector2 other) const { return Core::Same(x, other.x) && Core::Same(y, other.y); }
    int GetHashCode() const;
};

inline constexpr Vector2 Vector2::zero{0, 0};
inline constexpr Vector2 Vector2::one{1, 1};
inline constexpr Vector2 Vector2::up{0, 1};
inline constexpr Vector2 Vector2::down{0, -1};
inline constexpr Vector2 Vector2::left{-1, 0};
inline constexpr Vector2 Vector2::right{1, 0};

/// The bits of a number, with one value for both zeros.
constexpr int HashOfFloat(float f) {
    return f == 0 ? 0 : std::bit_cast<int>(f);
}

} // namespace Game::Common::Base

template <> struct std::hash<Game::Common::Base::Vector2> {
    size_t operator()(Game::Common::Base::Vector2 vector) const { return vector.GetHashCode(); }
};

template <> struct fmt::formatter<Game::Common::Base::Vector2> {
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(Game::Common::Base::Vector2 vector, format_context& context) const {
        return fmt::format_to(context.out(), "({:.7g}, {:.7g})", vector.x, vector.y);
    }
};
