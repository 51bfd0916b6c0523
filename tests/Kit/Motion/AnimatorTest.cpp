/*
 * Plays clips on a small scene, first with a ClipPlayer and then with an Animator that walks a
 * graph of states, and checks what the clips leave behind in a Lamp. The clips are read from JSON
 * text, so mistakes in their curves show up while reading, before anything plays. Time moves only
 * through Frame, whose argument is the length of the frame in seconds, so the values expected
 * follow from adding up those lengths. The time scale is shared by all tests here, and real-time
 * playing is told apart from scaled playing by setting it to 0.
 */
#include "Kit/Motion/Animator.h"
#include "Kit/Motion/AnimatorParameter.h"

#include "Kit/Assets/TextAsset.h"
#include "Kit/Base/Color.h"
#include "Kit/Motion/ClipPlayer.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

class Lamp : public Component {
    CLASS(Lamp, Component)
    PROPERTY(Power, float) = -1;
    FIELD(Steps, int) = -1;
    FIELD(Color, Kit::Color);
    FIELD(IsOn, bool) = false;
    FIELD(Look, Core::Ref<const TextAsset>);

public:
    METHOD(Blink, int times) { Blinks += times; }
    int Blinks = 0;
    std::function<void()> PowerChanged;

protected:
    // It doesn't look at which member changed. Tests hook in here to act in the middle of a frame,
    // while a clip is still writing its other members.
    void OnChanged(const Core::Member&) override {
        if (PowerChanged) PowerChanged();
    }
};
MEMBERS(Lamp);

struct AnimatorTest : TestStage {
    // The second argument turns the name of an asset into the asset. Here it makes a TextAsset
    // whose text is that name, so a key "off" for Look can be recognized later by its text.
    static Core::Ref<const Clip> Read(std::string_view text) {
        return Clip::FromFile(std::as_bytes(std::span(text)),
                              [](std::string_view name, const Core::ClassInfo&) {
                                  return Core::Make<TextAsset>(std::string(name)).Shared();
                              });
    }

    const Handle<SceneObject> Root = SceneObject::Create("root");
    // Its initializer uses Root, so Root has to stay declared above it. The name "lamp" is the one
    // that the curves and the event of Grow look for.
    const Handle<Lamp> Light = SceneObject::Create("lamp", Root)->Add<Lamp>();
    // Numbers and colors blend between keys, while Look and IsOn jump at 0.5. The curve of Power
    // stands before that of Steps, which the tests with PowerChanged rely on.
    const Core::Ref<const Clip> Grow = Read(R"({"length": 1, "curves": [
        {"part": "Transform", "member": "Offset", "keys": [[0, [0, 0]], [1, [1, 0]]]},
        {"object": "lamp", "part": "Lamp", "member": "Power", "keys": [[0, 0], [1, 10]]},
        {"object": "lamp", "part": "Lamp", "member": "Steps", "keys": [[0, 0], [1, 10]]},
        {"object": "lamp", "part": "Lamp", "member": "Color", "keys": [[0, "black"], [1, "white"]]},
        {"object": "lamp", "part": "Lamp", "member": "Look", "keys": [[0, "off"], [0.5, "on"]]},
        {"object": "lamp", "part": "Lamp", "member": "IsOn", "keys": [[0, false], [0.5, true]]}],
        "events": [{"time": 0.5, "object": "lamp", "part": "Lamp", "call": "Blink", "with": 2}]})");
};

TEST_F(AnimatorTest, AClipWritesMembersAndCallsMethods) {
    const auto player = Root->Add<ClipPlayer>();
    player->Clip = Grow;
    Frame();
    // A clip that is only assigned writes nothing; the value is still the initial one.
    EXPECT_EQ(Light->Power(), -1);
    player->Play();
    Frame(0.25f);
    EXPECT_EQ(Light->Power(), 2.5f);
    // A quarter of the way from 0 to 10 is 2.5, which a whole number takes as 3.
    EXPECT_EQ(Light->Steps, 3);
    EXPECT_EQ(Light->Color, (Color{0.25f, 0.25f, 0.25f}));
    EXPECT_FALSE(Light->IsOn);
    EXPECT_EQ(Light->Look->Text(), "off");
    // That makes 1.25 seconds in all, past the end at 1, so the last keys must hold exactly and
    // the event at 0.5 must not come again.
    for (int i = 0; i < 4; ++i) Frame(0.25f);
    EXPECT_EQ(Light->Power(), 10);
    EXPECT_TRUE(Light->IsOn);
    EXPECT_EQ(Light->Look->Text(), "on");
    EXPECT_EQ(Light->Blinks, 2) << "once";
    EXPECT_FALSE(player->IsPlaying());
    // A player that has ended must leave its members alone, or this value would be overwritten by
    // 10 in the next frame.
    Light->SetPower(3);
    Frame();
    EXPECT_EQ(Light->Power(), 3);
}

