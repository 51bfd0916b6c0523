/*
 * Checks what a record's field table gives for free: copying, comparing, hashing, printing and
 * JSON. SampleChest builds a value with nested, nil and null parts that several tests share. JSON
 * errors carry the path to the faulty place, and the JsonKeys modes decide how strictly field
 * names are matched. References are left to a callback, since JSON alone can't say what they point
 * to.
 */
#include "Core/Records/Json.h"
#include "Core/Records/Print.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Records/Samples.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace Core::Samples {

Chest SampleChest() {
    Chest chest;
    chest.Id = 7;
    chest.Paint = Color::Blue;
    chest.At = {1.5f, -2};
    // A thing without a title and then an empty box, so that both kinds of absence go through the
    // tests.
    chest.Items.push_back(Thing{.Id = 8, .Title = Text()});
    chest.Items.push_back(nullptr);
    chest.Prices[Color::Green] = {3, 4};
    chest.Waits["gate"] = TimeSpan::FromSeconds(5);
    chest.Visits.Insert(DateTime(2024, 3, 5));
    return chest;
}

// The table starts with Id and Title from Thing, while Print puts them last; the two orders differ
// on purpose of the reader and must not be mixed up.
TEST(Record, TableHasTheFieldsOfTheBaseFirst) {
    std::string names;
    for (const auto& field : Chest::RecordOf_().Fields()) names += std::string(field.Name) + " ";
    EXPECT_EQ(names, "Id Title Paint At Lock Items Limit Prices Keys Waits Visits ");
    EXPECT_EQ(Chest::RecordOf_().Name(), "Core.Samples.Chest");
}

TEST(Record, CopiesAreDeepAndCompareByValue) {
    const auto chest = SampleChest();
    auto copy = chest;
    EXPECT_EQ(copy, chest);
    EXPECT_EQ(HashRecord(Chest::RecordOf_(), &copy), HashRecord(Chest::RecordOf_(), &chest));
    // Changing the boxed thing in the copy must not reach the original, so the copy has a box of
    // its own.
    copy.Items[0]->Id = 9;
    EXPECT_NE(copy, chest);
    EXPECT_EQ(chest.Items[0]->Id, 8);
    copy.Items[0]->Id = 8;
    copy.Items[0]->Title = "";
    EXPECT_NE(copy, chest) << "an absent text is not an empty one";
}

TEST(Record, PrintsOwnFieldsFirst) {
    EXPECT_EQ(Print(SampleChest()), "Chest { Paint: Blue, At: Place { X: 1.5, Y: -2 }, Lock: <null>, "
                                    "Items: [Thing { Id: 8, Title: <null> }, <null>], Limit: <null>, "
                                    "Prices: { Green: [3, 4] }, Keys: <null>, "
                                    "Waits: { \"gate\": 00:00:05 }, Visits: [2024-03-05], "
                                    "Id: 7, Title: \"thing\" }");
    // HoldsSecrets in Login keeps the fields out of the text, so not even the name Token appears.
    EXPECT_EQ(Print(Login{.Token = "abc"}), "Login");
}

TEST(Record, FamilyKnowsItsVariants) {
    Group group;
    group.Parts.push_back(Circle());
    const Poly<Shape> shape = group;
    EXPECT_EQ(shape->ClassType(), Shape::Kind::Group);
    EXPECT_TRUE(shape.As<Group>());
    EXPECT_FALSE(shape.As<Circle>());
    auto copy = shape;
    EXPECT_EQ(copy, shape);
    // The copy owns its whole tree, so changing a circle two levels down makes it differ from
    // shape.
    copy.As<Group>()->Parts[0].As<Circle>()->Radius = 2;
    EXPECT_NE(copy, shape);
    EXPECT_EQ(Shape::FamilyOf_().Find(2), &Circle::RecordOf_());
    EXPECT_EQ(Shape::FamilyOf_().Find(9), nullptr) << "a code without a record";
}

