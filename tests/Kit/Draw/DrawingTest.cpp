/*
 * Draws small scenes into a screen kept in memory and compares single pixels, the order of drawing
 * and the answers of cameras. The fixture sets up the layers, the screen and a camera, in that
 * order, and takes the screen away at the end. A test builds its objects, calls Draw, which draws
 * one frame and keeps a copy of the screen, and then asks Pixel about that copy. A change to the
 * scene therefore shows in Pixel after the next Draw. With 600 pixels for ten units, one unit is
 * 60 pixels, and the origin lies at pixel 400, 300.
 */
#include "Kit/Draw/Drawing.h"
#include "Kit/Draw/MeshRenderer.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Platform/SdlScreen.h"
#include "Kit/Scene/SceneObject.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"

#include <gtest/gtest.h>

namespace Kit {

/// An 800 × 600 picture in memory, a camera that sees ten units of height, and squares to look at.
class DrawingTest : public TestStage {
protected:
    DrawingTest() {
        // The names run from the back to the front: whatever is in Traps is drawn before anything
        // in Main, whatever their places and orders.
        SortingLayer::SetNames({"Default", "Traps", "Main"});
        Drawing::SetScreen(SdlScreen::Memory(800, 600));
        Camera = SceneObject::Create("Camera")->Add<Kit::Camera>();
    }
    // Drawing holds the screen statically, so it would outlive the test if it were not taken away
    // here.
    ~DrawingTest() override { Drawing::SetScreen(nullptr); }

    static Handle<MeshRenderer> Square(std::string name, Color32 color, Vector2 place,
                                       std::string_view layer = "Main", Handle<SceneObject> parent = {}) {
        const auto object = SceneObject::Create(std::move(name), parent);
        object->Transform().SetLocalPosition(place);
        const auto renderer = object->Add<MeshRenderer>();
        Mesh mesh;
        // The quad is centred on the object, so a square at x = 1 covers the pixels from 430 to
        // 490.
        mesh.AddQuad({{-0.5f, -0.5f}, {1, 1}});
        renderer->SetMesh(mesh);
        renderer->Color = color;
        renderer->SortingLayer = SortingLayer(layer);
        return renderer;
    }
    /// The names of what is drawn, from the back to the front.
    static std::string Order() {
        std::string names;
        for (const DrawView& view : Drawing::Views())
            for (const DrawItem& item : view.Items)
                names += (names.empty() ? "" : " ") + item.Renderer->Object()->Name();
        return names;
    }
    void Draw() {
        Drawing::DrawFrame();
        // The null stands for the screen; tests of cameras that draw into pictures pass the
        // camera's target instead.
        _shown = Drawing::Read(nullptr);
    }
    /// Of what was drawn last, from the lower left corner.
    Color32 Pixel(int x, int y) const { return _shown->Pixels()[static_cast<size_t>((599 - y) * 800 + x)]; }

