/*
 * Reads pictures and fonts through SDL and compares the results with known pixels and measures. A
 * picture is first written to bytes in memory and then read back, so no picture file is needed on
 * disk. The font comes from the DejaVu folder of the system and has to be installed there. Broken
 * input must raise an error with a fixed beginning; only that beginning is compared.
 */
#include "Core/Io/Files.h"
#include "Kit/Platform/SdlGlyphSource.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Kit {

TEST(SdlReaders, PicturesComeBackFromFiles) {
    // Some pixels are partly or fully transparent, and their colors must survive as well: {8, 9,
    // 10, 0} may not come back as plain black.
    const Picture picture(2, 3,
                          {{1, 2, 3}, {4, 5, 6, 7}, {8, 9, 10, 0}, {11, 12, 13}, {14, 15, 16}, {17, 18, 19}});
    const SdlPictureReader reader;
    auto file = reader.Write(picture);
    const auto read = reader.Read(file);
    EXPECT_EQ(read->Size(), picture.Size());
    EXPECT_TRUE(std::ranges::equal(read->Pixels(), picture.Pixels()));
    file.resize(file.size() / 2);
    EXPECT_TRUE(Core::MessageOf([&] { reader.Read(file); }).starts_with("Cannot read the picture"));
}

TEST(SdlReaders, WhatAScreenHasCopiedIsReadAgain) {
    PictureReader::SetCurrent(Core::Make<SdlPictureReader>());
    const std::vector<Color32> pixels = {{1, 2, 3}, {4, 5, 6, 7}};
    // The picture remembers the file it came from, and reading that again takes the current
    // PictureReader, which is why one is set above.
    const auto picture = Picture::FromFile(SdlPictureReader().Write({2, 1, pixels}));
    picture->LetGoOfPixels();
    EXPECT_FALSE(picture->IsTarget());
    EXPECT_TRUE(std::ranges::equal(picture->Pixels(), pixels));
    picture->LetGoOfPixels();
    // The pixels are gone at this point, so writing one of them has to fetch the others first.
    // From now on the picture differs from its file, and letting go must not lose the change.
    picture->Write(1, 0, 1, std::vector<Color32>{{8, 8, 8}});
    picture->LetGoOfPixels();
    EXPECT_EQ(picture->Pixels()[0], pixels[0]);
    EXPECT_EQ(picture->Pixels()[1], Color32(8, 8, 8)) << "no file has that";
    PictureReader::SetCurrent(nullptr);
}

TEST(SdlReaders, GlyphsStandOnTheBaseLine) {
    const auto font =
        SdlGlyphSource::Open(*Core::Files("/usr/share/fonts/truetype/dejavu").Read("DejaVuSans.ttf"));
    // An advance is a part of the font size, and empty if the font has no such glyph.
    EXPECT_FALSE(font->Advance(0x10FFFD));
    EXPECT_FLOAT_EQ(*font->Advance('M'), 0.863f);
    const GlyphPicture capital = font->Draw('M', 100), hanging = font->Draw('g', 100),
                       blank = font->Draw(' ', 100);
    // Top is counted upwards from the base line, so a glyph that stands on it has Top equal to
    // Height, and one that hangs below, like g, is higher than its Top.
    EXPECT_EQ(capital.Top, capital.Height);
    EXPECT_NEAR(capital.Height, 73, 1);
    EXPECT_NEAR(capital.Left, 10, 1);
    EXPECT_NEAR(font->Draw('M', 50).Height, 36, 1);
    EXPECT_NEAR(font->Metrics().Descent, 0.236f, 0.002f);
    EXPECT_GT(hanging.Height, hanging.Top);
    EXPECT_EQ(capital.Coverage.size(), static_cast<size_t>(capital.Width * capital.Height));
    EXPECT_EQ(blank.Coverage.size(), 0u);
    const std::vector<std::byte> nothing(100);
    EXPECT_TRUE(Core::MessageOf([&] { SdlGlyphSource::Open(nothing); }).starts_with("Cannot read the font"));
}

} // namespace Kit
