/*
 * Turns a row of points into a strip of triangles, with two vertices at each corner, one on either
 * side of the line. New points or changed members only mark the mesh as old; Bounds and Draw build
 * it again when they next need it. With fewer than two points the mesh is empty and Draw adds no
 * item.
 */
#include "Kit/Draw/LineRenderer.h"

#include "Kit/Scene/Transform.h"

#include <numbers>

namespace Kit {

MEMBERS(LineRenderer);

namespace {

Vector2 Across(Vector2 direction) {
    return {-direction.Y, direction.X};
}

} // namespace

void LineRenderer::SetPoints(std::span<const Vector2> points) {
    _points.assign(points.begin(), points.end());
    _isBuilt = false;
}

Rect LineRenderer::Bounds() const {
    if (!_isBuilt) Build();
    // Points in the world give bounds in the world, which are brought back into the object's space
    // here.
    return IsInWorld ? Transform()->World().Inverse().Around(_bounds) : _bounds;
}

void LineRenderer::Draw(std::vector<DrawItem>& items) {
    if (!_isBuilt) Build();
    if (_mesh.Triangles.empty()) return;
    items.push_back(Item(_mesh));
    // Such points must not be moved by the object's place as well.
    if (IsInWorld) items.back().Place = {};
}

Vector2 LineRenderer::Direction(size_t from, size_t to) const {
    return Normalized(_points[to] - _points[from]);
}

void LineRenderer::Build() const {
    // Set before the early return, so that too few points aren't built anew at each call.
    _isBuilt = true;
    _mesh.Clear();
    _bounds = {};
    const size_t count = _points.size();
    if (count < 2) return;

    const size_t corners = IsClosed() ? count + 1 : count; // a closed line comes to its first point twice
    float length = 0;
    for (size_t i = 1; i < corners; ++i) length += Distance(_points[i - 1], _points[i % count]);

    float way = 0;
    for (size_t i = 0; i < corners; ++i) {
        const size_t here = i % count;
        const bool hasBefore = i > 0 || IsClosed();
        const bool hasNext = i + 1 < corners || IsClosed();
        const size_t next = (here + 1) % count, before = (here + count - 1) % count;
        auto in = hasBefore ? Direction(before, here) : Direction(here, next);
        auto out = hasNext ? Direction(here, next) : in;
        if (in == Vector2()) in = out; // two points in one place
        if (out == Vector2()) out = in;

        // For (0, 0), (3, 0), (3, 4) the length is 7, and the middle point has the share 3 / 7.
        if (i > 0) way += Distance(_points[before], _points[here]);
        const float share = length > 0 ? way / length : 0;
        const Color32 color = Lerp(StartColor(), EndColor(), share);
        // In a corner the sides meet farther out, but a sharp one doesn't become a spike.
        const auto middle = Normalized(in + out);
        // The dot is the cosine of half the turn: a right angle gives 1 / 0.71 = 1.41; from 120
        // degrees on it stays at 2.
        const float stretch = 1 / std::max(Dot(middle, in), 0.5f);
        const auto side = Across(middle) * (std::lerp(StartWidth(), EndWidth(), share) / 2 * stretch);

        const auto first = static_cast<int>(_mesh.Vertices.size());
        _mesh.Vertices.push_back({.Position = _points[here] + side, .Color = color});
        _mesh.Vertices.push_back({.Position = _points[here] - side, .Color = color});
        // Corners 2 and 3 are the vertices that the next round adds, so the last round must not
        // add triangles.
        if (i + 1 < corners)
            for (const int corner : {0, 1, 2, 1, 3, 2}) _mesh.Triangles.push_back(first + corner);
    }
    if (IsRound() && !IsClosed()) {
        // A cap bulges a quarter turn on from its side. Both directions point into the line, so
        // both caps bulge out of it.
        AddCap(_points.front(), Across(Direction(0, 1)) * (StartWidth() / 2), StartColor());
        AddCap(_points.back(), Across(Direction(count - 1, count - 2)) * (EndWidth() / 2), EndColor());
    }
    _bounds = _mesh.Bounds();
}

void LineRenderer::AddCap(Vector2 middle, Vector2 side, Color32 color) const {
    constexpr int Steps = 6;
    const auto first = static_cast<int>(_mesh.Vertices.size());
    _mesh.Vertices.push_back({.Position = middle, .Color = color});
    for (int i = 0; i <= Steps; ++i) {
        const float angle = std::numbers::pi_v<float> * static_cast<float>(i) / Steps;
        const auto turned = side * std::cos(angle) + Across(side) * std::sin(angle);
        _mesh.Vertices.push_back({.Position = middle + turned, .Color = color});
        // The vertex just added has the index i + 1, as the middle is 0; the first has no
        // neighbour yet.
        if (i > 0)
            for (const int corner : {0, i, i + 1}) _mesh.Triangles.push_back(first + corner);
    }
}

} // namespace Kit