TEST_F(AnimatorTest, AClipMayWaitAndPlayInRealTime) {
    const auto player = Root->Add<ClipPlayer>();
    player->Clip = Grow;
    player->Delay = 0.5f;
    player->IsUnscaled = true;
    int ended = 0;
    player->Ended.Add([&] { ++ended; });
    Time::SetScale(0);
    player->Play();
    Frame(0.25f);
    EXPECT_EQ(Light->Power(), 0) << "the first key holds";
    // 0.75 seconds have passed, of which 0.5 were the delay, so the clip stands at 0.25 and Power
    // at 2.5.
    Frame(0.5f);
    EXPECT_EQ(Light->Power(), 2.5f);
    // Playing again repeats the delay too: after 0.25 seconds it still waits, and 1.5 seconds less
    // 0.5 then reach the end at 1. The extra frame after that shows that Ended isn't told twice.
    player->Play();
    Frame(0.25f);
    EXPECT_EQ(Light->Power(), 0) << "it begins anew";
    Frame(1.25f);
    Frame();
    EXPECT_EQ(Light->Power(), 10);
    EXPECT_EQ(ended, 1);
    Time::SetScale(1);
}

TEST_F(AnimatorTest, AMemberMayStartAnotherClip) {
    const auto player = Root->Add<ClipPlayer>();
    player->Clip = Grow;
    player->Play();
    // Writing Power swaps the clip under the player while it is still going through the curves of
    // Grow. Steps comes later in that clip and must still get its 5; the other clip has no curves,
    // so Steps then stays as it is.
    Light->PowerChanged = [&, other = Read(R"({"length": 1})")] {
        player->Clip = other;
        player->Play();
    };
    Frame(0.5f);
    EXPECT_EQ(Light->Steps, 5) << "it finishes the frame";
    Frame(0.5f);
    EXPECT_EQ(Light->Steps, 5);
    EXPECT_TRUE(player->IsPlaying());
}

TEST_F(AnimatorTest, AMemberThatFailsSparesTheOthers) {
    const auto player = Root->Add<ClipPlayer>();
    player->Clip = Grow;
    // The failure is raised inside the write of Power. Later curves and the event must still be
    // done, and the error is reported with the path of the object and the class of the component.
    Light->PowerChanged = [] { Core::Fail(Core::ErrorKind::Plain, "broken"); };
    player->Play();
    Frame(0.5f);
    EXPECT_EQ(Light->Steps, 5);
    EXPECT_EQ(Light->Blinks, 2);
    EXPECT_EQ(TakeErrors(), "root/lamp (Lamp): broken\n");
}

