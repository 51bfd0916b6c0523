#pragma once

#include <algorithm>
#include <cmath>
#include <concepts>

namespace Kit {

/// A value made of floats, such as a vector or a colour: `Each(f, values…)` applies f to the first component
/// of all values, then to the second, and so on. It gets all the arithmetic of this header.
template <class V>
concept Componentwise = requires(V value) {
    {
        V::Each([](float component) { return component; }, value)
    } -> std::same_as<V>;
};

template <Componentwise V> constexpr V operator+(V a, V b) {
    return V::Each([](float x, float y) { return x + y; }, a, b);
}
template <Componentwise V> constexpr V operator-(V a, V b) {
    return V::Each([](float x, float y) { return x - y; }, a, b);
}
template <Componentwise V> constexpr V operator*(V a, V b) {
    return V::Each([](float x, float y) { return x * y; }, a, b);
}
template <Componentwise V> constexpr V operator*(V a, std::type_identity_t<float> factor) {
    return V::Each([factor](float x) { return x * factor; }, a);
}
template <Componentwise V> constexpr V operator*(float factor, V a) {
    return a * factor;
}
template <Componentwise V> constexpr V operator/(V a, float divisor) {
    return V::Each([divisor](float x) { return x / divisor; }, a);
}
template <Componentwise V> constexpr V operator/(V a, V b) {
    return V::Each([](float x, float y) { return x / y; }, a, b);
}
template <Componentwise V> constexpr V operator-(V a) {
    return V::Each([](float x) { return -x; }, a);
}
template <Componentwise V> constexpr V& operator+=(V& a, V b) {
    return a = a + b;
}
template <Componentwise V> constexpr V& operator-=(V& a, V b) {
    return a = a - b;
}
template <Componentwise V> constexpr V& operator*=(V& a, float factor) {
    return a = a * factor;
}

/// Of each component the smaller one of both.
template <Componentwise V> constexpr V Least(V a, V b) {
    return V::Each([](float x, float y) { return std::min(x, y); }, a, b);
}
/// … the greater one.
template <Componentwise V> constexpr V Greatest(V a, V b) {
    return V::Each([](float x, float y) { return std::max(x, y); }, a, b);
}

template <Componentwise V> constexpr float Dot(V a, V b) {
    float sum = 0;
    V::Each([&sum](float x, float y) { return sum += x * y; }, a, b);
    return sum;
}
template <Componentwise V> float Length(V a) {
    return std::sqrt(Dot(a, a));
}
template <Componentwise V> float Distance(V a, V b) {
    return Length(a - b);
}
/// With length 1. What is shorter than 1e-5 becomes zero.
template <Componentwise V> V Normalized(V a) {
    const float length = Length(a);
    return length > 1e-5f ? a / length : V::Each([](float) { return 0.0f; }, a);
}

constexpr bool IsNear(float a, float b) {
    return (a > b ? a - b : b - a) < 1e-5f;
}
template <Componentwise V> bool IsNear(V a, V b) {
    return Distance(a, b) < 1e-5f;
}

/// 0 for what is no number.
constexpr float Clamp01(float value) {
    return std::min(std::max(0.0f, value), 1.0f);
}

/// Goes on beyond both ends. Clamp `t` where it must not.
constexpr float Lerp(float from, float to, float t) {
    return from + (to - from) * t;
}
template <Componentwise V> constexpr V Lerp(V from, V to, float t) {
    return from + (to - from) * t;
}

/// Goes straight there by at most `step`.
template <Componentwise V> V MoveTowards(V from, V to, float step) {
    const float distance = Distance(from, to);
    return distance <= step || distance == 0 ? to : from + (to - from) * (step / distance);
}

/// Comes to rest at a target that may move, within about `time` seconds and without swinging over it.
/// `speed` is kept from call to call.
float SmoothDamp(float from, float to, float& speed, float time, float seconds);
/// The same the shorter way round, in degrees.
float SmoothDampAngle(float from, float to, float& speed, float time, float seconds);

/// From 0 up to `top` and back, again and again.
inline float PingPong(float t, float top) {
    const float place = t - std::floor(t / (2 * top)) * 2 * top;
    return place < top ? place : 2 * top - place;
}

/// From 0 to 1, slow at both ends.
constexpr float SmoothStep(float t) {
    t = Clamp01(t);
    return t * t * (3 - 2 * t);
}

} // namespace Kit