TEST(Record, SurvivesJson) {
    auto chest = SampleChest();
    // Must return as the text key "12", not as a number.
    chest.Waits["12"] = TimeSpan::Zero; // a text that looks like a number
    const auto json = ToJson(chest);
    EXPECT_EQ(json["Paint"], "Blue");
    EXPECT_EQ(FromJson<Chest>(json), chest);
    EXPECT_EQ(FromJson<Chest>(ToJson(Chest())), Chest()) << "what is absent stays so";

    Group group;
    group.Parts = {Poly<Shape>(Circle()), Poly<Shape>()};
    EXPECT_EQ(FromJson<Group>(ToJson(group)), group);
    // Amount travels in bytes as one integer, but JSON goes by its FIELDS, in their order.
    EXPECT_EQ(ToJson(Amount{5, 3}).dump(), R"({"Id":5,"Count":3})");
}

TEST(Record, JsonErrorsNameThePlace) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Items": [{"Idd": 1}]})", "Items[0]: Core.Samples.Thing has no field \"Idd\""},
        {R"({"Paint": "Pink"})", "Paint: Core.Samples.Color has no member \"Pink\""},
        {R"({"Paint": 300})", "Paint: 300 doesn't fit"},
        {R"({"Id": 18446744073709551615})", "Id: 18446744073709551615 doesn't fit"},
        {R"({"At": {"X": "a"}})", "At.X: a number is wanted, not \"a\""},
        {R"({"At": {"X": [[[1]]]}})", "At.X: a number is wanted, not array"},
    };
    for (const auto& [text, message] : cases) {
        try {
            FromJson<Chest>(Json::parse(text));
            ADD_FAILURE() << text << " was accepted";
        } catch (const Error& error) {
            EXPECT_EQ(error.Message(), message);
        }
    }
    // Lenient takes ID for Id and skips the unknown "more", where the default refuses an unknown
    // field.
    EXPECT_EQ(FromJson<Thing>(Json::parse(R"({"ID": 4, "more": 1})"), JsonKeys::Lenient).Id, 4);
}

TEST(Record, JsonReferencesAreReadByWhoKnowsTheTargets) {
    int one = 1;
    const auto read = [&](const char* text) {
        List<Ptr<int>> list;
        // The callback gets each reference with its JSON and points it at a target. What it raises
        // gains the path, here [1], like the reader's own errors.
        FromJson(TypeOf<List<Ptr<int>>>, &list, Json::parse(text),
                 [&](const TypeInfo& type, void* reference, const Json& json) {
                     if (json != "one") Fail(ErrorKind::KeyNotFound, "there is no {0}", json.dump());
                     type.Reference->Point(reference, {}, &one);
                 });
        return list;
    };
    EXPECT_EQ(read(R"(["one"])")[0].Get(), &one);
    EXPECT_EQ(MessageOf([&] { read(R"(["one", "two"])"); }), "[1]: there is no \"two\"");
}

TEST(Record, ReadsContentInLowerCaseAndShortForms) {
    const auto read = [](const char* text) { return FromJson<Line>(Json::parse(text), JsonKeys::AnyCase); };
    // An array goes through Span::ReadJson, an object by its field names. AnyCase forgives
    // capitals only: "part" is still an unknown field.
    const auto line = read(R"({"paint": "blue", "parts": [[1, 2], {"from": 5, "to": 9}]})");
    EXPECT_EQ(line.Paint, Color::Blue);
    EXPECT_EQ(line.Parts, (List<Span>{Span{1, 2}, Span{5, 9}}));
    EXPECT_EQ(MessageOf([&] { read(R"({"parts": [[1, 2], [5]]})"); }),
              "parts[1]: [from, to] is wanted, not [5]");
    EXPECT_EQ(MessageOf([&] { read(R"({"part": []})"); }), "Core.Samples.Line has no field \"part\"");

    // Place has no ReadJson; the array's items go to X and Y in field order, and their number must
    // match.
    const auto place = FromJson<Place>(Json::parse("[3, 4]"));
    EXPECT_EQ(place.X, 3);
    EXPECT_EQ(place.Y, 4);
    EXPECT_THROW(FromJson<Place>(Json::parse("[3]")), Error);
}

} // namespace Core::Samples
