/*
 * Checks the quads an image builds for each of its modes, and how long it holds on to its picture.
 * The fixture gives one image of 100 × 40 a sprite with borders, and Quads sets a mode, runs a
 * frame and turns the drawn mesh into text. Places count from the image's centre, so it spans -50
 * to 50 and -20 to 20.
 */
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

class ImageTest : public TestCanvas {
protected:
    ImageTest() {
        // The right half of a picture, with borders of 10 and 5.
        const auto sprite = Core::Make<Sprite>();
        sprite->Picture = Picture::Blank(80, 20);
        // The sprite starts at 40 and not at 0, so a mode that forgets its offset within the
        // picture shows in the text.
        sprite->Rect = {{40, 0}, {40, 20}};
        sprite->Border = {10, 5, 10, 5};
        Object = Add("Image", {0, 0}, {100, 40});
        Object->Get<Image>()->SetSprite(sprite);
    }
    /// Each quad as "x y width height: u v width height", in pixels of the sprite's picture.
    std::vector<std::string> Quads(ImageMode mode) {
        Object->Get<Image>()->SetMode(mode);
        Frame();
        std::vector<std::string> quads;
        const auto items = Drawing::ItemsOf(*Object);
        if (items.empty()) return quads;
        // Four corners in a row make one quad.
        for (std::span corners = items[0].Mesh->Vertices; !corners.empty(); corners = corners.subspan(4)) {
            Mesh quad{{corners.begin(), corners.begin() + 4}, {}};
            const Rect place = quad.Bounds();
            // Writes the texture coordinates over the positions, scaled to the picture's pixels,
            // so that Bounds can measure them as well.
            for (auto& corner : quad.Vertices) corner.Position = corner.Uv * Vector2{80, 20};
            const Rect uv = quad.Bounds();
            quads.push_back(fmt::format("{:g} {:g} {:g} {:g}: {:g} {:g} {:g} {:g}", place.Min.X, place.Min.Y,
                                        place.Size.X, place.Size.Y, uv.Min.X, uv.Min.Y, uv.Size.X,
                                        uv.Size.Y));
        }
        return quads;
    }
    Handle<SceneObject> Object;
};

TEST_F(ImageTest, ModesFillTheRectangle) {
    using Texts = std::vector<std::string>;
    EXPECT_EQ(Quads(ImageMode::Simple), (Texts{"-50 -20 100 40: 40 0 40 20"}));
    const auto stretched = Quads(ImageMode::Stretched);
    ASSERT_EQ(stretched.size(), 9u);
    // Corners keep the size of the borders, and the middle quad takes what is left: 100 - 20 by 40
    // - 10.
    EXPECT_EQ(stretched[0], "-50 -20 10 5: 40 0 10 5");
    EXPECT_EQ(stretched[4], "-40 -15 80 30: 50 5 20 10");
    EXPECT_EQ(stretched[8], "40 15 10 5: 70 15 10 5");
    const auto tiled = Quads(ImageMode::Tiled);
    // 100 / 40 gives two and a half columns and 40 / 20 two rows, so 3 × 2 quads.
    ASSERT_EQ(tiled.size(), 6u);
    EXPECT_EQ(tiled[5], "30 0 20 20: 40 0 20 20"); // the last column is cut

    const auto image = Object->Get<Image>();
    image->SetPixelsPerUnit(2);
    EXPECT_EQ(Quads(ImageMode::Stretched)[0], "-50 -20 5 2.5: 40 0 10 5");
    EXPECT_EQ(Quads(ImageMode::Tiled)[0], "-50 -20 20 10: 40 0 40 20");
    image->SetFillOrigin(FillOrigin::Right);
    image->SetFillAmount(0.25f);
    // A quarter from the right is 25 of 100 units, showing the last 10 of the sprite's 40 pixels.
    EXPECT_EQ(Quads(ImageMode::Filled), (Texts{"25 -20 25 40: 70 0 10 20"}));
    // Amounts are held between 0 and 1: 7 fills everything, and -1 leaves nothing to draw.
    image->SetFillAmount(7);
    EXPECT_EQ(Quads(ImageMode::Filled), (Texts{"-50 -20 100 40: 40 0 40 20"}));
    image->SetFillAmount(-1);
    EXPECT_EQ(Quads(ImageMode::Filled), Texts{});
}

TEST_F(ImageTest, BordersShrinkWithTheRectangle) {
    Object->Transform().Rectangle()->SetSize({10, 40});
    const auto quads = Quads(ImageMode::Stretched);
    // Two borders of 10 share a width of 10, so each shrinks to 5 and the middle column vanishes,
    // leaving 2 × 3 quads. The texture part stays whole.
    ASSERT_EQ(quads.size(), 6u);
    EXPECT_EQ(quads[0], "-5 -20 5 5: 40 0 10 5");
}

TEST_F(ImageTest, ItsPictureGoesWhenItIsSeenNoMore) {
    std::weak_ptr<const Picture> seen;
    {
        const auto picture = Picture::Blank(4, 4);
        seen = picture.Shared();
        Object->Get<Image>()->SetSprite(Sprite::Of(picture));
    }
    Frame();
    EXPECT_FALSE(seen.expired());
    // The local handles ended with the block above, so it was the scene that kept the picture
    // alive.
    Root->DestroyNow();
    Frame();
    EXPECT_TRUE(seen.expired());
}

} // namespace Kit
