/*
 * Builds triangle meshes and cuts them to rectangles. AddPart looks for upright quads first and
 * cuts them as rectangles, so that they stay quads; other triangles go through Polygon, with one
 * cut for each side of the rectangle. AddRepeating uses the same cutting on places in the picture,
 * which it swaps with the positions meanwhile. AddQuad and UprightQuad depend on the same order of
 * indexes: what one writes, the other recognises.
 */
#include "Kit/Draw/Mesh.h"

namespace Kit {

namespace {

// Both triangles share the corners 0 and 2. UprightQuad compares with this very order.
constexpr int QuadTriangles[] = {0, 1, 2, 2, 3, 0};

/// A triangle that four straight cuts make into a polygon of at most seven corners, unless it is so flat that
/// rounding bends it; nobody sees then what is missing.
struct Polygon {
    // Three corners, and one more at most for each of the four cuts.
    std::array<Vertex, 7> Corners;
    int Count = 0;

    void Add(const Vertex& corner) {
        // A corner too many is dropped, so nothing is written past the array.
        if (Count < std::ssize(Corners)) Corners[static_cast<size_t>(Count++)] = corner;
    }

    /// Keeps what lies on the side of the line where `side(position)` is not negative.
    template <class Side> void Cut(Side side) {
        // Empties this polygon, which the loop then fills again from the copy.
        const Polygon whole = std::exchange(*this, {});
        for (int i = 0; i < whole.Count; ++i) {
            const Vertex& from = whole.Corners[static_cast<size_t>(i)];
            const Vertex& to = whole.Corners[static_cast<size_t>((i + 1) % whole.Count)];
            const float a = side(from.Position), b = side(to.Position);
            if (a >= 0) Add(from);
            if (a * b >= 0) continue; // a corner on the line must not come twice
            // The distances have opposite signs here, so a - b isn't zero. With a = 3 and b = -1
            // the new corner lies at 3 / 4 of the way.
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
    std::array<Vertex, 4> corners;
    for (size_t i = 0; i < 4; ++i) corners[i] = {place.At(QuadCorners[i]), color, uv.At(QuadCorners[i])};
    AddQuad(corners);
}

void Mesh::AddQuad(const std::array<Vertex, 4>& corners) {
    const int first = static_cast<int>(Vertices.size());
    Vertices.insert(Vertices.end(), corners.begin(), corners.end());
    for (const int i : QuadTriangles) Triangles.push_back(first + i);
}

const Vertex* Mesh::UprightQuad(size_t triangle) const {
    // The index counts entries of Triangles, not triangles, and a quad takes six of them.
    if (triangle + 6 > Triangles.size()) return nullptr;
    const int first = Triangles[triangle];
    // A match also shows that the four corners follow each other in Vertices, which the reads
    // below rely on.
    for (size_t i = 0; i < 6; ++i)
        if (Triangles[triangle + i] != first + QuadTriangles[i]) return nullptr;
    const Vertex* at = &Vertices[static_cast<size_t>(first)];
    const auto isUpright = [at](Vector2 Vertex::*place) {
        return (at[0].*place).Y == (at[1].*place).Y && (at[1].*place).X == (at[2].*place).X &&
               (at[2].*place).Y == (at[3].*place).Y && (at[3].*place).X == (at[0].*place).X;
    };
    // From the lower left corner to the upper right one. It may be negative, so mirrored quads
    // count too; flat ones are left to the cutting of triangles.
    const Vector2 size = at[1].Position - at[3].Position;
    const bool hasOneColor =
        at[0].Color == at[1].Color && at[0].Color == at[2].Color && at[0].Color == at[3].Color;
    const bool isUprightQuad =
        size.X != 0 && size.Y != 0 && isUpright(&Vertex::Position) && isUpright(&Vertex::Uv);
    return isUprightQuad && hasOneColor ? at : nullptr;
}

void Mesh::AddPart(const Mesh& from, const Rect& within) {
    const Vector2 min = within.Min, max = within.Max();
    for (size_t i = 0; i + 2 < from.Triangles.size(); i += 3) {
        if (const Vertex* quad = from.UprightQuad(i)) {
            AddPart(quad, within);
            // With the step of the loop this passes over both triangles of the quad.
            i += 3;
            continue;
        }
        Polygon part;
        for (size_t k = 0; k < 3; ++k) part.Add(from.Vertices[static_cast<size_t>(from.Triangles[i + k])]);
        part.Cut([&](Vector2 p) { return p.X - min.X; });
        part.Cut([&](Vector2 p) { return max.X - p.X; });
        part.Cut([&](Vector2 p) { return p.Y - min.Y; });
        part.Cut([&](Vector2 p) { return max.Y - p.Y; });
        const int first = static_cast<int>(Vertices.size());
        Vertices.insert(Vertices.end(), part.Corners.begin(), part.Corners.begin() + part.Count);
        // A fan around the first corner: five corners give (0, 1, 2), (0, 2, 3) and (0, 3, 4).
        // Fewer than three give no triangle.
        for (int k = 2; k < part.Count; ++k)
            Triangles.insert(Triangles.end(), {first, first + k - 1, first + k});
    }
}

void Mesh::AddRepeating(const Mesh& from) {
    constexpr float MostTiles = 4096; // more would be too small to see
    const auto swapPlaces = [](Mesh& mesh, size_t first) {
        for (size_t i = first; i < mesh.Vertices.size(); ++i)
            std::swap(mesh.Vertices[i].Position, mesh.Vertices[i].Uv);
    };
    static Mesh inPicture; // the picture's places are cut like positions
    // A copy, as the swap must leave the other mesh as it is; being static, it keeps its memory
    // between calls.
    inPicture = from;
    swapPlaces(inPicture, 0);
    const Rect bounds = inPicture.Bounds();
    const Vector2 min = {std::floor(bounds.Min.X), std::floor(bounds.Min.Y)};
    // Places from -0.5 to 1.5 begin at -1 and need 2 + 1 = 3 tiles. Where they are all 0, floor
    // and ceil meet, and the least of 1 still gives a tile.
    const Vector2 tiles = {std::max(std::ceil(bounds.Max().X) - min.X, 1.0f),
                           std::max(std::ceil(bounds.Max().Y) - min.Y, 1.0f)};
    // Put as a negation so that a product that is NaN ends here too, instead of in the loops. The
    // mesh is then added with its places uncut.
    if (!(tiles.X * tiles.Y <= MostTiles)) return AddPart(from, from.Bounds());
    for (float y = 0; y < tiles.Y; ++y)
        for (float x = 0; x < tiles.X; ++x) {
            const Rect tile{min + Vector2(x, y), {1, 1}};
            const size_t first = Vertices.size();
            AddPart(inPicture, tile);
            // Positions still hold the places in the picture: in the tile at -1, -0.5 becomes 0.5.
            // Only then are the new vertices swapped back; those before them are right already.
            for (size_t i = first; i < Vertices.size(); ++i) Vertices[i].Position -= tile.Min;
            swapPlaces(*this, first);
        }
}

/// Of an upright quad.
void Mesh::AddPart(const Vertex* quad, const Rect& within) {
    const Rect place = Rect::Between(quad[3].Position, quad[1].Position);
    const Rect uv = Rect::Between(quad[3].Uv, quad[1].Uv);
    const auto part = [](float value, float from, float size) {
        return size != 0 ? Clamp01((value - from) / size) : 0;
    };
    const Vector2 max = within.Max();
    // The cut in fractions of the quad, which serve for the picture as well: a quad from 2 to 6
    // within 3 to 5 keeps 0.25 to 0.75 of both.
    const Rect cut = Rect::Between(
        {part(within.Min.X, place.Min.X, place.Size.X), part(within.Min.Y, place.Min.Y, place.Size.Y)},
        {part(max.X, place.Min.X, place.Size.X), part(max.Y, place.Min.Y, place.Size.Y)});
    // Outside the rectangle both ends are clamped to the same fraction.
    if (cut.Size.X == 0 || cut.Size.Y == 0) return;
    AddQuad(Rect::Between(place.At(cut.Min), place.At(cut.Max())),
            Rect::Between(uv.At(cut.Min), uv.At(cut.Max())), quad->Color);
}

Rect Mesh::Bounds() const {
    if (Vertices.empty()) return {};
    // Begins at a vertex and not at zero, which may lie outside the mesh.
    Vector2 min = Vertices[0].Position, max = min;
    for (const Vertex& vertex : Vertices) {
        min = Least(min, vertex.Position);
        max = Greatest(max, vertex.Position);
    }
    return Rect::Between(min, max);
}

} // namespace Kit
