/*
 * Checks the helpers that build an arena's pictures: a stretched ground, the fog around it,
 * sprites set on a parent, and sorting groups. Results are compared as sizes and positions in
 * scene units, where 100 pixels make one unit.
 */
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Client/Engine/Fight/MatchView/SortingExtensions.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Game::Client::Engine::Fight::Services {

using namespace Kit;

class GraphicManagerTest : public TestStage {};

TEST_F(GraphicManagerTest, FogSurroundsTheGround) {
    const auto arena = SceneObject::Create("Arena");
    // The small picture is stretched to the size asked for: 1024 / 100 = 10.24 by 512 / 100 =
    // 5.12.
    const auto ground = GraphicManager::CreateHugeBackground(arena, Picture::Blank(4, 4), {1024, 512}, 100);
    EXPECT_EQ(ground->Bounds().Size, (Vector2{10.24f, 5.12f}));
    EXPECT_EQ(ground->Object()->Parent(), arena);

    const auto fog = SceneObject::Create("Fog");
    fog->Add<SpriteRenderer>()->SetMode(SpriteMode::Tiled);
    const auto borders = GraphicManager::CreateBorderFog(*ground, *fog);
    ASSERT_EQ(borders->ChildCount(), 4);
    std::string strips;
    for (int i = 0; i < 4; ++i) {
        const auto strip = borders->Child(i);
        const auto place = strip->Transform().Position();
        strips += fmt::format("({:.2f}, {:.2f}) {:.2f}; ", place.X, place.Y,
                              strip->Get<SpriteRenderer>()->Size().Y);
    }
    // Each strip's centre lies 2.56 outside the ground's edge: 5.12 + 2.56 = 7.68 at the sides,
    // 2.56 + 2.56 = 5.12 above and below. The lengths are the ground's sides plus 20: 25.12 and
    // 30.24.
    EXPECT_EQ(strips, "(-7.68, 0.00) 25.12; (7.68, 0.00) 25.12; (0.00, 5.12) 30.24; (0.00, -5.12) 30.24; ");
}

TEST_F(GraphicManagerTest, SpritesLieWithAChosenPointOnTheirParent) {
    const auto parent = SceneObject::Create("Wall");
    const auto sprite = Sprite::Of(Picture::Blank(200, 100));
    sprite->SetName("atlases/walls/tile_x");
    const auto renderer = GraphicManager::CreateSpriteRenderer(sprite);
    EXPECT_EQ(renderer->Mode(), SpriteMode::Tiled);
    // The object is named after the last part of the sprite's path.
    EXPECT_EQ(renderer->Object()->Name(), "tile_x");
    // The sprite measures 2 by 1, and its upper left corner is to lie on the parent, so its centre
    // moves by half its size: right by 1 and down by 0.5.
    GraphicManager::AttachSprite(parent, renderer, {0, 1});
    EXPECT_EQ(renderer->Transform()->LocalPosition().Flat(), (Vector2{1, -0.5f}));
    EXPECT_FALSE(GraphicManager::CreateSpriteRenderer(nullptr));

    // Layers are found by name, so the names are set before the first group is made.
    SortingLayer::SetNames({"Default", "Traps", "Main"});
    const auto group = MatchView::SetLayer(parent, MatchView::SortingLayer::Main, 5);
    // A second call changes the group that is there, with both its layer and its order.
    EXPECT_EQ(MatchView::SetLayer(parent, MatchView::SortingLayer::Traps, 2), group);
    EXPECT_EQ(group->SortingLayer.Name(), "Traps");
    EXPECT_EQ(group->SortingOrder, 2);
}

} // namespace Game::Client::Engine::Fight::Services
