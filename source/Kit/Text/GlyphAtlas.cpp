#include "Kit/Text/GlyphAtlas.h"

#include "Kit/Assets/Picture.h"

namespace Kit {

namespace {

constexpr int PageSize = 1024;
constexpr int Gap = 1;       // so that a neighbour's edge never shows
constexpr int WhiteSize = 8; // also halved there is white left

Core::Ref<Picture> MakePage() {
    const auto picture = Picture::Blank(PageSize, PageSize);
    picture->Write(0, 0, WhiteSize, std::vector(WhiteSize * WhiteSize, Color32(255, 255, 255)));
    constexpr float middle = WhiteSize / 2.0f / PageSize;
    picture->SetWhitePlace({middle, 1 - middle});
    return picture;
}

/// A large picture that fills from the top, row by row. Its corner is white.
struct Page {
    Core::Ref<Picture> Picture = MakePage();
    int X = WhiteSize + Gap;
    int Y = Gap;
    int RowHeight = WhiteSize;

    /// Finds room, or says that the page is full.
    bool Reserve(int width, int height) {
        if (X + width + Gap > PageSize) {
            X = Gap;
            Y += RowHeight + Gap;
            RowHeight = 0;
        }
        if (Y + height + Gap > PageSize) return false;
        RowHeight = std::max(RowHeight, height);
        return true;
    }
};

} // namespace

GlyphSpot GlyphAtlas::Add(const GlyphPicture& glyph) {
    static std::vector<Page> pages(1);
    const int width = glyph.Width, height = glyph.Height;
    if (width <= 0 || height <= 0) return {};
    if (std::max(width, height) + 2 * Gap > PageSize) Core::FailOutOfRange("glyph");
    if (!pages.back().Reserve(width, height)) pages.emplace_back().Reserve(width, height);

    auto& page = pages.back();
    std::vector<Color32> pixels;
    pixels.reserve(glyph.Coverage.size());
    for (const uint8_t alpha : glyph.Coverage) pixels.emplace_back(255, 255, 255, alpha);
    page.Picture->Write(page.X, page.Y, width, pixels);

    const auto size = static_cast<float>(PageSize);
    const Vector2 corner = {static_cast<float>(page.X), size - static_cast<float>(page.Y + height)};
    const Vector2 extent = {static_cast<float>(width), static_cast<float>(height)};
    page.X += width + Gap;
    return {page.Picture,
            {corner / size, extent / size},
            {{static_cast<float>(glyph.Left), static_cast<float>(glyph.Top - height)}, extent}};
}

} // namespace Kit
