/*
 * Turns JSON text into object templates and checks the live objects that copying them gives. The
 * component classes declared here are the material: the texts name them as parts, set their
 * members and wire their events. Read parses a text and asks Find for each template that a "use"
 * or a template reference names; Root().Copy() then builds the objects, and "#id" references end
 * up pointing into that copy. The later tests follow such objects through waking, updates,
 * destruction and scene loading, with frames driven by hand.
 */
#include "Kit/Scene/ObjectTemplate.h"

#include "Core/Records/Associative.h"
#include "Kit/Scene/UiRect.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Kit/Scene/TestStage.h"

#include <nlohmann/json.hpp>

namespace Kit {

struct IFilled {
    virtual ~IFilled() = default;
    virtual float Fill() const = 0;
};

ENUM(Tone, int, Low, High);

// A record and no component: it can stand in a list of Bar, but the error cases show that a part
// can't have it as its type.
struct Entry {
    RECORD(Entry);
    Core::Text Key;
    Handle<SceneObject> Target;
};
FIELDS(Entry, Key, Target);

// Has one member of each kind a text can fill: number, reference, enum, class, list, map and free
// JSON. It implements IFilled so that a reference to the interface can find it.
class Bar : public Component, public IFilled {
    CLASS(Bar, Component, IFilled)
    PROPERTY(FillAmount, float) = 1;
    FIELD(Filler, Handle<UiRect>);
    FIELD(Flashes, int) = 0;
    FIELD(Kind, Core::Ptr<const Core::ClassInfo>);
    // The member has the name of its type, hence Kit::Tone. The Tone before :: in the default
    // still means the type, since lookup there passes over names of members.
    FIELD(Tone, Kit::Tone) = Tone::Low;
    FIELD(Entries, Core::List<Entry>) = Core::New;
    FIELD(Named, Core::Map<Core::Text, Handle<SceneObject>>) = Core::New;
    FIELD(Free, Core::Json);
    // Carries an int. A listener without "with" gets that int, one with "with" gets its own fixed
    // value instead.
    EVENT(Full, int)
public:
    float Fill() const override { return FillAmount(); }
    // Adds instead of setting, so the tests can tell from the sum which listeners ran and with
    // what.
    METHOD(Flash, int times) { Flashes += times; }
};
MEMBERS(Bar);

// Needs a UiRect and a Bar on its object. Row lists this part before its Bar, so the need has to
// be met by a part that comes later in the text.
class Knob : public Component {
    CLASS(Knob, Component)
    FIELD(Target, Handle<IFilled>);
    FIELD(Badge, Handle<SceneObject>);
    EVENT(Click)
public:
    using Needs = NeedsOf<UiRect, Bar>;
};
MEMBERS(Knob);

// References point forward on purpose: "#bar" and "#fill" are used before the objects or parts
// with these ids appear. "badge" has no #, so it is looked up as a template by Find. Types are
// given both as "Knob" and as "Kit.Bar".
constexpr auto Row = R"({
    "name": "Row", "tag": "Rows", "layer": 5, "turn": 90, "scale": 2,
    "rect": { "min": [0, 1], "max": [1, 1], "pivot": [0.5, 1], "size": [0, 100] },
    "parts": [
        { "type": "Knob", "Target": "#bar", "Badge": "badge",
          "Click": [ { "to": "#bar", "call": "Flash", "with": 2 }, { "to": "#fill", "call": "Active", "with": false } ] },
        { "type": "Kit.Bar", "id": "bar", "Filler": "#fill", "FillAmount": 0.3, "Tone": "High", "Kind": "Knob",
          "Entries": [ { "Key": "a", "Target": "#fill" } ], "Free": { "x": [1] },
          "Named": { "a": "#fill" },
          "Full": [ { "to": "#bar", "call": "Flash" }, { "to": "#bar", "call": "Flash", "with": 10 } ] } ],
    "children": [
        { "name": "Fill", "id": "fill", "rect": {}, "scale": [2, 3] },
        { "use": "badge", "active": false } ] })";

