#pragma once

#include "Kit/Base/Color.h"
#include "Kit/Base/Rect.h"

#include <vector>

namespace Kit {

struct Vertex {
    Vector2 Position;
    Color32 Color = {255, 255, 255};
    Vector2 Uv; // the place in the picture: (0, 0) is its lower left corner, (1, 1) its upper right one
};

/// The corners of a quad as fractions of its sides. Drawing in memory is exact for upright quads that begin
/// at the upper left.
inline constexpr std::array<Vector2, 4> QuadCorners = {{{0, 1}, {1, 1}, {1, 0}, {0, 0}}};

/// Triangles over corners that they share.
struct Mesh {
    std::vector<Vertex> Vertices;
    std::vector<int> Triangles; // three indexes of vertices for each; both of its sides are seen

    /// Keeps the memory for the next build.
    void Clear();
    void AddQuad(const Rect& place, const Rect& uv = {{0, 0}, {1, 1}}, Color32 color = {255, 255, 255});
    /// One that may be turned: the corners in the order of QuadCorners.
    void AddQuad(const std::array<Vertex, 4>& corners);
    /// What of another mesh lies within a rectangle.
    void AddPart(const Mesh& from, const Rect& within);
    /// Another mesh, cut where its picture begins anew, so that all places in the picture are between 0
    /// and 1.
    void AddRepeating(const Mesh& from);
    /// The quad whose triangles begin at this index, if it is upright and of one colour: its upper left
    /// corner, which the others follow. Else null.
    const Vertex* UprightQuad(size_t triangle) const;
    /// The smallest rectangle around it.
    Rect Bounds() const;

private:
    void AddPart(const Vertex* quad, const Rect& within);
};

} // namespace Kit
