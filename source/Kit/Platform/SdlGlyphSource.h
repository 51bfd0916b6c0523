#pragma once

#include "Kit/Text/GlyphSource.h"

struct _TTF_Font;

namespace Kit {

/// Reads fonts with SDL_ttf.
class SdlGlyphSource : public GlyphSource {
public:
    static std::unique_ptr<GlyphSource> Open(std::span<const std::byte> file);
    ~SdlGlyphSource() override;

    LineMetrics Metrics() const override;
    std::optional<float> Advance(char32_t character) override;
    GlyphPicture Draw(char32_t character, int size) override;

private:
    explicit SdlGlyphSource(std::span<const std::byte> file);

    const std::vector<std::byte> _file; // which the fonts go on reading
    _TTF_Font* _measured = nullptr;     // at a large size, so that its numbers are exact
    _TTF_Font* _drawn = nullptr;
    int _size = 0; // of _drawn
};

} // namespace Kit
