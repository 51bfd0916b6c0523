#include "Kit/Draw/Mesh.h"

namespace Kit {

namespace {

/// A triangle that four straight cuts make into a polygon of at most seven corners.
struct Polygon {
    std::array<Vertex, 7> Corners;
    int Count = 0;

    void Add(const Vertex& corner) { Corners[static_cast<size_t>(Count++)] = corner; }

    /// Keeps what lies on the side of the line where `side(position)` is not negative.
    template <class Side> void Cut(Side side) {
        const Polygon whole = std::exchange(*this, {});
        for (int i = 0; i < whole.Count; ++i) {
            const Vertex& from = whole.Corners[static_cast<size_t>(i)];
            const Vertex& to = whole.Corners[static_cast<size_t>((i + 1) % whole.Count)];
            const float a = side(from.Position), b = side(to.Position);
            if (a >= 0) Add(from);
            if ((a >= 0) == (b >= 0)) continue;
            const float t = a / (a - b);
            Add({Lerp(from.Position, to.Position, t), Lerp<Color>(from.Color, to.Color, t),
                 Lerp(from.Uv, to.Uv, t)});
        }
    }
};

} // namespace

void Mesh::Clear() {
    Vertices.clear();
    Triangles.clear();
}

void Mesh::AddQuad(const Rect& place, const Rect& uv, Color32 color) {
    const int first = static_cast<int>(Vertices.size());
    for (const Vector2 corner : {Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}})
        Vertices.push_back({place.At(corner), color, uv.At(corner)});
    for (const int i : {0, 1, 2, 2, 3, 0}) Triangles.push_back(first + i);
}

void Mesh::AddPart(const Mesh& from, const Rect& within) {
    const Vector2 min = within.Min, max = within.Max();
    for (size_t i = 0; i + 2 < from.Triangles.size(); i += 3) {
        Polygon part;
        for (size_t k = 0; k < 3; ++k) part.Add(from.Vertices[static_cast<size_t>(from.Triangles[i + k])]);
        part.Cut([&](Vector2 p) { return p.X - min.X; });
        part.Cut([&](Vector2 p) { return max.X - p.X; });
        part.Cut([&](Vector2 p) { return p.Y - min.Y; });
        part.Cut([&](Vector2 p) { return max.Y - p.Y; });
        const int first = static_cast<int>(Vertices.size());
        Vertices.insert(Vertices.end(), part.Corners.begin(), part.Corners.begin() + part.Count);
        for (int k = 2; k < part.Count; ++k)
            Triangles.insert(Triangles.end(), {first, first + k - 1, first + k});
    }
}

Rect Mesh::Bounds() const {
    if (Vertices.empty()) return {};
    Vector2 min = Vertices[0].Position, max = min;
    for (const Vertex& vertex : Vertices) {
        min = {std::min(min.X, vertex.Position.X), std::min(min.Y, vertex.Position.Y)};
        max = {std::max(max.X, vertex.Position.X), std::max(max.Y, vertex.Position.Y)};
    }
    return Rect::Between(min, max);
}

} // namespace Kit
