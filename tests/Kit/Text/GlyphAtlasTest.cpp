/*
 * Fills the glyph atlas with a hundred boxes of differing sizes, enough to need more than one
 * page, and then reads the pages back. Each box carries its own number as coverage, so a glyph
 * that was overwritten or misplaced shows up as a wrong value.
 */
#include "Kit/Text/GlyphAtlas.h"
#include "Kit/Assets/Picture.h"
#include "Kit/Text/GlyphSource.h"

#include <gtest/gtest.h>

namespace Kit {

TEST(GlyphAtlas, EachGlyphKeepsItsPlaceOverRowsAndPages) {
    std::vector<GlyphSpot> spots;
    for (int i = 1; i <= 100; ++i) {
        const int width = 80 + i * 7 % 50, height = 80 + i * 11 % 50;
        spots.push_back(GlyphAtlas::Add(
            {.Left = -3,
             .Top = 70,
             .Width = width,
             .Height = height,
             .Coverage = std::vector(static_cast<size_t>(width * height), static_cast<uint8_t>(i))}));
        EXPECT_EQ(spots.back().Place, (Rect{{-3, 70.0f - height}, {1.0f * width, 1.0f * height}}));
    }
    EXPECT_NE(spots.front().Page, spots.back().Page);
    // Checked only after the last glyph is in, so that damage done by later ones is seen too.
    for (size_t i = 0; i < spots.size(); ++i) {
        const auto& [page, uv, place] = spots[i];
        // One pixel less than the size, so that the far corners fall on the glyph's last pixels
        // and not beside them.
        const Vector2 inside = uv.Size - Vector2{1, 1} / page->Size();
        for (const Vector2 corner : {Vector2{0, 0}, {1, 0}, {0, 1}, {1, 1}}) {
            const Vector2 at = (uv.Min + inside * corner) * page->Size();
            // The uv counts rows from the other end than Pixels does: Y of 0 is the last row.
            const auto row = page->Height() - 1 - std::lround(at.Y);
            EXPECT_EQ(page->Pixels()[static_cast<size_t>(row * page->Width() + std::lround(at.X))].A, i + 1);
        }
    }
}

} // namespace Kit