class TemplateTest : public TestStage {
protected:
    // Parsing raises on a bad text, so a caller who only wants the errors needs no copy.
    static Core::Ref<ObjectTemplate> Read(std::string name, std::string_view text) {
        auto read = ObjectTemplate::FromFile(std::as_bytes(std::span(text)), &Find);
        read->SetName(std::move(name));
        return read;
    }
    // Resolves names for the parser. It calls Read again for "badge", which ends there because
    // that text uses no further template.
    static std::shared_ptr<void> Find(std::string_view name, const Core::ClassInfo& wanted) {
        // The class is compared by address, so a right name asked for as another class fails too.
        // The error cases expect this wording for "flag".
        if (name != "badge" || &wanted != &Core::ClassOf<ObjectTemplate>())
            Core::Fail(Core::ErrorKind::KeyNotFound, "there is no {0} \"{1}\"", wanted.ShortName(), name);
        return Read("badge", R"({ "name": "Badge", "children": [ { "name": "Star" } ] })").Shared();
    }
};

TEST_F(TemplateTest, BecomesObjectsWithTheirMembers) {
    const auto row = Read("row", Row)->Root().Copy();
    EXPECT_EQ(Scene::FindAllTagged("Rows"), std::vector{row});
    // Neither the badge nor its star gives a layer, so the 5 comes down from the row.
    EXPECT_EQ(row->Find("Badge/Star")->Layer(), 5);
    // The "active" beside "use" applies to the used template's root in this place.
    EXPECT_FALSE(row->Find("Badge")->Active());
    EXPECT_EQ(row->Transform().LocalScale(), Vector3(2, 2, 2));
    // The "rect" in the text makes the object's transform a UiRect.
    EXPECT_EQ(As<UiRect>(Handle(row->Transform()))->SizeDelta(), Vector2(0, 100));

    const auto bar = row->Get<Bar>();
    const auto knob = row->Get<Knob>();
    const auto fill = row->Find("Fill");
    EXPECT_EQ(row->GetAll<Bar>().size(), 1); // the knob's need is the listed one
    EXPECT_EQ(bar->FillAmount(), 0.3f);
    EXPECT_EQ(bar->Filler->Object(), fill);
    // Two numbers leave Z at 1, while the row's single 2 fills all three axes. The scale is local,
    // so the row's 2 isn't multiplied in.
    EXPECT_EQ(fill->Transform().LocalScale(), Vector3(2, 3, 1));
    EXPECT_EQ(bar->Entries[0].Target, fill);
    EXPECT_EQ(bar->Kind->ShortName(), "Knob");
    EXPECT_EQ(bar->Free.dump(), R"({"x":[1]})");
    EXPECT_EQ(knob->Target->Fill(), 0.3f);
    EXPECT_EQ(knob->Badge->Path(), "Badge"); // the template itself, alive while somebody may copy it

    // Flashes gets 2 and Fill is switched off through its Active property. Full then adds the 5 it
    // is invoked with and the fixed 10: 2 + 5 + 10 = 17.
    knob->Click.Invoke();
    bar->Full.Invoke(5);
    EXPECT_EQ(bar->Flashes, 17);
    EXPECT_FALSE(fill->Active());
}

// Copies a live, changed object instead of a template's root. References to something inside the
// copied tree must move to the copy, those to something outside must stay.
TEST_F(TemplateTest, ACopyRefersToItsOwnParts) {
    const auto row = Read("row", Row)->Root().Copy();
    const auto other = SceneObject::Create("other");
    // This one lies outside the row, so the copy has to share it; the next lies inside and has to
    // be replaced by the copy's own Fill.
    row->Get<Bar>()->Entries.push_back({"b", other});
    row->Get<Bar>()->Entries.push_back({"c", row->Find("Fill")});
    row->Get<Bar>()->SetEnabled(false);
    row->Get<Bar>()->SetFillAmount(0.5f);
    const auto copy = row->Copy({.Position = Vector3(3, 4), .IsInactive = true});
    const auto bar = copy->Get<Bar>();
    EXPECT_FALSE(copy->Active());
    EXPECT_LT(Distance(copy->Transform().Position(), {3, 4}), 1e-5f);
    EXPECT_EQ(bar->FillAmount(), 0.5f);
    EXPECT_EQ(bar->Filler->Object(), copy->Find("Fill"));
    EXPECT_EQ(bar->Entries[0].Target, copy->Find("Fill"));
    EXPECT_EQ(bar->Entries[1].Target, other);
    EXPECT_EQ(bar->Entries[2].Target, copy->Find("Fill"));
    EXPECT_EQ(*bar->Named.Get("a"), copy->Find("Fill"));
    EXPECT_FALSE(bar->Enabled());
    EXPECT_EQ(copy->Get<Knob>()->Target->Fill(), 0.5f);
    // The copy is inactive and its bar disabled, yet the listener runs. The counts 2 and 0 show
    // that the event's target was moved to the copy as well.
    copy->Get<Knob>()->Click.Invoke();
    EXPECT_EQ(bar->Flashes, 2);
    EXPECT_EQ(row->Get<Bar>()->Flashes, 0);
}

