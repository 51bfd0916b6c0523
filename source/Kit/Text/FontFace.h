#pragma once

#include "Core/Base/Reference.h"
#include "Kit/Text/GlyphAtlas.h"

#include <unordered_map>

namespace Kit {

class Font;

/// An opened font: measures characters, and knows the pictures of those that were drawn.
class FontFace {
public:
    /// The back end for all fonts that are opened from now on.
    static void SetOpener(GlyphSource::Opener opener);

    /// Of one font, opened at first use.
    static Core::Ref<FontFace> Of(const Core::Ref<const Font>& font);
    /// The font itself if it has the character, else the first of its fallbacks that does; empty when none
    /// has it.
    static Core::Ref<FontFace> With(char32_t character, const Core::Ref<const Font>& font);

    explicit FontFace(std::unique_ptr<GlyphSource> source);

    const LineMetrics& Metrics() const { return _metrics; }
    /// As a fraction of the size; nothing when the font lacks it.
    std::optional<float> Advance(char32_t character);
    /// Its picture at a size in pixels.
    const GlyphSpot& Spot(char32_t character, int size);

private:
    std::unique_ptr<GlyphSource> _source;
    LineMetrics _metrics;
    std::unordered_map<char32_t, std::optional<float>> _advances;
    std::unordered_map<uint64_t, GlyphSpot> _spots; // by size and character
};

} // namespace Kit
