#pragma once

#include "Kit/Base/Rect.h"
#include "Kit/Text/Alignment.h"
#include "Kit/Text/FontFace.h"
#include "Kit/Text/Markup.h"

namespace Kit {

struct TextStyle {
    Core::Ref<const Font> Font;
    float Size = 36;
    bool HasMarkup = true;
    bool Wraps = true; // at blanks, and in Japanese between any two characters; a long word alone shrinks
    Alignment Alignment = Kit::Alignment::UpperLeft;
    bool Shortens = false; // a single line that is too long ends in "…"
};

/// A character at its place.
struct PlacedCharacter {
    StyledCharacter Style;
    Core::Ref<FontFace> Face; // none for an icon
    Vector2 Pen;              // on the base line, at its left side
    float Width = 0;
};

/// A text as lines of placed characters.
class TextLayout {
public:
    /// The lines stand in the box by the style's alignment; too long ones stick out.
    void Arrange(std::string_view text, const TextStyle& style, const Rect& box);

    std::span<const PlacedCharacter> Characters() const { return _characters; }
    /// Of the lines together.
    Vector2 Size() const { return _size; }

    /// What the text takes when its lines may be that wide.
    static Vector2 Measure(std::string_view text, const TextStyle& style,
                           float width = std::numeric_limits<float>::infinity());

private:
    struct Line {
        std::span<PlacedCharacter> Characters;
        float Width = 0; // without the blanks at its end
        float Ascent = 0;
        float Height = 0;
    };

    void AddCharacter(StyledCharacter character, const Core::Ref<const Font>& font);
    void Shorten(const TextStyle& style, float width);
    void Break(const TextStyle& style, float width);
    void AddLine(size_t first, size_t end, const TextStyle& style);
    void Place(const Rect& box, const TextStyle& style);

    std::vector<StyledCharacter> _read; // keeps its memory
    std::vector<PlacedCharacter> _characters;
    std::vector<Line> _lines;
    Vector2 _size;
};

} // namespace Kit
