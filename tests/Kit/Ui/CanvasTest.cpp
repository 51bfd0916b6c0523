/*
 * Checks where a canvas and its contents land on a screen of 800 by 600, with and without a
 * camera, and how labels look there. A test sets up the canvas, runs a frame so that layout and
 * drawing catch up, and then reads rectangles, meshes or batches from Drawing. Changes made after
 * a frame are seen only after the next one, or after a camera has rendered by itself.
 */
#include "Kit/Ui/Label.h"
#include "tests/Kit/Text/FakeFont.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

using CanvasTest = TestCanvas;

TEST_F(CanvasTest, ACameraSeesJustItsCanvas) {
    const auto camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->Transform()->SetPosition({1000, 0, -10});
    const auto box = Add("Box", {100, 50}, {40, 20});
    Canvas->Camera = camera;
    Canvas->ScalesWithScreen = true;
    const struct {
        Vector2 Reference;
        float Match;
        float PixelsPerUnit;
    } cases[] = {{{400, 600}, 0, 2}, {{400, 600}, 1, 1}, {{50, 150}, 0.5f, 8}};
    for (const auto& [reference, match, scale] : cases) {
        Canvas->ReferenceSize = reference;
        Canvas->Match = match;
        Frame();
        EXPECT_EQ(Canvas->Rectangle()->Size(), (Vector2{800, 600} / scale));
        // The camera's size is half the height it sees.
        EXPECT_EQ(camera->Size, 300 / scale);
        // The canvas is centred on the camera, at 1000, and the scale changes its size but not the
        // units within it.
        EXPECT_EQ(box->Transform().Position(), (Vector3{1100, 50, 0}));
    }
    Canvas->Match = 0;
    Canvas->ReferenceSize = {400, 600};
    Frame();
    const Rect seen = Drawing::OnScreen(Drawing::ItemsOf(*box)[0]);
    // Two pixels to a unit: the centre is at 400 + 200 and 300 + 100, and the box is 80 by 40
    // around it.
    EXPECT_EQ(seen, (Rect{{560, 380}, {80, 40}}));
    EXPECT_EQ(Graphic::Hits({561, 381}).size(), 1u);
    EXPECT_EQ(Graphic::Hits({559, 381}).size(), 0u);
}

TEST_F(CanvasTest, ItsCameraAloneDrawsWhatComesLater) {
    constexpr int Pages = 5;
    const auto map = SceneObject::Create("Map")->Add<Camera>(),
               page = SceneObject::Create("Page")->Add<Camera>();
    map->Mask = 1;
    map->Stack = {page};
    page->Kind = CameraKind::Overlay;
    // The mask has one bit for each layer, so this camera sees only the layer that the root is
    // given below.
    page->Mask = 1 << Pages;
    Root->SetLayer(Pages);
    Canvas->Camera = page;
    const auto row = Add("Row", {0, 0}, {40, 20});
    Frame();
    // Copied after a frame has been drawn, so the copy has to find its way to the right camera
    // later than the rest.
    const auto copy = row->Copy({.Parent = Root});
    Frame();
    std::string cameras;
    // Adds a name for every time the copy is drawn; a second camera, or the same one twice, would
    // make the text longer.
    for (const DrawView& view : Drawing::Views())
        for (const DrawItem& item : view.Items)
            if (item.Renderer->Object() == copy) cameras += view.Camera->Object()->Name();
    EXPECT_EQ(cameras, "Page");
}

TEST_F(CanvasTest, ACameraThatDrawsByItselfSeesTheCanvasInItsTarget) {
    const auto camera = SceneObject::Create("Camera")->Add<Camera>();
    Canvas->Camera = camera;
    const auto box = Add("Box", {0, 0}, {0, 0});
    // The box fills the canvas, so its place on the screen shows the size the canvas had while
    // drawing.
    box->Transform().Rectangle()->FillParent();
    Frame();
    camera->Target = Picture::Target({100, 50});
    // No frame is run here: rendering alone must fit the canvas to the target of 100 by 50.
    camera->Render();
    EXPECT_EQ(Drawing::OnScreen(Drawing::ItemsOf(*box)[0]), (Rect{{0, 0}, {100, 50}}));
    camera->Target = nullptr;
    Frame();
    EXPECT_EQ(Canvas->Rectangle()->Size(), (Vector2{800, 600}));
}

TEST_F(CanvasTest, WithoutACameraPointsOfTheWorldArePixels) {
    const auto box = Add("Box", {100, 50}, {40, 20});
    box->Add<Kit::Canvas>(); // within another one it keeps its rectangle
    Canvas->ScalesWithScreen = true;
    Canvas->ReferenceSize = {400, 600};
    Frame();
    EXPECT_EQ(Canvas->Rectangle()->Size(), (Vector2{400, 300}));
    // Here the scale of 2 is in the positions themselves: 400 + 100 * 2 and 300 + 50 * 2.
    EXPECT_EQ(box->Transform().Position(), (Vector3{600, 400, 0}));
    EXPECT_EQ(Drawing::OnScreen(Drawing::ItemsOf(*box)[0]), (Rect{{560, 380}, {80, 40}}));
}