TEST_F(AnimatorTest, FollowsItsGraph) {
    const auto graph = Core::Make<AnimatorGraph>();
    graph->First = "Idle";
    // A condition is the name of a parameter, with "!" for its opposite. The empty one from Gone
    // to Last lets the state go on without any parameter being set. Open has no clip and just
    // waits for its condition.
    graph->States = {
        {"Idle", {Grow, true, {{"Open", "IsOpen"}, {"Gone", "End"}}}},
        {"Open", {nullptr, false, {{"Idle", "!IsOpen"}}}},
        {"Gone",
         {Read(
              R"({"length": 0.2, "events": [{"object": "lamp", "part": "Lamp", "call": "Blink", "with": 100}]})"),
          false,
          {{"Last", {}}}}},
        {"Last", {}},
    };
    const auto animator = Root->Add<Animator>();
    animator->Graph = graph;
    animator->SetEnabled(false);
    animator->SetEnabled(true);
    // 2.5 seconds are two full passes and a half, so Power is at 5. The event at 0.5 came at 0.5,
    // 1.5 and 2.5 seconds, and 3 times 2 makes 6 blinks.
    for (int i = 0; i < 5; ++i) Frame(0.5f);
    EXPECT_EQ(animator->State(), "Idle");
    EXPECT_EQ(Light->Power(), 5);
    EXPECT_EQ(Light->Blinks, 6) << "in each pass";

    const auto parameter = Root->Add<AnimatorParameter>();
    parameter->Name = "IsOpen";
    parameter->SetValue(1);
    Frame();
    EXPECT_EQ(animator->State(), "Open");
    Frame();
    EXPECT_EQ(animator->State(), "Open");
    // The parameter component still holds 1 but doesn't write it again by itself, so a value set
    // directly on the animator stands.
    animator->Set("IsOpen", false);
    Frame();
    EXPECT_EQ(animator->State(), "Idle");
    parameter->Name = "End";
    parameter->Set();
    Frame();
    EXPECT_EQ(animator->State(), "Gone");
    // The event in the clip of Gone has no time and comes in the first frame of that state: 6 +
    // 100.
    EXPECT_EQ(Light->Blinks, 106);
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(animator->State(), "Last");
    animator->Play("Idle");
    Frame();
    EXPECT_EQ(animator->State(), "Idle") << "the trigger was used up";

    Time::SetScale(0);
    Frame();
    const float power = Light->Power();
    Frame();
    EXPECT_EQ(Light->Power(), power);
    animator->IsUnscaled = true;
    Frame();
    EXPECT_GT(Light->Power(), power);
}

TEST_F(AnimatorTest, AGraphHasTheStatesThatItLeadsTo) {
    const auto read = [](std::string_view text) {
        AnimatorGraph::FromFile(std::as_bytes(std::span(text)),
                                [](auto, auto&) { return std::shared_ptr<void>(); });
    };
    EXPECT_EQ(Core::MessageOf([&] {
                  read(R"({"First": "Idle", "States": {"Idle": {"Next": [{"To": "Gon", "When": "End"}]}}})");
              }),
              "Idle: there is no state \"Gon\"");
    EXPECT_EQ(Core::MessageOf([&] { read(R"({"First": "Idle"})"); }), "First: there is no state \"Idle\"");
}

TEST_F(AnimatorTest, RemembersWithoutAGraph) {
    const auto animator = Root->Add<Animator>();
    animator->Play("Shown");
    animator->Set("Speed", 2);
    Frame();
    EXPECT_EQ(animator->State(), "Shown");
    EXPECT_EQ(animator->Get("Speed"), 2);
    // Hiding the object clears the numbers, and one that isn't set reads as 0.
    Root->SetActive(false);
    EXPECT_EQ(animator->Get("Speed"), 0) << "until it is hidden";
}

TEST_F(AnimatorTest, SaysWhatIsWrongWithAClip) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"part": "Lamp", "member": "Powr", "keys": [[0, 0]]})", R"(Kit.Lamp has no member "Powr")"},
        {R"({"part": "Lump", "member": "Power", "keys": [[0, 0]]})", R"(There is no class "Lump")"},
        {R"({"part": "Lamp", "member": "Power", "key": [[0, 0]]})",
         R"(curves[0]: Kit.CurveText has no field "key")"},
        {R"({"part": "Lamp", "member": "Power", "keys": [[0, "x"]]})",
         R"(Lamp.Power: a number is wanted, not "x")"},
        {R"({"part": "Lamp", "member": "Power"})", "Lamp.Power has no keys"},
        {R"({"part": "ClipPlayer", "member": "Play", "keys": [[0, 0]]})", "ClipPlayer.Play can't be set"},
        {R"({"part": "Lamp", "member": "Power", "keys": [[1, 0], [0, 0]]})",
         "curves[0].keys: the keys are wanted in order of time"},
    };
    // The doubled braces are literal ones for fmt; the single pair takes the curve under test.
    // Each curve has just one mistake, so the message can't come from another.
    for (const auto& [curve, message] : cases)
        EXPECT_EQ(Core::MessageOf([&] { Read(fmt::format(R"({{"length": 1, "curves": [{}]}})", curve)); }),
                  message);
}

} // namespace Kit
