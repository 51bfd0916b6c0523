#include "Kit/Text/TextLayout.h"
#include "Kit/Assets/Sprite.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Text/FakeFont.h"

#include <gtest/gtest.h>

namespace Kit {

namespace {

/// Each line's characters, and "*" for an icon.
std::vector<std::string> LinesOf(const TextLayout& layout) {
    // Lines are told apart by their pens alone: a character lower than the one before begins a new
    // line. Line breaks are skipped, so an empty line leaves no entry, and the cast to char suits
    // ASCII only.
    std::vector<std::string> lines;
    float y = std::numeric_limits<float>::infinity();
    for (const auto& character : layout.Characters()) {
        if (character.Style.Character == '\n') continue;
        const bool isIcon = !character.Style.Character; // which stands off the base line
        if (lines.empty() || (!isIcon && character.Pen.Y < y)) lines.emplace_back();
        if (!isIcon) y = character.Pen.Y;
        lines.back() += character.Style.Character ? static_cast<char>(character.Style.Character) : '*';
    }
    return lines;
}

std::string TextOf(const TextLayout& layout) {
    return fmt::format("{}", fmt::join(LinesOf(layout), "|"));
}

} // namespace

class Texts : public testing::Test {
protected:
    // Reads Style at the time of the call, so a test must change it beforehand.
    TextLayout Arrange(std::string_view text, float width = 1000) {
        TextLayout layout;
        layout.Arrange(text, Style, {{0, 0}, {width, 100}});
        return layout;
    }
    TextStyle Style = {.Font = MakeBoxFont(), .Size = 20};
};

TEST_F(Texts, ALongNameIsCutShort) {
    // The bytes are the ellipsis in UTF-8; the font must have it for the dots to be 10 wide.
    Style.Font = MakeBoxFont("abcdefgh \xe2\x80\xa6");
    Style.Shortens = true;
    const auto shown = [&](std::string_view text, float width) {
        const auto layout = Arrange(text, width);
        EXPECT_LE(layout.Size().X, width + 0.01f);
        std::string read;
        for (const auto& character : layout.Characters())
            read +=
                character.Style.Character == U'\u2026' ? '~' : static_cast<char>(character.Style.Character);
        return read;
    };
    EXPECT_EQ(shown("abcdef", 60), "abcdef");
    // Four letters and the dots take 50; a fifth letter would make 60, one more than there is.
    EXPECT_EQ(shown("abcdef", 59), "abcd~");
    // "abc " and the dots would fit into 50 exactly, yet the blank is dropped as well.
    EXPECT_EQ(shown("abc def", 50), "abc~") << "not with a gap before the dots";
}

TEST_F(Texts, MarkupSetsSizesAndColours) {
    EXPECT_FLOAT_EQ(TextLayout::Measure("<size=50%>MM", Style).X, TextLayout::Measure("MM", Style).X / 2);
    EXPECT_FLOAT_EQ(TextLayout::Measure("<size=50%>M</size>M<size=40>M", Style).X, 5 + 10 + 20);

    // The closing tag goes back to 40, the size around it, and not to the 20 of the style: 20 + 5
    // + 20 + 5 = 50. The largest character sets the height.
    EXPECT_EQ(TextLayout::Measure("<size=40>M<size=10>M</size>M<size=10>M", Style), (Vector2{50, 40}));

    const auto layout = Arrange("a<color=#00FE0A>b<color=white>c</color>d");
    const std::optional<Color> colors[] = {std::nullopt, Color32(0, 254, 10), Color::White,
                                           Color32(0, 254, 10)};
    // Stops here on a mismatch, because the loop below counts on four characters.
    ASSERT_EQ(TextOf(layout), "abcd");
    for (size_t i = 0; i < 4; ++i) EXPECT_EQ(layout.Characters()[i].Style.Color, colors[i]) << i;

    // What is no known tag, or has a value that cannot be used, stays in the text as it was
    // written.
    for (const std::string text : {"<b>x</b>", "1 < 2 > 1", "<size=big>", "<color=>", "<size=-5>",
                                   "<size=1e9%>", "<", "<sprite=\"A\">", "<sprite=\"A\" name=\"B\" c>"})
        EXPECT_EQ(TextOf(Arrange(text)), text);

    Style.HasMarkup = false;
    EXPECT_EQ(Arrange("a<color=#00FE0A>b").Characters().size(), 17u);
}

TEST_F(Texts, IconsStandAmongCharacters) {
    const auto coin = Core::Make<Sprite>();
    coin->Rect = {{0, 0}, {32, 16}};
    // The icons are set for all text, and this function refers to the local coin, so the old one
    // must be put back before the test ends. An ASSERT in between could return too early for that.
    const auto before =
        Markup::SetIcons([&](std::string_view set, std::string_view name) -> Core::Ref<const Sprite> {
            return set == "Icons" && name == "Coin" ? coin : nullptr;
        });
    const Core::RecordedLog log;
    const auto layout =
        Arrange("5<size=10><sprite=\"Icons\" name=\"Coin\"></size>6<sprite=\"Icons\" name=\"X\">7");
    EXPECT_EQ(TextOf(layout), "5*6*7");
    // The icon is 10 high and keeps the sprite's 2 to 1 shape, which makes it 20 wide.
    EXPECT_FLOAT_EQ(layout.Characters()[2].Pen.X, 10 + 20);
    EXPECT_FLOAT_EQ(layout.Characters()[4].Pen.X, 40 + 20); // a gap as wide as high
    const auto middle = [&](const PlacedCharacter& character) {
        const auto& metrics = FontFace::Of(Style.Font)->Metrics();
        // Halfway between ascent and descent, a quarter of the size above the pen: 5 for the digit
        // of size 20 and 2.5 for the icon of size 10. Their pens must therefore differ for the
        // middles to agree.
        return character.Pen.Y + character.Style.Size * (metrics.Ascent - metrics.Descent) / 2;
    };
    EXPECT_FLOAT_EQ(middle(layout.Characters()[1]), middle(layout.Characters()[0]));
    // The coin is found, so the one line is for the icon named X.
    EXPECT_EQ(log.Lines().size(), 1u);
    Markup::SetIcons(before);
}

TEST_F(Texts, LinesBreakAtBlanksAndWithinLongWords) {
    // Blanks stay at the end of their line and may hang over the edge: "one two " fits into 70
    // although it has eight characters. A word too long for a line starts on a new one before it
    // is cut, and even a width of 1 leaves one character to each line.
    const struct {
        const char* Text;
        float Width;
        const char* Lines;
    } cases[] = {
        {"one two six", 70, "one two |six"},
        {"one two six", 1000, "one two six"},
        {"one   two", 40, "one   |two"},
        {"abcdefgh ij", 40, "abcd|efgh |ij"},
        {"a\nb", 1000, "a|b"},
        {"ab c", 1, "a|b |c"},
        {"ab abcdef", 50, "ab |abcde|f"},
    };
    for (const auto& [text, width, lines] : cases) EXPECT_EQ(TextOf(Arrange(text, width)), lines) << text;

    // The blank at the end of the first line is not measured, or the width would be 80.
    EXPECT_EQ(TextLayout::Measure("one two six", Style, 70), (Vector2{70, 40}));
    // Four lines, as both the empty one and the one after the last break count.
    EXPECT_EQ(TextLayout::Measure("one\n\nsix\n", Style), (Vector2{30, 80}));
    EXPECT_EQ(TextLayout::Measure("", Style), (Vector2{0, 20}));
    Style.Wraps = false;
    EXPECT_EQ(TextOf(Arrange("one two six", 70)), "one two six");
}

TEST_F(Texts, ANumberThatIsTooLongIsWrittenSmaller) {
    // At full size the digits take 80; letters would be broken into two lines here, but a number
    // shrinks to half instead.
    const auto layout = Arrange("12345678", 40);
    EXPECT_EQ(TextOf(layout), "12345678") << "in one line";
    EXPECT_EQ(layout.Size(), (Vector2{40, 10})) << "half as large";
    EXPECT_EQ(Arrange("1234", 40).Size(), (Vector2{40, 20}));
}

TEST_F(Texts, JapaneseBreaksBetweenAnyTwoCharacters) {
    Style.Font = MakeBoxFont(" abcdefサーバ");
    const auto japanese = Arrange("a サーバー abc def", 40);
    std::vector<float> pens;
    for (const auto& character : japanese.Characters()) pens.push_back(character.Pen.X);
    // The first line ends within the Japanese word, after its second character. The rest of it and
    // a blank reach 30, which leaves too little room for "abc", and "def" again needs a line of
    // its own.
    EXPECT_EQ(pens, (std::vector<float>{0, 10, 20, 30, 0, 10, 20, 0, 10, 20, 30, 0, 10, 20}));
}

TEST_F(Texts, AlignmentPlacesLinesInTheirBox) {
    const struct {
        Alignment Alignment;
        Vector2 Pen;
    } cases[] = {
        {Alignment::UpperLeft, {0, 85}}, {Alignment::Center, {40, 45}}, {Alignment::LowerRight, {80, 5}}};
    for (const auto& [alignment, pen] : cases) {
        Style.Alignment = alignment;
        EXPECT_EQ(Arrange("ab", 100).Characters()[0].Pen, pen) << Core::NameOf(alignment);
    }
}

TEST_F(Texts, FallbacksHaveWhatTheFontLacks) {
    const auto font = MakeBoxFont("?ab"), other = MakeBoxFont("bc");
    font->AddFallback(other);
    other->AddFallback(font); // a circle ends
    Style.Font = font;
    const auto layout = Arrange("abcd");
    // Both fonts have b, and the first one wins; c comes from the fallback. Neither has d, so the
    // search must end in spite of the circle and give the question mark.
    EXPECT_EQ(TextOf(layout), "abc?");
    EXPECT_EQ(layout.Characters()[1].Face, FontFace::Of(font));
    EXPECT_EQ(layout.Characters()[2].Face, FontFace::Of(other));
    // Undoes the circle, so that the two fonts do not go on referring to each other.
    font->ClearFallbacks();
}

} // namespace Kit
