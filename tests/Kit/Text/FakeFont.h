/*
 * Gives tests a font whose measures can be worked out in the head, without a real font file. The
 * "file" is just the UTF-8 text of the characters the font has; MakeBoxFont installs an opener
 * that turns such bytes into BoxGlyphs, then makes a Font of them. At size 20 a letter is 10 wide
 * and 15 high, and a line is 20 high.
 */
#pragma once

#include "Core/Base/Utf8.h"
#include "Kit/Assets/Font.h"
#include "Kit/Text/FontFace.h"

namespace Kit {

/// A font made of boxes: each character of its file is half as wide as the font's size and filled all over.
class BoxGlyphs : public GlyphSource {
public:
    explicit BoxGlyphs(std::span<const std::byte> file) {
        // TakeCharacter shortens the view from the front, which is what ends the loop.
        std::string_view text(reinterpret_cast<const char*>(file.data()), file.size());
        while (!text.empty()) _characters.push_back(Core::TakeCharacter(text));
    }

    LineMetrics Metrics() const override { return {.Ascent = 0.75f, .Descent = 0.25f, .Height = 1}; }
    std::optional<float> Advance(char32_t character) override {
        const bool isThere = _characters.find(character) != _characters.npos;
        return isThere ? std::optional(0.5f) : std::nullopt;
    }
    GlyphPicture Draw(char32_t character, int size) override {
        // A blank has an advance but no picture, so it takes room and draws nothing.
        if (character == ' ') return {};
        const int width = size / 2, height = size * 3 / 4;
        // Top equals the height, so the box stands right on the base line.
        return {.Top = height,
                .Width = width,
                .Height = height,
                .Coverage = std::vector<uint8_t>(static_cast<size_t>(width * height), 255)};
    }

private:
    std::u32string _characters;
};

inline Core::Ref<Font> MakeBoxFont(std::string_view characters) {
    // The opener is set for FontFace as a whole, not for this font, and stays set afterwards.
    FontFace::SetOpener([](std::span<const std::byte> file) { return std::make_unique<BoxGlyphs>(file); });
    std::vector<std::byte> file;
    for (const char character : characters) file.push_back(static_cast<std::byte>(character));
    return Core::Make<Font>(std::move(file));
}

/// All printing characters of ASCII.
inline Core::Ref<Font> MakeBoxFont() {
    std::string characters;
    for (char character = ' '; character < 127; ++character) characters += character;
    return MakeBoxFont(characters);
}

} // namespace Kit
