#pragma once

#include "Game/Common/Base/Vector2.h"

#include <optional>

namespace Game::Common::Base {

/// An axis-aligned rectangle: its left bottom corner and its extents, which may be zero or negative.
struct Rect {
    RECORD_TABLE(Rect);

    /// Assigning x or y moves the rectangle; the setters named after edges move that edge alone.
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    constexpr Rect() = default;
    constexpr Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
    constexpr Rect(Vector2 position, Vector2 size) : Rect(position.x, position.y, size.x, size.y) {}
    static constexpr Rect MinMaxRect(float xmin, float ymin, float xmax, float ymax) {
        return {xmin, ymin, xmax - xmin, ymax - ymin};
    }
    static constexpr Rect FromCenterSize(Vector2 center, Vector2 size) {
        return {center - size * 0.5f, size};
    }

    constexpr Vector2 Position() const { return {x, y}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return {x + width * 0.5f, y + height * 0.5f}; }
    constexpr Vector2 Min() const { return {x, y}; }
    constexpr Vector2 Max() const { return {XMax(), YMax()}; }
    constexpr float XMax() const { return width + x; }
    constexpr float YMax() const { return height + y; }

    // These move the rectangle.
    void SetPosition(Vector2 value);
    void SetCenter(Vector2 value);

    // These keep the opposite edges, SetSize the left bottom corner.
    void SetMin(Vector2 value);
    void SetMax(Vector2 value);
    void SetX(float value);
    void SetYMin(float value);
    void SetXMax(float value) { width = value - x; }
    void SetYMax(float value) { height = value - y; }
    void SetSize(Vector2 value);

    /// The left and bottom edges belong to the rectangle, the others don't.
    constexpr bool Contains(Vector2 point) const {
        return x <= point.x && point.x < x + width && y <= point.y && point.y < y + height;
    }
    /// What both cover; none when they are apart, an empty rectangle when they only touch.
    std::optional<Rect> Intersect(const Rect& other) const;
    /// Moves every edge outwards.
    Rect Expand(Vector2 indents) const;
    Rect Shrink(Vector2 indents) const { return Expand(-indents); }
    Rect Shrink(float indent) const { return Expand({-indent, -indent}); }

    friend constexpr bool operator==(const Rect& a, const Rect& b) {
        return a.x == b.x && a.y == b.y && a.width == b.width && a.height == b.height;
    }
    /// Exact too, but NaN equals NaN.
    bool Equals(const Rect& other) const { return Core::RecordsEqual(RecordOf_(), this, &other); }
    int GetHashCode() const;
};

} // namespace Game::Common::Base

template <> struct std::hash<Game::Common::Base::Rect> {
    size_t operator()(const Game::Common::Base::Rect& rect) const { return rect.GetHashCode(); }
};

template <> struct fmt::formatter<Game::Common::Base::Rect> {
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(const Game::Common::Base::Rect& rect, format_context& context) const {
        return fmt::format_to(context.out(), "{} {}", rect.Min(), rect.Max());
    }
};
