/*
 * Checks that cutting a mesh, to a rectangle or at the edges of repeating pictures, keeps its
 * area, colours and picture coordinates. AreaOf measures the results by their triangles.
 */
#include "Kit/Draw/Mesh.h"

#include <gtest/gtest.h>

namespace Kit {

namespace {

float AreaOf(const Mesh& mesh) {
    float area = 0;
    for (size_t i = 0; i < mesh.Triangles.size(); i += 3) {
        const auto at = [&](size_t k) {
            return mesh.Vertices[static_cast<size_t>(mesh.Triangles[i + k])].Position;
        };
        const Vector2 a = at(1) - at(0), b = at(2) - at(0);
        // Half the cross product of two sides; the absolute value makes the direction of the
        // corners irrelevant.
        area += std::abs(a.X * b.Y - a.Y * b.X) / 2;
    }
    return area;
}

} // namespace

TEST(Mesh, APartHasTheShapeAndColoursOfTheWhole) {
    constexpr Color32 Black = {0, 0, 0}, White = {255, 255, 255};
    Mesh diamond;
    diamond.AddQuad({{{{0, 1}, Black}, {{1, 0}, White}, {{0, -1}, Black}, {{-1, 0}, Black}}});
    Mesh part;
    // The square's corners just touch the diamond's edges, as 0.5 + 0.5 = 1, so nothing is missing
    // and the area is 1.
    part.AddPart(diamond, {{-0.5f, -0.5f}, {1, 1}});
    EXPECT_FLOAT_EQ(AreaOf(part), 1);
    EXPECT_EQ(part.Bounds(), (Rect{{-0.5f, -0.5f}, {1, 1}}));

    Mesh fade;
    fade.AddQuad({{{{0, 1}, Black}, {{2, 1}, White}, {{2, 0}, White}, {{0, 0}, Black}}});
    part.Clear();
    // Just x from 1 to 2 overlaps. The new corners at x = 1 are halfway from black to white, hence
    // 128.
    part.AddPart(fade, {{1, 0}, {5, 5}});
    EXPECT_FLOAT_EQ(AreaOf(part), 1);
    for (const Vertex& corner : part.Vertices)
        EXPECT_NEAR(corner.Color.R, corner.Position.X == 1 ? 128 : 255, 1);
}

TEST(Mesh, RepeatingPicturesCutItWithoutLosingAnyOfIt) {
    const Rect place = {{-1, -1}, {2, 2}};
    // The last piece has no height in the picture, yet must keep its area.
    for (const Rect& uv : {Rect{{0, 0}, {1, 1}}, Rect{{-0.5f, 3}, {2.5f, 2}}, Rect{{0, 0.5f}, {3, 0}}}) {
        Mesh whole, cut;
        whole.AddQuad(place, uv);
        whole.AddQuad(
            {Vertex{{0, 2}, {}, {0, 2}}, {{2, 0}, {}, {2, 2}}, {{0, -2}, {}, {2, 0}}, {{-2, 0}, {}, {0, 0}}});
        cut.AddRepeating(whole);
        EXPECT_NEAR(AreaOf(cut), AreaOf(whole), 1e-4f);
        for (const Vertex& vertex : cut.Vertices)
            EXPECT_TRUE((Rect{{-1e-5f, -1e-5f}, {1.00002f, 1.00002f}}).Contains(vertex.Uv));
    }
}

} // namespace Kit
