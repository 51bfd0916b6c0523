/*
 * Provides whole-number grid coordinates with arithmetic, hashing and formatting. Calculations
 * stay in int and go through the wrapping helpers of Core, because plain signed overflow is
 * undefined in C++. A cell turns into a Vector2 by itself where one is expected, but there is no
 * way back here.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"

#include <functional>
#include <utility>

namespace Game::Common::Base {

/// A cell of a grid. Sums and products wrap around.
struct Vector2Int {
    int X = 0;
    int Y = 0;

    // Only declared here, since the type is still incomplete inside its own body; the values
    // follow below it.
    static const Vector2Int up, down, left, right;

    constexpr Vector2Int() = default;
    constexpr Vector2Int(int x, int y) : X(x), Y(y) {}
    constexpr Vector2Int(std::pair<int, int> pair) : X(pair.first), Y(pair.second) {}
    // A float holds whole numbers exactly up to 16777216; beyond that, neighbouring cells can
    // become the same point.
    constexpr operator Vector2() const { return {static_cast<float>(X), static_cast<float>(Y)}; }

    friend constexpr Vector2Int operator+(Vector2Int a, Vector2Int b) {
        return {Core::WrappingAdd(a.X, b.X), Core::WrappingAdd(a.Y, b.Y)};
    }
    friend constexpr Vector2Int operator-(Vector2Int a, Vector2Int b) {
        return {Core::WrappingSubtract(a.X, b.X), Core::WrappingSubtract(a.Y, b.Y)};
    }
    friend constexpr Vector2Int operator*(Vector2Int a, Vector2Int b) {
        return {Core::WrappingMultiply(a.X, b.X), Core::WrappingMultiply(a.Y, b.Y)};
    }
    friend constexpr Vector2Int operator*(Vector2Int a, int n) { return a * Vector2Int(n, n); }
    // Exact, unlike the tolerant comparison of Vector2, and so consistent with the hash.
    friend constexpr bool operator==(Vector2Int, Vector2Int) = default;
    // Different cells may share a value: (1, 0) gives 1, and (5, 1) gives 5 ^ 4, also 1. Equality
    // has to decide.
    constexpr int GetHashCode() const { return X ^ (Y << 2); }
};

inline constexpr Vector2Int Vector2Int::up{0, 1};
inline constexpr Vector2Int Vector2Int::down{0, -1};
inline constexpr Vector2Int Vector2Int::left{-1, 0};
inline constexpr Vector2Int Vector2Int::right{1, 0};

} // namespace Game::Common::Base

template <> struct std::hash<Game::Common::Base::Vector2Int> {
    size_t operator()(Game::Common::Base::Vector2Int vector) const { return vector.GetHashCode(); }
};

template <> struct fmt::formatter<Game::Common::Base::Vector2Int> {
    // Takes no format options: parsing stops where it begins, so only a plain {} works.
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(Game::Common::Base::Vector2Int vector, format_context& context) const {
        return fmt::format_to(context.out(), "({}, {})", vector.X, vector.Y);
    }
};