class LabelTest : public TestCanvas {
protected:
    LabelTest() {
        Label = SceneObject::Create("Label", Root)->Add<Kit::Label>();
        Label->SetFont(MakeBoxFont());
        Label->SetFontSize(20);
        // An odd width puts the left edge at 400 - 50.5 = 349.5, between two pixels.
        Label->Rectangle()->SetSizeDelta({101, 50});
    }
    // Runs a frame first, so that the rectangle belongs to the text and size set just before.
    Rect Seen() {
        Frame();
        return Drawing::OnScreen(Drawing::ItemsOf(*Label->Object())[0]);
    }
    Handle<Kit::Label> Label;
};

TEST_F(LabelTest, LettersStandOnWholePixels) {
    Label->SetText("ab");
    EXPECT_EQ(Seen(), (Rect{{350, 310}, {20, 15}})); // half a pixel from its corner
    Canvas->ScalesWithScreen = true;
    Canvas->ReferenceSize = {320, 100}; // 2.5 pixels for a unit
    const Rect seen = Seen();
    // Letters are drawn at 20 * 2.5 = 50 pixels, each 25 wide and 37 high, since the box font cuts
    // 37.5 down.
    EXPECT_EQ(seen.Size, (Vector2{50, 37}));
    EXPECT_EQ(seen.Min, (Vector2{std::round(seen.Min.X), std::round(seen.Min.Y)}));
}

TEST_F(LabelTest, ColoursAreThoseOfMarkupAndLabel) {
    Label->SetText("a<color=red>b");
    Label->SetColor(Color::Black.WithAlpha(0.5f));
    Frame();
    const auto mesh = Drawing::ItemsOf(*Label->Object())[0].Mesh;
    EXPECT_EQ(mesh->Vertices[0].Color, Color32(0, 0, 0, 128));
    // Four vertices make a letter, so this is the first one of b. Markup replaces the label's
    // colour but keeps its alpha.
    EXPECT_EQ(mesh->Vertices[4].Color, Color32(255, 0, 0, 128));
}

TEST_F(LabelTest, GoesToTheScreenTogetherWithPlainBoxes) {
    const auto screen = Core::Make<BlankScreen>(Vector2{800, 600});
    Drawing::SetScreen(screen);
    Frame();
    // Keeps the batches of a frame without boxes or letters, and starts the count anew for the
    // next frame.
    const int before = std::exchange(screen->Batches, 0);
    Label->SetText("ab");
    for (int i = 0; i < 3; ++i) {
        Add("Box", {0, 0}, {10, 10});
        Label->Object()->Copy({.Parent = Root});
    }
    Frame();
    // Boxes and labels take turns in the order of drawing, and must still share a single batch.
    EXPECT_EQ(screen->Batches, before + 1);

    screen->Shown = {600, 800}; // somebody turns the phone
    Frame();
    EXPECT_EQ(screen->Drawn, screen->Shown);
    EXPECT_EQ(Canvas->Rectangle()->Size(), screen->Shown);
}

/// Puts a line break for each blank when the text is too long.
class Breaker : public Component, public ITextPreprocessor {
    CLASS(Breaker, Component)
public:
    std::string PreprocessText(const std::string& text) override {
        const auto label = Object()->Get<Kit::Label>();
        std::string shown = text;
        // Measures the text as it was handed in, before any change. Only a text wider than the
        // label is broken; one that fits exactly stays as it is.
        if (label->PreferredSize(text).X > label->Rectangle()->Size().X)
            std::ranges::replace(shown, ' ', '\n');
        return shown;
    }
};
MEMBERS(Breaker);

TEST_F(LabelTest, APreprocessorChangesWhatIsSeen) {
    // Otherwise the label would break long lines by itself and hide what the preprocessor does.
    Label->SetWraps(false);
    Label->SetPreprocessor(Label->Object()->Add<Breaker>());
    Label->SetText("a bcdefghi");
    // Ten characters take 100 of the 101 there are.
    EXPECT_EQ(Seen().Size, (Vector2{100, 15}));
    Label->SetText("a bcdefghij");
    // Eleven would take 110, so the blank becomes a break: nine letters are left in the wider
    // line, and one line of 20 and a box of 15 make the height.
    EXPECT_EQ(Seen().Size, (Vector2{90, 35}));
    EXPECT_EQ(Label->Text(), "a bcdefghij");
    Label->Rectangle()->SetWidth(200);
    // The text is not set again, so a new width alone must make the preprocessor run.
    EXPECT_EQ(Seen().Size, (Vector2{110, 15}));
}

} // namespace Kit
