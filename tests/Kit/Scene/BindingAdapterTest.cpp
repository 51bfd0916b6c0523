/*
 * Checks how a value of one type becomes what a part of the screen wants, as described by a piece
 * of JSON. That piece is either just the name of a property, leaving the conversion to the two
 * types, or an object that names an adapter or lists what to show for which value. Each test goes
 * through Shown, which looks up the adapter and applies it in one go, so an error may come from
 * either step. Content that can't be converted must raise a Core::Error and not fall back to some
 * default.
 */
#include "Kit/Scene/BindingAdapter.h"

#include "Core/Chron/DateTime.h"
#include "Core/Records/Json.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Base/Color.h"
#include "tests/Kit/Scene/TestStage.h"

#include <nlohmann/json.hpp>

namespace Kit {

using Core::DateTime, Core::Value;

/// What a part gets when content binds it in that way to a property with that value.
template <class T> T Shown(const char* from, const Value& value) {
    // The adapter is chosen from the types of both ends. None is found when the value can be used
    // as it is, and then it must already hold a T.
    const auto adapt = BindingAdapter::Find(Core::Json::parse(from), *value.Type(), Core::TypeOf<T>);
    return (adapt ? adapt(value) : value).template Get<T>();
}

TEST(BindingAdapterTest, Texts) {
    const auto shown = [](const char* from, const Value& value) { return Shown<std::string>(from, value); };
    EXPECT_EQ(shown(R"("Count")", Value(-3)), "-3");
    EXPECT_EQ(shown(R"("Name")", Value(Core::Text("Zoe"))), "Zoe") << "without quotes";
    EXPECT_EQ(shown(R"({ "by": "BoolToString", "TrueValueString": "on", "FalseValueString": "off" })",
                    Value(false)),
              "off");
    // 2.25 is exact in binary, so this is a true tie, and fmt rounds it to the even digit: 2.2,
    // not 2.3.
    EXPECT_EQ(shown(R"({ "by": "FloatToString", "Format": "{:.1f} s" })", Value(2.25f)), "2.2 s");
    EXPECT_EQ(shown(R"({ "by": "DateTimeToString", "Format": "{:%d.%m.%Y %H:%M}" })",
                    Value(DateTime(2024, 3, 5, 9, 7, 0))),
              "05.03.2024 09:07");
    // 7 isn't listed, so "else" decides. Without an "else" the same case is an error, as
    // WhatContentGetsWrong shows.
    EXPECT_EQ(shown(R"({ "choose": { "1": "one" }, "else": "many" })", Value(7)), "many");
}

TEST(BindingAdapterTest, Numbers) {
    EXPECT_EQ(Shown<float>(R"("IsOpen")", Value(true)), 1);
    EXPECT_EQ(Shown<float>(R"("Count")", Value(-3)), -3);
}

TEST(BindingAdapterTest, Dates) {
    // OLE dates count days from 30 December 1899, with the time as a fraction: 1 January 1900 is
    // day 2, and noon adds 0.5.
    const DateTime noon(1900, 1, 1, 12, 0, 0);
    EXPECT_EQ(Shown<float>(R"({ "by": "DateTimeToOADate" })", Value(noon)), 2.5f);
    EXPECT_EQ(Shown<DateTime>(R"({ "by": "FloatToDateTime" })", Value(2.5f)), noon);
    EXPECT_THROW(Shown<DateTime>(R"({ "by": "FloatToDateTime" })", Value(NAN)), Core::Error);
}

TEST(BindingAdapterTest, Flags) {
    // True means that there is some text, and a single space is enough.
    EXPECT_TRUE(Shown<bool>(R"({ "by": "StringEmptyToBool" })", Value(" ")));
    EXPECT_FALSE(Shown<bool>(R"({ "by": "StringEmptyToBool" })", Value("")));
    EXPECT_FALSE(Shown<bool>(R"({ "by": "BoolInversion" })", Value(true)));
    EXPECT_EQ(Shown<Color>(R"({ "true": "#FF0000", "false": "#0000FF" })", Value(true)),
              Color::Parse("#FF0000"));
    // For a list, "is" asks whether any of its elements is equal, and it has to work for a plain
    // vector as well as for a Core::List.
    EXPECT_TRUE(Shown<bool>(R"({ "is": "Back" })", Value(std::vector<std::string>{"Purse", "Back"})));
    EXPECT_TRUE(Shown<bool>(R"({ "is": "Back" })", Value(Core::List<std::string>{"Purse", "Back"})));
}

TEST(BindingAdapterTest, AMissingSpriteIsNoWhiteBox) {
    std::string error;
    // The handler refers to the local string, so the earlier one is put back before the test ends.
    const auto before = Core::SetErrorHandler([&](auto, auto raised) { error = Core::Describe(raised); });
    for (const char* name : {"", "Grave_9"}) {
        const auto shown =
            Shown<Core::Ref<const Sprite>>(R"({ "by": "FromAtlas", "atlas": "a_b" })", Value(name));
        ASSERT_TRUE(shown) << name;
        // A sprite that can't be found is replaced by a transparent one, so nothing is drawn in
        // its place.
        EXPECT_EQ(shown->Picture->Pixels()[0].A, 0);
    }
    Core::SetErrorHandler(before);
    // The underscore in the atlas name stands for a folder, a_b becoming a/b, while the one in the
    // name of the sprite is kept.
    EXPECT_NE(error.find("a/b/Grave_9"), error.npos) << error;
}

TEST(BindingAdapterTest, WhatContentGetsWrong) {
    // The whole text has to be a number; reading just the leading 7, or the 1 of "1,5", would hide
    // the mistake.
    EXPECT_THROW(Shown<int>(R"({ "by": "StringToInt" })", Value("7a")), Core::Error);
    EXPECT_THROW(Shown<float>(R"({ "by": "StringToFloat" })", Value("1,5")), Core::Error);
    EXPECT_THROW(Shown<std::string>(R"({ "choose": { "1": "one" } })", Value(2)), Core::Error);
    EXPECT_THROW(Shown<std::string>(R"({ "by": "Nothing" })", Value(2)), Core::Error);
}

} // namespace Kit
