/*
 * Measures and draws the characters of a single font held in memory. The font is opened twice from
 * the same bytes: one handle stays at a fixed large size without hinting and answers questions
 * about widths and lines as fractions of the font size, the other is set to whatever size a
 * drawing asks for. The constructor starts SDL_ttf and either leaves both handles open or cleans
 * up and raises, so the other methods can use them unchecked.
 */
#include "Kit/Platform/SdlGlyphSource.h"

#include "Kit/Platform/SdlError.h"

#include <SDL_ttf.h>

namespace Kit {

namespace {

constexpr int MeasuredSize = 1000;

// At size 1000 an advance of 512 gives 0.512, which holds for any size the text is shown at.
float Measured(int value) {
    return static_cast<float>(value) / MeasuredSize;
}

} // namespace

std::unique_ptr<GlyphSource> SdlGlyphSource::Open(std::span<const std::byte> file) {
    return std::unique_ptr<GlyphSource>(new SdlGlyphSource(file));
}

SdlGlyphSource::SdlGlyphSource(std::span<const std::byte> file) : _file(file.begin(), file.end()) {
    if (TTF_Init() != 0) FailSdl("Cannot read fonts");
    // The 1 hands the stream over to the font, but the bytes themselves are not copied, so _file
    // must outlive both handles.
    const auto open = [&](int size) {
        return TTF_OpenFontRW(SDL_RWFromConstMem(_file.data(), static_cast<int>(_file.size())), 1, size);
    };
    _measured = open(MeasuredSize);
    _drawn = _measured ? open(MeasuredSize) : nullptr;
    if (!_drawn) {
        // The text is copied before the closing calls, which may replace it. They stand here
        // because a constructor that raises gets no destructor call.
        const std::string error = SDL_GetError();
        if (_measured) TTF_CloseFont(_measured);
        TTF_Quit();
        Core::Fail(Core::ErrorKind::InvalidData, "Cannot read the font: {0}", error);
    }
    TTF_SetFontHinting(_measured, TTF_HINTING_NONE);
    TTF_SetFontHinting(_drawn, TTF_HINTING_LIGHT); // lines stand on whole pixels, widths stay
}

SdlGlyphSource::~SdlGlyphSource() {
    TTF_CloseFont(_drawn);
    TTF_CloseFont(_measured);
    TTF_Quit();
}

LineMetrics SdlGlyphSource::Metrics() const {
    // SDL_ttf gives the descent as a negative number, so -250 becomes 0.25.
    return {Measured(TTF_FontAscent(_measured)), -Measured(TTF_FontDescent(_measured)),
            Measured(TTF_FontLineSkip(_measured))};
}

std::optional<float> SdlGlyphSource::Advance(char32_t character) {
    int advance = 0;
    if (!TTF_GlyphIsProvided32(_measured, character) ||
        TTF_GlyphMetrics32(_measured, character, nullptr, nullptr, nullptr, nullptr, &advance) != 0)
        return std::nullopt;
    return Measured(advance);
}

GlyphPicture SdlGlyphSource::Draw(char32_t character, int size) {
    if (size != _size) {
        if (TTF_SetFontSize(_drawn, size) != 0) FailSdl("Cannot draw a character");
        _size = size;
    }
    int minX = 0;
    if (TTF_GlyphMetrics32(_drawn, character, &minX, nullptr, nullptr, nullptr, nullptr) != 0) return {};
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        TTF_RenderGlyph32_Blended(_drawn, character, {255, 255, 255, 255}), &SDL_FreeSurface);
    if (!surface) return {}; // a blank

    // The surface is a whole line high; only what is covered is wanted.
    const auto coverage = [&](int x, int y) {
        const auto* row = static_cast<const uint8_t*>(surface->pixels) + y * surface->pitch;
        return static_cast<uint8_t>(reinterpret_cast<const uint32_t*>(row)[x] >> 24);
    };
    // The box starts inside out; if no pixel is covered, right is still -1 and the picture stays
    // empty.
    int left = surface->w, right = -1, top = surface->h, bottom = -1;
    for (int y = 0; y < surface->h; ++y)
        for (int x = 0; x < surface->w; ++x)
            if (coverage(x, y) != 0) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                bottom = std::max(bottom, y);
            }
    if (right < 0) return {};
    // SDL_ttf moves a character that reaches left of its origin into the surface, so minX is added
    // back: -2 with left 0 gives -2. With an ascent of 20 and the first covered row at 5, Top is
    // 15 above the baseline.
    GlyphPicture glyph{.Left = left + std::min(minX, 0),
                       .Top = TTF_FontAscent(_drawn) - top,
                       .Width = right - left + 1,
                       .Height = bottom - top + 1};
    for (int y = top; y <= bottom; ++y)
        for (int x = left; x <= right; ++x) glyph.Coverage.push_back(coverage(x, y));
    return glyph;
}

} // namespace Kit
