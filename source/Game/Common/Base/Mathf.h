#pragma once

#include "Core/Base/Numbers.h"

#include <algorithm>
#include <cmath>

namespace Game::Common::Base {

/// Single-precision functions and constants of the game rules. The fight is computed on both sides, so every
/// result is fixed to the last bit: trigonometry goes through double precision and rounds once.
struct Mathf {
    static constexpr float PI = 3.1415927f;
    static constexpr float Deg2Rad = 0.017453292f;
    static constexpr float Rad2Deg = 57.29578f;
    static constexpr float Epsilon = 1e-5f;

    static float Sin(float f) { return static_cast<float>(std::sin(static_cast<double>(f))); }
    static float Cos(float f) { return static_cast<float>(std::cos(static_cast<double>(f))); }
    static float Asin(float f) { return static_cast<float>(std::asin(static_cast<double>(f))); }
    static float Acos(float f) { return static_cast<float>(std::acos(static_cast<double>(f))); }
    static float Atan2(float y, float x) {
        return static_cast<float>(std::atan2(static_cast<double>(y), static_cast<double>(x)));
    }

    static float Sqrt(float f) { return std::sqrt(f); }
    static float Abs(float f) { return std::fabs(f); }
    static float Floor(float f) { return std::floor(f); }
    static int FloorToInt(float f) { return Core::ToInt(std::floor(f)); }
    static int CeilToInt(float f) { return Core::ToInt(std::ceil(f)); }
    /// Halves go to the even neighbour.
    static int RoundToInt(float f) { return Core::ToInt(std::nearbyint(f)); }

    // A NaN in either place of Min and Max gives `a`.
    static constexpr float Min(float a, float b) { return a >= b ? b : a; }
    static constexpr int Min(int a, int b) { return a >= b ? b : a; }
    static constexpr float Max(float a, float b) { return a <= b ? b : a; }
    static constexpr int Max(int a, int b) { return a <= b ? b : a; }
    /// 1 for NaN and both zeros too.
    static constexpr float Sign(float f) { return f < 0 ? -1.0f : 1.0f; }

    /// `min` wins where the bounds are the wrong way round.
    static constexpr float Clamp(float value, float min, float max) {
        return value < min ? min : value > max ? max : value;
    }
    static constexpr int Clamp(int value, int min, int max) {
        return value < min ? min : value > max ? max : value;
    }
    static constexpr float Clamp01(float value) { return value < 0 ? 0 : Min(value, 1.0f); }
    static constexpr float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }

    /// A negative step moves away from the target.
    static constexpr int MoveTowards(int current, int target, int maxDelta) {
        const int way = Core::WrappingSubtract(target, current);
        const int distance = way < 0 ? Core::WrappingSubtract(0, way) : way;
        if (distance <= maxDelta) return target;
        return way < 0 ? Core::WrappingSubtract(current, maxDelta) : Core::WrappingAdd(current, maxDelta);
    }

    static bool Approximately(float a, float b) {
        return Abs(b - a) < std::max(1e-6f * std::max(Abs(a), Abs(b)), Epsilon * 8);
    }

    /// Wraps t into [0, length].
    static float Repeat(float t, float length) { return Clamp(t - Floor(t / length) * length, 0.0f, length); }
};

} // namespace Game::Common::Base
