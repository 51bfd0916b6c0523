#include "Kit/Motion/Animator.h"

#include "Kit/Base/Color.h"
#include "Kit/Motion/ClipPlayer.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Kit/Scene/TestStage.h"

#include <nlohmann/json.hpp>

namespace Kit {

class Lamp : public Component {
    CLASS(Lamp, Component)
    PROPERTY(Power, float) = -1;
    FIELD(Steps, int) = -1;
    FIELD(Color, Kit::Color);
    FIELD(IsOn, bool) = false;
    METHOD(Blink)
    METHOD(Dim)
public:
    void Blink(int times) { Blinks += times; }
    void Dim() { Object()->Destroy(); }
    int Blinks = 0;
};
MEMBERS(Lamp);

struct AnimatorTest : TestStage {
    static Core::Ref<const Clip> Read(float length, std::string_view curves, std::string_view events = "") {
        const auto clip = Core::Make<Clip>();
        clip->Length = length;
        clip->Curves = Core::FromJson<Core::List<ClipCurve>>(Core::Json::parse(fmt::format("[{}]", curves)));
        clip->Events = Core::FromJson<Core::List<ClipEvent>>(Core::Json::parse(fmt::format("[{}]", events)));
        return clip;
    }

    const Handle<SceneObject> Root = SceneObject::Create("root");
    const Handle<Lamp> Light = SceneObject::Create("lamp", Root)->Add<Lamp>();
    const Core::Ref<const Clip> Grow =
        Read(1, R"(
        {"object": "lamp", "part": "Lamp", "member": "Power", "keys": [[0, 0], [1, 10]]},
        {"object": "lamp", "part": "Lamp", "member": "Steps", "keys": [[0, 0], [1, 10]]},
        {"object": "lamp", "part": "Lamp", "member": "Color", "keys": [[0, "black"], [1, "white"]]},
        {"object": "lamp", "part": "Lamp", "member": "IsOn", "keys": [[0, false], [0.5, true]]})",
             R"({"time": 0.5, "object": "lamp", "part": "Lamp", "call": "Blink", "with": 2})");
};

TEST_F(AnimatorTest, AClipWritesMembersAndCallsMethods) {
    const auto player = Root->Add<ClipPlayer>();
    player->Clip = Grow;
    Frame();
    EXPECT_EQ(Light->Power(), -1);
    player->Play();
    Frame(0.25f);
    EXPECT_EQ(Light->Power(), 2.5f);
    EXPECT_EQ(Light->Steps, 3);
    EXPECT_EQ(Light->Color, (Color{0.25f, 0.25f, 0.25f}));
    EXPECT_FALSE(Light->IsOn);
    for (int i = 0; i < 4; ++i) Frame(0.25f);
    EXPECT_EQ(Light->Power(), 10);
    EXPECT_TRUE(Light->IsOn);
    EXPECT_EQ(Light->Blinks, 2) << "once";
    EXPECT_FALSE(player->IsPlaying());
    Light->SetPower(3);
    Frame();
    EXPECT_EQ(Light->Power(), 3);
}

TEST_F(AnimatorTest, FollowsItsGraph) {
    const auto graph = Core::Make<AnimatorGraph>();
    graph->First = "Idle";
    graph->States = {
        {"Idle", {Grow, true, {{"Open", "IsOpen"}, {"Gone", "End"}}}},
        {"Open", {nullptr, false, {{"Idle", "!IsOpen"}}}},
        {"Gone",
         {Read(0.2f, "", R"({"object": "lamp", "part": "Lamp", "call": "Blink", "with": 100})"),
          false,
          {{"Last", {}}}}},
        {"Last", {}},
    };
    const auto animator = Root->Add<Animator>();
    animator->Graph = graph;
    animator->SetEnabled(false);
    animator->SetEnabled(true);
    for (int i = 0; i < 5; ++i) Frame(0.5f);
    EXPECT_EQ(animator->State(), "Idle");
    EXPECT_EQ(Light->Power(), 5);
    EXPECT_EQ(Light->Blinks, 6) << "in each pass";

    animator->Set("IsOpen", true);
    Frame();
    EXPECT_EQ(animator->State(), "Open");
    Frame();
    animator->Set("IsOpen", false);
    Frame();
    EXPECT_EQ(animator->State(), "Idle");
    animator->SetTrigger("End");
    Frame();
    EXPECT_EQ(animator->State(), "Gone");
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

TEST_F(AnimatorTest, RemembersWithoutAGraph) {
    const auto animator = Root->Add<Animator>();
    animator->Play("Shown");
    animator->Set("Speed", 2);
    Frame();
    EXPECT_EQ(animator->State(), "Shown");
    EXPECT_EQ(animator->Get("Speed"), 2);
}

TEST_F(AnimatorTest, SaysWhatIsWrongWithAClip) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"part": "Lamp", "member": "Powr", "keys": [[0, 0]]})", R"([0]: Kit.Lamp has no member "Powr")"},
        {R"({"part": "Lump", "member": "Power", "keys": [[0, 0]]})", R"([0]: There is no class "Lump")"},
        {R"({"part": "Lamp", "member": "Power", "keys": [[0, "x"]]})", R"([0]: a number is wanted, not "x")"},
        {R"({"part": "Lamp", "member": "Power", "keys": [[1, 0], [0, 0]]})",
         "[0]: Power: keys are wanted, in order of time"},
    };
    for (const auto& [curve, message] : cases) EXPECT_EQ(Core::MessageOf([&] { Read(1, curve); }), message);
}

} // namespace Kit
