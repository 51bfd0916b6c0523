/*
 * Checks small helpers for enum names, strings, numbers and paths, mostly at their edges: empty
 * text, values just out of range, NaN, and separators at the end of a path. Parsing comes in two
 * forms, one that returns the number and one that returns no value for bad text.
 */
#include "Core/Extensions/EnumExtensions.h"
#include "Core/Extensions/ExtensionsFileSystem.h"
#include "Core/Extensions/ExtensionsMath.h"
#include "Core/Extensions/StringExtensions.h"

#include <gtest/gtest.h>

namespace Core {

struct Button {
    MEMBER_ENUM(State, int, None, Ad, Vip);
};
// Names Ad alone; Vip falls back to its identifier, and a value outside the enum to its number.
VALUE_NAMES(Button::State, {Button::State::Ad, "Ad-State"});

TEST(EnumExtensions, ValueNames) {
    EXPECT_EQ(EnumValueName(Button::State::Ad), "Ad-State");
    EXPECT_EQ(EnumValueName(Button::State::Vip), "Vip");
    EXPECT_EQ(EnumValueName(Button::State(9)), "9");
}

TEST(StringExtensions, JoinsAndFinds) {
    EXPECT_EQ(JoinC(std::vector{1, 2, 3}), "1, 2, 3");
    EXPECT_EQ(Join(std::vector<int>()), "");
    // Matches don't overlap: the search goes on behind the match at 0, so index 1 is not reported.
    EXPECT_EQ(AllIndexesOf("aaaa", "aa"), (std::vector<size_t>{0, 2}));
    EXPECT_TRUE(AllIndexesOf("abc", "").empty());
    EXPECT_EQ(Trim("\u3000\t a b\u00A0\n"), "a b");
    EXPECT_EQ(Trim("\u2003 \u2028"), "");
}

TEST(StringExtensions, ReadsWholeNumbers) {
    EXPECT_EQ(ParseInt32(" +12 "), 12);
    // The digits without the sign exceed the largest int64_t by one, so they can't be read as a
    // positive number and negated.
    EXPECT_EQ(TryParseInt64("-9223372036854775808"), std::numeric_limits<int64_t>::min());
    for (const auto* text : {"", "+", "+-1", "1.0", "1 2", "2147483648"})
        EXPECT_EQ(TryParseInt32(text), std::nullopt) << text;
}

TEST(ExtensionsMath, ClampsInTotalOrder) {
    const double nan = std::numeric_limits<double>::quiet_NaN();
    EXPECT_EQ(Clamp(5, 1, 3), 3);
    EXPECT_EQ(Clamp(0, 1, 3), 1);
    EXPECT_EQ(Clamp(nan, 1, 3), 1) << "NaN sorts below every number";
    // A lower bound above the upper one is an error, not a swap.
    EXPECT_THROW(Clamp(2, 3, 1), Error);
    EXPECT_TRUE(Between(3, 1, 3));
    EXPECT_FALSE(Between(nan, 1, 3));
    EXPECT_TRUE(IsZero(1e-7f));
    EXPECT_FALSE(IsZero(2e-7f));
}

TEST(ExtensionsFileSystem, Separators) {
    constexpr auto slash = PathSeparator::ForwardSlash;
    EXPECT_EQ(NormalizeSeparators("a/b/"), "a\\b");
    EXPECT_EQ(NormalizeSeparators("a\\b", slash, true), "a/b/");
    // The separator at the end is cut off by default, which leaves nothing of a bare root.
    EXPECT_EQ(NormalizeSeparators("/", slash), "");
    EXPECT_THROW(NormalizeSeparators("", slash), Error);

    EXPECT_EQ(GetRelativeFilePath("/data/ui/menu.png", "/data/sound", slash), "../ui/menu.png");
    // A last part without a dot is taken as a folder and gets a separator at its end.
    EXPECT_EQ(GetRelativeFilePath("C:\\data\\ui", "C:/data/"), "ui\\");
    // The separator at the end marks a folder even though the name has a dot.
    EXPECT_EQ(GetRelativeFilePath("/data/v1.2/", "/data", slash), "v1.2/");
    EXPECT_THROW(GetRelativeFilePath("/data", "/data", slash), Error);
    EXPECT_THROW(GetRelativeFilePath("data/a.png", "/data", slash), Error);
}

} // namespace Core
