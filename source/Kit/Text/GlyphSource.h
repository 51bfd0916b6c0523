#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace Kit {

/// Distances of a line, as fractions of the font's size.
struct LineMetrics {
    float Ascent = 0;  // from the base line up to the top
    float Descent = 0; // from the base line down to the bottom
    float Height = 0;  // from one base line to the next
};

/// A character drawn at one size, in pixels.
struct GlyphPicture {
    int Left = 0; // from the pen to the left side
    int Top = 0;  // from the base line up to the upper side
    int Width = 0;
    int Height = 0;
    std::vector<uint8_t> Coverage; // of each pixel from 0 to 255, from the upper row to the lower
};

/// The back end that reads a font file.
class GlyphSource {
public:
    using Opener = std::function<std::unique_ptr<GlyphSource>(std::span<const std::byte> file)>;

    virtual ~GlyphSource() = default;

    virtual LineMetrics Metrics() const = 0;
    /// How far the pen goes on after it, as a fraction of the font's size; nothing when the font lacks it.
    virtual std::optional<float> Advance(char32_t character) = 0;
    /// At a size that is given in pixels.
    virtual GlyphPicture Draw(char32_t character, int size) = 0;
};

} // namespace Kit