    static constexpr Color32 Red = {255, 0, 0}, Green = {0, 255, 0}, Blue = {0, 0, 255}, Black = {0, 0, 0};
    Handle<Kit::Camera> Camera;

private:
    Core::Ref<Picture> _shown;
};

TEST_F(DrawingTest, WhatIsLowerOnTheMapStandsInFront) {
    Square("red", Red, {1, 0});
    Square("green", Green, {1, 0.2f});
    const auto trap = SceneObject::Create("Trap");
    trap->Add<SortingGroup>()->SortingLayer = SortingLayer("Traps");
    // The order of 100 counts just within the group. The group as a whole lies in Traps, so blue
    // is still drawn before all that is in Main.
    Square("blue", Blue, {0, 0}, "Main", trap)->SortingOrder = 100;
    // At y = -3 it would stand in front of red and green, but the order is compared before the
    // height, so -1 puts it behind them.
    Square("floor", Green, {7, -3})->SortingOrder = -1; // half of it can be seen
    Draw();
    EXPECT_EQ(Order(), "blue floor green red");
    // Red covers the rows 270 to 330 and green 282 to 342. Both reach row 300, where the lower red
    // wins; at row 335 there is green alone.
    EXPECT_EQ(Pixel(460, 300), Red);
    EXPECT_EQ(Pixel(460, 335), Green);
    EXPECT_EQ(Pixel(340, 300), Black);
    EXPECT_EQ(Pixel(300 + 90, 300), Blue);
}

// Red stands a little higher and is thus drawn first, so its failure comes before green has been
// drawn. The frame must go on, and the error must name the object, the kind of renderer and the
// message.
TEST_F(DrawingTest, AnItemThatFailsSparesTheOthers) {
    Program::Register("Test/Broken",
                      [](const DrawItem&, Brush&) { Core::Fail(Core::ErrorKind::Plain, "broken"); });
    const auto material = Core::Make<Material>();
    material->Program = Program("Test/Broken");
    Square("red", Red, {0, 0.1f})->Material = material;
    Square("green", Green, {0, 0});
    Draw();
    EXPECT_EQ(Pixel(400, 300), Green);
    EXPECT_EQ(TakeErrors(), "red (MeshRenderer): broken\n");
}

/// A square that the shapes of others cut.
class CutSquare : public MeshRenderer {
    CLASS(CutSquare, MeshRenderer)
public:
    // The base class makes the item, and the cuts are then written into the last one in the list.
    // This relies on the base having added an item, so the square needs its mesh before it is
    // drawn. Cut and Clip are read anew at each drawing, which lets a test change them between two
    // frames.
    void Draw(std::vector<DrawItem>& items) override {
        MeshRenderer::Draw(items);
        items.back().Masking = Cut;
        items.back().Clip = Clip;
    }
    Masking Cut;
    std::optional<Rect> Clip;
};
MEMBERS(CutSquare);

TEST_F(DrawingTest, ShapesCutWhatIsBehindThem) {
    const auto square = [](const char* name, Color32 color, float size, Vector2 place, Masking cut) {
        const auto object = SceneObject::Create(name);
        object->Transform().SetLocalPosition(place);
        const auto renderer = object->Add<CutSquare>();
        Mesh mesh;
        // The size is in units around the object's centre: 2 gives 120 pixels and 10 gives 600,
        // that is, from 100 to 700.
        mesh.AddQuad({{-size / 2, -size / 2}, {size, size}});
        renderer->SetMesh(mesh);
        renderer->Color = color;
        renderer->Cut = cut;
        return renderer;
    };
    Camera->Background = Color32(0, 0, 80);
    // 60 pixels are one unit; all is on one height, so that the younger is in front.
    const auto mask = square("mask", Blue, 2, {}, {});                        // 340 to 460
    const auto inner = square("inner", Green, 2, {1, 0}, {.By = mask.Get()}); // 400 to 460
    // Cuts add up along the chain: content is cut by inner, which is itself cut by mask. Of its
    // 600 pixels just those from 400 to 460 remain, so 430 is red, while 350 shows the mask itself
    // and 470 the background.
    const auto content = square("content", Red, 10, {}, {.By = inner.Get()});
    Draw();
    EXPECT_EQ(Pixel(350, 300), Blue);
    EXPECT_EQ(Pixel(430, 300), Red);
    EXPECT_EQ(Pixel(470, 300), Color32(0, 0, 80));

    Mesh unseen; // cuts all the same
    // With an alpha of 0 the mask leaves no colour at 350, but its shape still counts, so content
    // stays visible at 430.
    unseen.AddQuad({{-1, -1}, {2, 2}}, {{0, 0}, {1, 1}}, {0, 0, 255, 0});
    mask->SetMesh(unseen);
    Draw();
    EXPECT_EQ(Pixel(350, 300), Color32(0, 0, 80));
    EXPECT_EQ(Pixel(430, 300), Red);
    // The mask has to be visible again, since the checks below expect its blue wherever outside is
    // cut away.
    for (auto& corner : unseen.Vertices) corner.Color.A = 255;
    mask->SetMesh(unseen);

    // Inverted, the mask takes away what lies inside it: outside shows from 100 to 340 and from
    // 460 to 700. Pixel 90 is beyond its edge.
    const auto outside = square("outside", Red, 10, {}, {.By = mask.Get(), .IsInverted = true});
    Draw();
    EXPECT_EQ(Pixel(350, 300), Blue);
    EXPECT_EQ(Pixel(470, 300), Red);
    EXPECT_EQ(Pixel(110, 300), Red);
    EXPECT_EQ(Pixel(90, 300), Color32(0, 0, 80));

    outside->Cut = {.KeepsOutOfHoles = true};
    content->SetEnabled(false);
    // This replaces the whole cut, so inner is no longer held within the mask and its hole reaches
    // to 520. A hole paints nothing itself: at 410 the blue mask shows through it, and at 510,
    // beyond the mask, the background.
    inner->Cut = {.IsHole = true}; // 400 to 520
    Draw();
    EXPECT_EQ(Pixel(390, 300), Red);
    EXPECT_EQ(Pixel(410, 300), Blue);
    EXPECT_EQ(Pixel(510, 300), Color32(0, 0, 80));
    EXPECT_EQ(Pixel(530, 300), Red);

    outside->Cut = {};
    // The clip covers the pixels from 400 to 460 across and 300 to 360 upwards. The three samples
    // lie one pixel inside its lower left corner, below it and to the left of it.
    outside->Clip = Rect{{0, 0}, {1, 1}};
    Draw();
    EXPECT_EQ(Pixel(401, 301), Red);
    EXPECT_EQ(Pixel(401, 299), Blue);
    EXPECT_EQ(Pixel(399, 301), Blue);
}

TEST_F(DrawingTest, RepeatingPicturesBeginAnewBeyondTheirEdges) {
    const auto picture = Core::Make<Picture>(2, 1, std::vector<Color32>{Red, Blue});
    // The coordinates used below run from -1 to 1 and from 3 to 5, outside the picture's own 0 to
    // 1, so both meshes depend on this.
    picture->Repeats = true;
    const auto material = Core::Make<Material>();
    material->Picture = picture;
    const auto renderer = Square("sand", {255, 255, 255}, {0, 0});
    renderer->Material = material;
    const auto colors = [&] {
        Draw();
        // The square spans 340 to 460 and each picture 60 pixels: red to 370, blue to 400, then
        // red to 430 and blue to 460. The samples lie five pixels from the outer edges and from
        // the seam at 400, where a wrong neighbour would show first.
        return std::vector{Pixel(345, 300), Pixel(395, 300), Pixel(405, 300), Pixel(455, 300)};
    };
    // Two pictures side by side, 60 pixels wide each; the second mesh shows two rows of them.
    for (const Rect& uv : {Rect{{-1, 0}, {2, 1}}, Rect{{3, 0}, {2, 2}}}) {
        Mesh mesh;
        mesh.AddQuad({{-1, -1}, {2, 2}}, uv);
        renderer->SetMesh(mesh);
        EXPECT_EQ(colors(), (std::vector<Color32>{Red, Blue, Red, Blue}));
    }
}

// At 1,200 pixels the square is larger than the screen, so its corners are out of sight while its
// middle must still be drawn from the right parts of the picture.
TEST_F(DrawingTest, LargeTurnedPicturesAreShownWhole) {
    std::vector<Color32> pixels; // red and green above, blue below
    for (int y = 0; y < 512; ++y)
        for (int x = 0; x < 512; ++x) pixels.push_back(y >= 256 ? Blue : x < 256 ? Red : Green);
    const auto material = Core::Make<Material>();
    material->Picture = Core::Make<Picture>(512, 512, std::move(pixels));
    const auto square = Square("large", {255, 255, 255}, {});
    square->Material = material;
    auto& place = square->Object()->Transform();
    place.SetLocalScale({20, 20, 1}); // 1,200 pixels
    for (const float degrees : {0.0f, 10.0f, 100.0f, 190.0f, 280.0f}) {
        place.SetLocalAngles({0, 0, degrees});
        Draw();
        const float angle = degrees * std::numbers::pi_v<float> / 180;
        // Turns a point, given in pixels from the centre, as the square is turned. At 100 degrees
        // (-150, 150) becomes about (-122, -174), which is pixel 278, 126. The points are 212
        // pixels from the centre, so they stay on the screen at every angle.
        const auto at = [&](float x, float y) {
            return Pixel(static_cast<int>(400 + x * std::cos(angle) - y * std::sin(angle)),
                         static_cast<int>(300 + x * std::sin(angle) + y * std::cos(angle)));
        };
        EXPECT_EQ(at(-150, 150), Red) << degrees;
        EXPECT_EQ(at(150, 150), Green) << degrees;
        EXPECT_EQ(at(-150, -150), Blue) << degrees;
        EXPECT_EQ(at(150, -150), Blue) << degrees;
    }
}

TEST_F(DrawingTest, ScaledAndTurnedPartsOfAMeshKeepTheirOrder) {
    const auto material = Core::Make<Material>();
    material->Picture = Core::Make<Picture>(2, 2, std::vector<Color32>(4, {255, 255, 255}));
    const auto renderer = Square("parts", {255, 255, 255}, {0, 0});
    renderer->Material = material;
    Mesh mesh;
    // Adds a square standing on its corner, which reaches size units from the centre along both
    // axes. The corners go round from the top through the right, and their picture coordinates go
    // round the same way.
    const auto turned = [&](float size, Color32 color) {
        mesh.AddQuad({{{{0, size}, color, {0, 1}},
                       {{size, 0}, color, {1, 1}},
                       {{0, -size}, color, {1, 0}},
                       {{-size, 0}, color, {0, 0}}}});
    };
    // The parts overlap, and those added later must cover the earlier ones, although turned and
    // upright parts of different sizes alternate.
    turned(3, Red);
    mesh.AddQuad({{-1, -1}, {2, 2}}, {{0, 0}, {1, 1}}, Green);
    turned(0.8f, Blue);
    mesh.AddQuad({{-0.2f, -0.2f}, {0.4f, 0.4f}}, {{0, 0}, {1, 1}}, {255, 255, 255, 128});
    renderer->SetMesh(mesh);
    Draw();
    // Two units to the right is within the red shape's 180 pixels but beyond the green edge at 60.
    EXPECT_EQ(Pixel(400 + 120, 300), Red);
    // 54 pixels both ways is still inside the green square, but the sum of 108 is far outside the
    // blue shape, which ends where the two add up to 48.
    EXPECT_EQ(Pixel(400 + 54, 300 + 54), Green);
    EXPECT_EQ(Pixel(400 + 30, 300), Blue);
    // White with an alpha of 128 over blue lifts red from 0 to about 128 and leaves blue at 255.
    EXPECT_NEAR(Pixel(400, 300).R, 128, 2);
    EXPECT_EQ(Pixel(400, 300).B, 255);
}

TEST_F(DrawingTest, APartThatVanishesLeavesTheOthersSharp) {
    const auto material = Core::Make<Material>();
    material->Picture =
        Core::Make<Picture>(8, 1, std::vector<Color32>{Red, Blue, Red, Blue, Red, Blue, Red, Blue});
    const auto renderer = Square("parts", {255, 255, 255}, {0, 0});
    renderer->Material = material;
    Mesh mesh;
    // All eight colours are squeezed into 0.6 pixels here. The strong shrinking of this part must
    // not decide how finely the picture is read for the next one.
    mesh.AddQuad({{-3, 0}, {0.01f, 0.01f}});
    mesh.AddQuad({{-1, -1}, {2, 2}}); // 15 pixels for each colour
    renderer->SetMesh(mesh);
    Draw();
    // The stripes run from 340 to 355 in red and from 355 to 370 in blue; both samples are near
    // the middle of theirs. A blurred picture would mix the two and fall below 240.
    EXPECT_GT(Pixel(347, 300).R, 240);
    EXPECT_GT(Pixel(362, 300).B, 240);
}

TEST_F(DrawingTest, APartOfAPixelFillsItsPlace) {
    const auto material = Core::Make<Material>();
    material->Picture = Core::Make<Picture>(2, 2, std::vector<Color32>(4, Blue));
    const auto renderer = Square("fog", {255, 255, 255}, {0, 0});
    renderer->Material = material;
    Mesh mesh;
    // The piece is 0.1 of a picture two pixels high, that is, a fifth of a pixel. It must not be
    // rounded away to nothing.
    mesh.AddQuad({{-1, -1}, {2, 2}}, {{0.1f, 0.1f}, {0.8f, 0.1f}});
    renderer->SetMesh(mesh);
    Draw();
    EXPECT_EQ(Pixel(400, 300), Blue);
}

TEST_F(DrawingTest, SpritesStandOnTheirPivots) {
    // Red and green over blue and white, ten pixels to a unit.
    const auto picture = Core::Make<Picture>(2, 2, std::vector<Color32>{Red, Green, Blue, {255, 255, 255}});
    const auto sprite = Sprite::Of(picture, {0, 0});
    // One pixel of the picture is now one unit, so the sprite is 120 pixels wide and high. With
    // its pivot in the lower left corner it begins at 400, 300.
    sprite->PixelsPerUnit = 1;
    const auto renderer = SceneObject::Create("Sprite")->Add<SpriteRenderer>();
    renderer->SetSprite(sprite);
    Draw();
    const auto items = Drawing::ItemsOf(*renderer->Object());
    ASSERT_EQ(items.size(), 1u);
    EXPECT_EQ(Drawing::OnScreen(items[0]), (Rect{{400, 300}, {120, 120}}));
    EXPECT_EQ(Pixel(405, 415), Red);
    EXPECT_EQ(Pixel(515, 305), Color32(255, 255, 255));

    // One tile and a half in each direction.
    renderer->SetMode(SpriteMode::Tiled);
    renderer->SetSize({3, 3});
    Draw();
    // Tiles are 120 pixels wide, so 125 is at the start of the second one, where the lower left
    // colour comes again. At 175 the second tile is 55 pixels in, still within its first 60, and
    // the whole ends at 180.
    EXPECT_EQ(Pixel(400 + 125, 305), Blue);
    EXPECT_EQ(Pixel(400 + 175, 300 + 175), Blue);
    EXPECT_EQ(Pixel(400 + 185, 305), Black);

    // Borders keep their size, however large the whole is.
    sprite->Border = {1, 1, 0, 0};
    renderer->SetMode(SpriteMode::Stretched);
    Draw();
    EXPECT_EQ(Pixel(405, 305), Blue);
    EXPECT_EQ(Pixel(400 + 175, 300 + 175), Green);

    picture->Write(0, 1, 1, std::array{Red}); // in place of the blue
    // The renderer's colour is multiplied with the picture's: red times (128, 0, 0) gives (128, 0,
    // 0). This also shows that the write has reached what is drawn, since blue would have given
    // black.
    renderer->Color = Color32(128, 0, 0);
    Draw();
    EXPECT_EQ(Pixel(405, 305), Color32(128, 0, 0));
}

TEST_F(DrawingTest, PlainShapesJoinAPictureWithAWhitePlace) {
    const auto picture = Core::Make<Picture>(2, 1, std::vector<Color32>{Blue, {255, 255, 255}});
    // This is the middle of the second pixel, the white one. Shapes without a picture can take
    // their white from there and be drawn along with the sprite.
    picture->SetWhitePlace({0.75f, 0.5f});
    const auto sprite = Sprite::Of(picture);
    // Just the blue pixel is shown, so the white one serves the plain shapes without being seen in
    // the sprite.
    sprite->Rect = {{0, 0}, {1, 1}};
    sprite->Pivot = {0.5f, 0.5f};
    sprite->PixelsPerUnit = 1;
    Square("red", Red, {-2, 0}, "Default");
    SceneObject::Create("Sprite")->Add<SpriteRenderer>()->SetSprite(sprite);
    Square("green", Green, {2, 0});
    const auto shine = Core::Make<Material>();
    shine->Blend = Blend::Add;
    // It overlaps green from 535 to 550 and stands in front, being lower. Added there, blue and
    // green give (0, 255, 255) at 540, while 520 stays plain green.
    Square("shine", Blue, {2.75f, -0.1f})->Material = shine;
    Draw();
    EXPECT_EQ(Pixel(540, 300), Color32(0, 255, 255));
    EXPECT_EQ(Pixel(280, 300), Red);
    EXPECT_EQ(Pixel(400, 300), Blue);
    EXPECT_EQ(Pixel(520, 300), Green);
}

TEST_F(DrawingTest, CamerasSeeTheirLayersAndDrawIntoPictures) {
    const auto red = Square("red", Red, {});
    red->Object()->SetLayer(5);
    const auto green = Square("green", Green, {2, 0});
    const auto overlay = SceneObject::Create("Overlay")->Add<Kit::Camera>();
    overlay->Kind = CameraKind::Overlay;
    overlay->Mask = 1 << 5;
    // The main camera leaves out the one layer that the overlay sees. Red is therefore missing
    // until the overlay is in the stack, and comes after green once it is.
    Camera->Mask = ~(1u << 5);
    Draw();
    EXPECT_EQ(Order(), "green");
    Camera->Stack = {overlay};
    Draw();
    EXPECT_EQ(Order(), "green red");
    EXPECT_EQ(Pixel(400, 300), Red);
    overlay->SetEnabled(false);
    Draw();
    EXPECT_EQ(Order(), "green");
    overlay->SetEnabled(true);
    // Two units right and one up are 120 and 60 pixels from the middle at 400, 300. Divided by 800
    // × 600 that gives 0.65 and 0.6.
    EXPECT_EQ(Camera->ToScreen({2, 1}), (Vector2{520, 360}));
    EXPECT_TRUE(IsNear(Camera->ToViewport({2, 1}), {0.65f, 0.6f}));
    EXPECT_TRUE(IsNear(Camera->ToWorld({520, 360}).Flat(), {2, 1}));

    EXPECT_TRUE(red->IsVisible());
    red->SetEnabled(false);
    // Being visible is a question of place here, not of being enabled. At x = 20 the square is
    // beyond the 6.67 units that are seen to each side.
    EXPECT_TRUE(red->IsVisible());
    red->Transform()->SetLocalPosition({20, 0});
    EXPECT_FALSE(red->IsVisible());

    EXPECT_EQ(Kit::Camera::Main(), Camera);
    Camera->Target = Picture::Target({100, 50});
    // A camera that draws into a picture no longer counts as the main one, and the overlay does
    // not take its place.
    EXPECT_TRUE(Kit::Camera::Main().IsNone());
    Camera->Background = Color::Clear;
    Camera->Render();
    const auto picture = Drawing::Read(Camera->Target, false);
    ASSERT_EQ(picture->Size(), (Vector2{100, 50}));
    EXPECT_EQ(picture->Pixels()[25 * 100 + 60], Green); // 5 pixels are one unit
    EXPECT_EQ(picture->Pixels()[25 * 100 + 50], Color32(0, 0, 0, 0));
    green->Color.A = 0.5f;
    Camera->Render();
    const Color32 half = Drawing::Read(Camera->Target, false)->Pixels()[25 * 100 + 60];
    // Over a clear background the alpha is halved but the colour keeps its full strength; mixing
    // it with the background's black would have darkened green to about 128.
    EXPECT_NEAR(half.A, 128, 1);
    EXPECT_NEAR(half.G, 255, 2) << "as bright as before";
}

TEST_F(DrawingTest, WhatACameraHasDrawnCanBeShownSmall) {
    const auto eye = SceneObject::Create("Eye")->Add<Kit::Camera>();
    eye->Target = Picture::Target({400, 400});
    eye->Background = Red;
    // The eye sees no layer at all, so its target holds nothing but the red background. One Draw
    // must fill the target before the sprite shows it.
    eye->Mask = 0;
    const auto small = SceneObject::Create("Small")->Add<SpriteRenderer>();
    small->SetSprite(Sprite::Of(eye->Target));
    small->Transform()->SetLocalScale({0.25f, 0.25f, 1});
    Draw();
    EXPECT_EQ(Pixel(400, 300), Red);
}

TEST_F(DrawingTest, MaterialsChooseTheLook) {
    const Core::RecordedLog log;
    // Red beside white, 60 pixels each, before a dark green.
    Camera->Background = Color32(0, 51, 0);
    const auto renderer = SceneObject::Create("Sprite")->Add<SpriteRenderer>();
    const auto sprite = Sprite::Of(
        Core::Make<Picture>(4, 1, std::vector<Color32>{Red, Red, {255, 255, 255}, {255, 255, 255}}), {0, 0});
    sprite->PixelsPerUnit = 2;
    renderer->SetSprite(sprite);
    // Colours are multiplied, so cyan turns red to black. Grey weighs red with 0.299, giving 76.
    // With Skeleton/Tint, _Black fills in what the picture lacks: red has no blue, so #000040 adds
    // 64 there and nothing to white. Add puts the background's 51 of green onto red, while white
    // is already full; Multiply leaves just the background's green under white. An unknown program
    // draws like the plain one.
    const struct {
        std::string_view Material;
        // The sprite covers 400 to 520 across and 300 to 330 upwards; red is sampled at 440 and
        // white at 510.
        Color32 OnRed, OnWhite;
    } cases[] = {
        {"{}", Red, {255, 255, 255}},
        {R"({ "Properties": { "_Color": "#00FFFF" } })", Black, {0, 255, 255}},
        {R"({ "Program": "UI/Grey" })", {76, 76, 76}, {255, 255, 255}},
        {R"({ "Program": "Skeleton/Tint", "Properties": { "_Black": "#0000FF" } })",
         {255, 0, 255},
         {255, 255, 255}},
        {R"({ "Program": "Skeleton/Tint", "Properties": { "_Color": "#808080", "_Black": "#000040" } })",
         {128, 0, 64},
         {128, 128, 128}},
        {R"({ "Program": "Unlit/Clips", "Properties": { "_ClipsCount": 8, "_FilledClipsCount": 1,
              "_EmptyClipColor": "#00FFFF" } })",
         Red,
         {0, 255, 255}},
        {R"({ "Program": "Nobody/Knows" })", Red, {255, 255, 255}},
        {R"({ "Blend": "Add" })", {255, 51, 0}, {255, 255, 255}},
        {R"({ "Blend": "Multiply" })", Black, {0, 51, 0}},
        {R"({ "Program": "Unlit/TilingShader", "Properties": { "_ScaleX": 0.5 } })",
         {255, 255, 255},
         {255, 255, 255}},
        {R"({ "Program": "ShapeRenderer/FillLinearGradient", "Properties": { "_Color1": "blue", "_Color2": "blue" } })",
         Black, Blue},
    };
    for (const auto& [json, onRed, onWhite] : cases) {
        const auto material = Core::Make<Material>();
        // No case refers to another object by name, so a search that finds nothing is enough.
        const auto find = [](std::string_view, const Core::ClassInfo&) { return std::shared_ptr<void>(); };
        ReadMembers(*material, std::as_bytes(std::span(json)), find);
        renderer->Material = material;
        Draw();
        EXPECT_EQ(Pixel(400 + 40, 310), onRed) << json;
        EXPECT_EQ(Pixel(400 + 110, 310), onWhite) << json;
    }

    EXPECT_EQ(log.Lines().size(), 1u); // a missing program is told of once

    // One renderer's own values win over those of the material that it shares.
    PropertySet own;
    own.Set(PropertyId("_Color1"), Color(Red));
    // Setting a property again replaces its value; the red of the line before must leave no trace,
    // which the check for R = 0 confirms.
    own.Set(PropertyId("_Color1"), Color(Green));
    own.Set(PropertyId("_Color2"), Color(Black));
    renderer->SetProperties(own);
    Draw();
    EXPECT_EQ(Pixel(400 + 110, 310).R, 0);
    // The sprite is 30 pixels high, so row 302 is close to the green of _Color1 and row 327 close
    // to the black of _Color2.
    EXPECT_GT(Pixel(400 + 110, 302).G, 200) << "it fades from below";
    EXPECT_LT(Pixel(400 + 110, 327).G, 50);
}

} // namespace Kit