TEST_F(TemplateTest, ErrorsNameObjectAndMember) {
    // Each message leads to the fault: path of the object, part and member, place within the
    // value, then the reason. An object without a usable name counts as "Object", a bad child is
    // blamed on the parent that lists it, and 1e99 is refused because it doesn't fit a float.
    const std::pair<const char*, const char*> cases[] = {
        {R"({ "name": "A", "children": [ { "name": "B", "parts": [ { "type": "Bar", "FilAmount": 1 } ] } ] })",
         "A/B: Bar.FilAmount: there is no such member"},
        {R"({ "name": "A", "parts": [ { "type": "Bar", "FillAmount": "much" } ] })",
         "A: Bar.FillAmount: a number is wanted, not \"much\""},
        {R"({ "name": "A", "parts": [ { "type": "Bar", "Entries": [ { "Target": "#b" } ] } ] })",
         "A: Bar.Entries: [0].Target: there is no id \"#b\""},
        {R"({ "name": "A", "id": "a", "parts": [ { "type": "Bar", "Filler": "#a" } ] })",
         "A: Bar.Filler: \"#a\" is no Kit.UiRect"},
        {R"({ "name": "A", "parts": [ { "type": "Barr" } ] })", "A: parts: There is no class \"Barr\""},
        {R"({ "name": "A", "parts": [ { "type": "Entry" } ] })", "A: parts: There is no class \"Entry\""},
        {R"({ "name": "A", "parts": [ { "type": "SceneObject" } ] })",
         "A: parts: Kit.SceneObject is no component"},
        {R"({ "name": "A", "kids": [] })", "A: kids: there is no such key"},
        {R"({ "name": "A", "children": { "name": "B" } })", "A: children: a list is wanted"},
        {R"({ "name": "A", "layer": "Clouds" })", "A: layer: there is no layer \"Clouds\""},
        {R"({ "name": "A", "children": [ { "use": "flag" } ] })",
         "A: use: there is no ObjectTemplate \"flag\""},
        {R"({ "name": "A", "id": "a", "parts": [ { "type": "Knob", "Click": [ { "to": "#a", "call": "Flash" } ] } ] })",
         "A: Knob.Click: Flash needs \"with\": a int"},
        {R"({ "name": "A", "parts": [ { "type": "Knob", "Click": [ { "call": "Flash" } ] } ] })",
         "A: Knob.Click: an object with \"to\" is wanted"},
        {R"({ "name": "A", "parts": [ { "type": "Knob", "Click": "#a" } ] })",
         "A: Knob.Click: a list is wanted"},
        {R"({ "name": 3 })", "Object: name: a text is wanted, not 3"},
        {R"([ 7 ])", "an object is wanted, not 7"},
        {R"({ "name": "A", "children": [ { "name": "B", "children": [ 7 ] } ] })",
         "A/B: children: an object is wanted, not 7"},
        {R"({ "name": "A", "parts": [ { "type": "Bar", "FillAmount": 1e99 } ] })",
         "A: Bar.FillAmount: a number is wanted, not 1e+99"},
    };
    for (const auto& [text, message] : cases) EXPECT_EQ(Core::MessageOf([&] { Read("row", text); }), message);
}

// Counts on waking how many of its kind can be found, which tells whether the rest of the scene
// was there already.
class Neighbour : public Component {
    CLASS(Neighbour, Component)
    FIELD(Other, Handle<Neighbour>);

public:
    int Seen = 0;

private:
    void OnWake() override { Seen = static_cast<int>(Scene::FindAll<Neighbour>().size()); }
};
MEMBERS(Neighbour);

/// Row 1 fails in each update, row 3 destroys itself in the second.
class Runner : public Component {
    CLASS(Runner, Component)
    FIELD(Number, int) = 0;
    FIELD(Child, Handle<SceneObject>);
    FIELD(Name, std::string);

public:
    // Shared by all runners, so the order of calls across objects can be read from one text.
    // Whoever reads it has to empty it before the next step.
    static inline std::string Calls;

private:
    // Appends the call's letter and the row's number, such as "u1 ".
    void Note(const char* call) { Calls += fmt::format("{}{} ", call, Number); }
    void OnWake() override { Note("w"); }
    void OnUpdate() override {
        Note("u");
        // Comes after the note, so a failing update still shows in the list.
        if (Number == 1) Core::Fail(Core::ErrorKind::Plain, "never works");
        // Frames count from the reset in the fixture's constructor, so this is the second Frame()
        // of the test.
        if (Number == 3 && Time::Frame() == 2) Object()->Destroy();
    }
    void OnDestroy() override { Note("x"); }
};
MEMBERS(Runner);

