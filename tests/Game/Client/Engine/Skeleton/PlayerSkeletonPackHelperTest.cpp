/*
 * Checks that a skin can be packed into a picture of its own. The fixture builds a six-pixel atlas
 * and a skeleton with a default and a night skin; the test hands both to RepackSkin, and Look
 * reads the outcome back as one letter for each slot. Because Look samples the new texture through
 * the corners of each attachment, a wrong colour means that either the pixels or the coordinates
 * went astray.
 */
#include "Game/Client/Engine/Skeleton/PlayerSkeletonPackHelper.h"

#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::Skeleton {

using Kit::Color32;

/// A body and a hat, red and green; by night the body is blue.
class RepackSkinTest : public testing::Test {
protected:
    // Pixel rows are listed from the bottom up, while a region counts its y from the top. So green
    // at [1, 1] is the second pixel of the first row, and blue at [2, 0] is the last pixel of the
    // second row.
    static Core::Ref<const Kit::SkeletonAtlas> MakeAtlas() {
        const Color32 red(255, 0, 0), green(0, 255, 0), blue(0, 0, 255);
        return Core::Make<const Kit::SkeletonAtlas>(
            R"({ "size": [3, 2], "regions": { "red": [0, 0, 1, 2], "green": [1, 1, 1, 1], "blue": [2, 0, 1, 1] } })",
            Core::Make<const Kit::Picture>(3, 2, std::vector{red, green, green, red, red, blue}),
            "Skeleton/Tint");
    }
    const Kit::SkeletonData Data{R"({
        "bones": [ { "name": "root" } ],
        "slots": [ { "name": "body", "bone": "root", "shows": "coat" }, { "name": "head", "bone": "root", "shows": "hat" } ],
        "skins": { "default": { "body": { "coat": { "region": "red" } }, "head": { "hat": { "region": "green" } } },
                   "night": { "body": { "coat": { "region": "blue" } } } } })",
                                 MakeAtlas()};

    /// What the slots show in the new picture: r, g, b, or - for nothing.
    static std::string Look(const SkinRepackResult& result) {
        std::string look;
        for (const auto& slot : result.RepackedSkin.Slots) {
            // A slot may have no list of attachments or a null first one; both count as showing
            // nothing.
            if (slot.empty() || !slot[0]) {
                look += '-';
                continue;
            }
            const auto& corners = slot[0]->Corners;
            // Corners 0 and 2 lie opposite each other, so their mean is the middle of the region,
            // away from its edges, where a neighbour's pixel could be hit.
            const auto middle = (corners[0].Uv + corners[2].Uv) / 2 * result.Texture->Size();
            const auto row = result.Texture->Height() - 1 - static_cast<int>(middle.Y);
            const auto pixel = result.Texture->Pixels()[static_cast<size_t>(row * result.Texture->Width()) +
                                                        static_cast<size_t>(middle.X)];
            // Whatever is neither pure red nor pure green is written as b, so a blended colour
            // would pass for blue.
            look += pixel == Color32(255, 0, 0) ? 'r' : pixel == Color32(0, 255, 0) ? 'g' : 'b';
        }
        return look;
    }
};

TEST_F(RepackSkinTest, ASkinGetsAPictureOfItsOwn) {
    const auto& night = *Data.FindSkin("night");
    const auto whole = PlayerSkeletonPackHelper::RepackSkin(Data, night);
    // The night skin has only a coat; the hat comes from the default skin.
    EXPECT_EQ(Look(whole), "bg");
    EXPECT_EQ(whole.RepackedSkin.Name, "repacked");
    EXPECT_EQ(whole.Material->Picture, whole.Texture);
    // Both slots are named, yet only the head goes bare: its hat is in the default skin alone,
    // while the night skin has a coat itself.
    EXPECT_EQ(Look(PlayerSkeletonPackHelper::RepackSkin(Data, night, "bare", {"head", "body"})), "b-");
    EXPECT_EQ(
        Look(PlayerSkeletonPackHelper::RepackSkin(Data, night, "day", {}, {{"body", "coat"}, {"head", ""}})),
        "rg");
    // The number in the message is the index of the slot: the head is second, hence 1.
    EXPECT_EQ(Core::MessageOf([&] {
                  PlayerSkeletonPackHelper::RepackSkin(Data, night, "none", {}, {{"head", "crown"}});
              }),
              "Cannot find attachment crown for slot head (1)");
}

} // namespace Game::Client::Engine::Skeleton
