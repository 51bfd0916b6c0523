/*
 * Measures characters, breaks them into lines and gives each one its pen position in a box.
 * Arrange runs the steps in a fixed order: read, measure, shorten or fit, break, place. Widths
 * have to be final before breaking, and since lines are spans over the characters, none may be
 * added or removed from then on. Y grows upwards, so lines are placed from the top by taking their
 * heights off.
 */
#include "Kit/Text/TextLayout.h"

#include "Kit/Assets/Font.h"
#include "Kit/Assets/Sprite.h"

#include <algorithm>

namespace Kit {

namespace {

bool IsBlank(char32_t character) {
    return character == ' ' || character == U'\u3000';
}

/// Scripts that are written without blanks.
bool IsJapanese(char32_t character) {
    return (character >= 0x3000 && character < 0xa000) || (character >= 0xf900 && character < 0xfb00) ||
           (character >= 0xff00 && character < 0xfff0);
}

/// Controls, joiners and variants: they say how others look and have no width of their own.
bool IsUnseen(char32_t character) {
    return character < ' ' || (character >= 0x200b && character < 0x2010) ||
           (character >= 0xfe00 && character < 0xfe10) || character == 0xfeff;
}

bool CanBreakBetween(char32_t before, char32_t after) {
    // Blanks stay at the end of the line before, where AddLine leaves them out of its width.
    return !IsBlank(after) && (IsBlank(before) || IsJapanese(before) || IsJapanese(after));
}

/// A text fits a box that was made for it, whatever the rounding.
constexpr float Tolerance = 0.01f;

/// In two lines a number would be read as another one, so a single word that is too long is written smaller.
void FitWord(std::span<PlacedCharacter> characters, float width) {
    float whole = 0;
    char32_t before = 0;
    for (const auto& character : characters) {
        const auto code = character.Style.Character;
        // Before the first character there is nothing to break from, but a Japanese one would pass
        // for a break; whole > 0 prevents that.
        if (code == '\n' || (whole > 0 && CanBreakBetween(before, code))) return;
        whole += character.Width;
        before = code;
    }
    if (whole <= width + Tolerance) return;
    // A word of 100 in a width of 80 gets 0.8, which makes size 40 into 32.
    const float scale = std::max(width, 0.f) / whole;
    for (auto& character : characters) {
        character.Style.Size *= scale;
        character.Width *= scale;
    }
}

} // namespace

void TextLayout::Arrange(std::string_view text, const TextStyle& style, const Rect& box) {
    _read.clear();
    _characters.clear();
    _lines.clear();
    _size = {};
    if (!style.Font) return;
    if (style.HasMarkup)
        Markup::Read(text, style.Size, _read);
    else
        Markup::ReadPlain(text, style.Size, _read);
    for (auto& character : _read) AddCharacter(std::move(character), style.Font);
    if (style.Shortens) Shorten(style, box.Size.X + Tolerance);
    // Shortening wins over wrapping; without wrapping only line feeds make new lines.
    const bool wraps = style.Wraps && !style.Shortens;
    if (wraps) FitWord(_characters, box.Size.X);
    Break(style, wraps ? box.Size.X + Tolerance : std::numeric_limits<float>::infinity());
    Place(box, style);
}

Vector2 TextLayout::Measure(std::string_view text, const TextStyle& style, float width) {
    TextLayout layout;
    layout.Arrange(text, style, {{}, {width, 0}});
    return layout.Size();
}

void TextLayout::AddCharacter(StyledCharacter character, const Core::Ref<const Font>& font) {
    auto& placed = _characters.emplace_back(PlacedCharacter{std::move(character)});
    auto& [code, size, color, icon] = placed.Style;
    if (!code) {
        const auto pixels = icon ? icon->Size() : Vector2{1, 1};
        const auto metrics = FontFace::Of(font)->Metrics();
        // An icon is as high as the font and keeps its shape: at size 20, with ascent and descent
        // adding up to 1, one of 64 by 32 is 40 wide. A missing one leaves a square.
        placed.Width = size * (metrics.Ascent + metrics.Descent) * pixels.X / pixels.Y;
        return;
    }
    // Has to come before the next test, which would take a tab for unseen.
    if (code == '\t') code = ' ';
    if (IsUnseen(code)) return;
    placed.Face = FontFace::With(code, font);
    if (!placed.Face) {
        code = '?'; // whoever reads it sees that something is missing
        placed.Face = FontFace::Of(font);
    }
    placed.Width = size * placed.Face->Advance(code).value_or(0);
}

void TextLayout::Shorten(const TextStyle& style, float width) {
    float whole = 0;
    for (const auto& character : _characters) whole += character.Width;
    if (whole <= width) return;
    // Added only to be measured, then taken off until the text has made room. With a width of 100
    // and dots of 10, characters go until 90 or less is left; when even the dots don't fit, they
    // stand alone.
    AddCharacter({.Character = U'\u2026', .Size = style.Size}, style.Font);
    const auto dots = std::move(_characters.back());
    _characters.pop_back();
    for (float left = width - dots.Width; !_characters.empty() && whole > left; _characters.pop_back())
        whole -= _characters.back().Width;
    while (!_characters.empty() && IsBlank(_characters.back().Style.Character)) _characters.pop_back();
    _characters.push_back(dots);
}

void TextLayout::Break(const TextStyle& style, float width) {
    const auto codeAt = [&](size_t i) { return _characters[i].Style.Character; };
    size_t first = 0;  // of the line
    size_t mayEnd = 0; // the last place where it can be broken
    float x = 0;
    for (size_t i = 0; i < _characters.size(); ++i) {
        if (codeAt(i) == '\n') {
            AddLine(first, i, style);
            first = mayEnd = i + 1;
            x = 0;
            continue;
        }
        if (i > first && CanBreakBetween(codeAt(i - 1), codeAt(i))) mayEnd = i;
        x += _characters[i].Width;
        // The first character stays even if it is too wide, or the loop would never get on. Blanks
        // may stick out.
        if (x <= width || i == first || IsBlank(codeAt(i))) continue;
        if (mayEnd == first) mayEnd = i; // a word that is longer than the line
        AddLine(first, mayEnd, style);
        first = mayEnd;
        i = first - 1;
        x = 0;
    }
    // Also for an empty text or after a final line feed, which so gets a line with a height.
    AddLine(first, _characters.size(), style);
}

void TextLayout::AddLine(size_t first, size_t end, const TextStyle& style) {
    Line line{std::span(_characters).subspan(first, end - first)};
    const auto reserve = [&](const LineMetrics& metrics, float size) {
        line.Ascent = std::max(line.Ascent, metrics.Ascent * size);
        line.Height = std::max(line.Height, metrics.Height * size);
    };
    const auto& base = FontFace::Of(style.Font)->Metrics();
    if (line.Characters.empty()) reserve(base, style.Size);
    float x = 0;
    for (const auto& character : line.Characters) {
        reserve(character.Face ? character.Face->Metrics() : base, character.Style.Size);
        x += character.Width;
        // Counts blanks only once something follows them, so those at the end don't shift centred
        // or right-aligned lines.
        if (!IsBlank(character.Style.Character)) line.Width = x;
    }
    _size = {std::max(_size.X, line.Width), _size.Y + line.Height};
    _lines.push_back(line);
}

void TextLayout::Place(const Rect& box, const TextStyle& style) {
    const auto fractions = FractionsOf(style.Alignment);
    const auto& base = FontFace::Of(style.Font)->Metrics();
    // With a box of 100 from 0, a text of 40 and Center, top is 0 + 40 + 60 * 0.5 = 70, so the
    // text reaches from 70 down to 30.
    float top = box.Min.Y + _size.Y + (box.Size.Y - _size.Y) * fractions.Y;
    for (const auto& line : _lines) {
        Vector2 pen = {box.Min.X + (box.Size.X - line.Width) * fractions.X, top - line.Ascent};
        for (auto& character : line.Characters) {
            character.Pen = pen;
            if (character.Style.Icon) // its middle stays that of the text, whatever its size
                character.Pen.Y -= (character.Style.Size - style.Size) * (base.Ascent - base.Descent) / 2;
            pen.X += character.Width;
        }
        top -= line.Height;
    }
}

} // namespace Kit