TEST_F(TemplateTest, RowsLiveFromTheirTemplateToTheirEnd) {
    const auto calls = [] { return std::exchange(Runner::Calls, ""); };
    const auto list = Read("list", R"({ "name": "List", "parts": [ { "type": "Runner" } ], "children": [
        { "parts": [ { "type": "Runner", "Number": 1 } ] },
        { "parts": [ { "type": "Runner", "Number": 2, "Child": "#child" } ], "children": [ { "id": "child" } ] },
        { "parts": [ { "type": "Runner", "Number": 3, "Name": "third" } ] } ] })");
    const auto parent = SceneObject::Create("parent");
    // Rows copied below an inactive parent don't wake. Switching it on wakes them all, a parent
    // before its children.
    parent->SetActive(false);
    const auto rows = list->Root().Copy({.Parent = parent});
    EXPECT_EQ(calls(), "");
    parent->SetActive(true);
    EXPECT_EQ(calls(), "w0 w1 w2 w3 ");
    Frame();
    EXPECT_EQ(calls(), "u0 u1 u2 u3 ");

    const auto third = rows->Child(2)->Get<Runner>();
    // Keeps the component's memory beyond its destruction, so that its Name can still be read
    // while the handle already says it is gone.
    const auto kept = Keep(third);
    // The rows are a parameter and no capture: the closure dies with this statement, while the
    // coroutine keeps its parameters until it ends. At the end of the frame the destroyed row is
    // still counted; it leaves only afterwards.
    parent->Add<Neighbour>()->StartRoutine([](SceneObject& rows) -> Routine {
        co_yield Wait::EndOfFrame();
        EXPECT_EQ(rows.ChildCount(), 3);
    }(*rows));
    Frame();
    EXPECT_EQ(calls(), "u0 u1 u2 u3 x3 ");
    EXPECT_EQ(rows->ChildCount(), 2);
    EXPECT_TRUE(third.IsGone());
    EXPECT_EQ(kept->Name, "third");
    // Row 1 failed once in each of two frames without stopping the rows after it. Taking the
    // errors is needed, or the fixture fails the test.
    EXPECT_EQ(TakeErrors(),
              "parent/List/Object (Runner): never works\nparent/List/Object (Runner): never works\n");

    const auto second = rows->Child(1), copy = second->Copy({.Parent = rows});
    EXPECT_EQ(copy->Get<Runner>()->Child, copy->Child(0));
    EXPECT_EQ(second->Get<Runner>()->Child, second->Child(0));
}

TEST_F(TemplateTest, ASceneWakesWhenItIsWhole) {
    // A list at the top gives a scene several roots. The scene is later found by the last part of
    // the name, "menu".
    const auto menu = Read("scenes/menu", R"([
        { "name": "A", "parts": [ { "type": "Neighbour", "Other": "#b" } ] },
        { "name": "B", "id": "b", "parts": [ { "type": "Neighbour" } ] } ])");
    const auto main = Scene::Active();
    const auto scene = Scene::Load(*menu);
    EXPECT_EQ(Scene::Find("menu"), scene);
    EXPECT_EQ(Scene::Active(), main);
    const auto roots = scene->Roots();
    // The first root already finds both when it wakes, so no object wakes before all are built.
    EXPECT_EQ(roots[0]->Get<Neighbour>()->Seen, 2);
    EXPECT_EQ(roots[0]->Get<Neighbour>()->Other->Object(), roots[1]);
    EXPECT_EQ(Scene::FindFirst<Neighbour>()->Object(), roots[0]);
    // Without a parent, an object becomes a root of the scene it was in, not of the active one.
    roots[1]->SetParent(roots[0]);
    roots[1]->SetParent({});
    EXPECT_EQ(roots[1]->Scene(), scene);
    scene->Unload();
    EXPECT_TRUE(roots[0].IsGone());
    EXPECT_TRUE(scene.IsGone());
}

} // namespace Kit
