/*
 * Looks at the mesh, the bounds and the place that a line hands over for drawing, without a
 * screen.
 */
#include "Kit/Draw/LineRenderer.h"
#include "Kit/Scene/SceneObject.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

struct LineRendererTest : TestStage {
    const Handle<LineRenderer> Line = SceneObject::Create("line")->Add<LineRenderer>();

    DrawItem Drawn() {
        std::vector<DrawItem> items;
        Line->Draw(items);
        return items.at(0);
    }
};

TEST_F(LineRendererTest, CornersKeepTheWidth) {
    Line->SetStartWidth(2);
    Line->SetEndWidth(2);
    Line->SetEndColor(Color::Black);
    Line->SetPoints(std::vector<Vector2>{{0, 0}, {10, 0}, {10, 10}});
    const auto& vertices = Drawn().Mesh->Vertices;
    ASSERT_EQ(vertices.size(), 6);
    // The line is 2 wide, so at the corner (10, 0) its edges meet one unit inwards and one
    // outwards on both axes.
    EXPECT_LT(Distance(vertices[2].Position, {9, 1}), 1e-4f);
    EXPECT_LT(Distance(vertices[3].Position, {11, -1}), 1e-4f);
    // The corner is halfway along the line, hence halfway to black.
    EXPECT_EQ(vertices[2].Color.R, 128);

    Line->SetIsClosed(true);
    // Closing adds a third stretch; three stretches of two triangles have 18 indices.
    EXPECT_EQ(Drawn().Mesh->Triangles.size(), 18);
}

TEST_F(LineRendererTest, PointsInTheWorldStayThere) {
    Line->Transform()->SetPosition({100, 0});
    Line->SetPoints(std::vector<Vector2>{{0, 0}, {1, 0}});
    EXPECT_EQ(Line->WorldBounds().Min.X, 100);
    Line->IsInWorld = true;
    // The same points no longer move with the object.
    EXPECT_NEAR(Line->WorldBounds().Min.X, 0, 1e-4f);
    EXPECT_EQ(Drawn().Place.Point({1, 0, 0}).X, 1);
    Line->SetPoints({});
    std::vector<DrawItem> items;
    Line->Draw(items);
    EXPECT_TRUE(items.empty());
}

} // namespace Kit
