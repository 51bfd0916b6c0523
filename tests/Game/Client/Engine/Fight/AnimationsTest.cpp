/*
 * Checks how a figure's state, speed and direction become animations on two skeletons, one for the
 * front and one for the back. Helpers with hysteresis turn the direction into a sector and a side,
 * holding the last answer near a border so that the figure doesn't flicker. The animator takes its
 * inputs as plain fields and applies them in Update, while a new state acts at once. Tints are
 * laid over this by priority.
 */
#include "Game/Client/Engine/Fight/Animations/PlayerAnimatorController.h"
#include "Kit/Scene/SceneObject.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Game::Client::Engine::Fight::Animations {

using Kit::Vector2;
using enum PlayerAnimationStateCode;

// Degrees run from the right against the clock: 90 is up, 180 is left and -90 is down.
Vector2 At(float degrees) {
    return Kit::DirectionAt(degrees);
}

TEST(HysteresisTest, SectorsHoldALittle) {
    struct Case {
        float Degrees;
        bool IsAimed;
        PlayerDirectionSector Sector;
    };
    using enum PlayerDirectionSector;
    // One object goes through the cases in order, so each starts from the sector before it.
    // Rising, 24 is still Side and 26 is UpSide; falling, 16 stays UpSide and 14 is Side again.
    // Aiming narrows the band: 21 and 19 already differ. To the left the sectors are mirrored, so
    // 150 counts like 30.
    const Case cases[] = {{24, false, Side},  {26, false, UpSide}, {16, false, UpSide}, {14, false, Side},
                          {21, true, UpSide}, {19, true, Side},    {90, false, Up},     {-80, false, Down},
                          {-66, false, Down}, {150, false, UpSide}};
    SwitchDirectionWithHysteresis direction;
    for (const auto& [degrees, isAimed, sector] : cases)
        EXPECT_EQ(direction.Update(At(degrees), isAimed), sector) << degrees;
}

TEST(HysteresisTest, ATurnToTheRightWaits) {
    FlipDirectionWithHysteresis flip;
    EXPECT_FALSE(flip.UpdateIsRight(At(180), false));
    // At 88 degrees he points slightly to the right, yet keeps facing left; 80 is far enough to
    // turn him. Straight up changes nothing, and 91 turns him left without a wait.
    EXPECT_FALSE(flip.UpdateIsRight(At(88), false));
    EXPECT_TRUE(flip.UpdateIsRight(At(80), false));
    EXPECT_TRUE(flip.UpdateIsRight({0, 1}, false));
    EXPECT_FALSE(flip.UpdateIsRight(At(91), false));
    // While aiming, the same 88 degrees that were held back above turn him at once.
    EXPECT_TRUE(flip.UpdateIsRight(At(88), true));
}

struct AnimatorTest : Kit::TestStage {
    // Builds a skeleton from text, with the bones for the gun and each animation one second long,
    // so that the expected speeds are easy to work out. The comma goes before every animation but
    // the first, which keeps the text valid JSON.
    static Kit::Handle<Kit::SkeletonRenderer> Body(const char* name) {
        std::string animations;
        for (const auto* animation : {"idle", "idle_down", "run", "run_down", "attack_side", "attack_top",
                                      "damage", "die", "freezing_4", "frozen"})
            animations +=
                fmt::format(R"({}"{}": {{"length": 1}})", animations.empty() ? "" : ", ", animation);
        const auto text =
            R"({"bones": [{"name": "root"}, {"name": "gun_bone", "parent": "root", "at": [0, 1]},
                                        {"name": "IK_GUN", "parent": "root"}], "animations": {)" +
            animations + "}}";
        const auto atlas = Core::Make<const Kit::SkeletonAtlas>(R"({"size": [1, 1], "regions": {}})",
                                                                Kit::Picture::Blank(1, 1), "Skeleton/Tint");
        const auto body = Kit::SceneObject::Create(name)->Add<Kit::SkeletonRenderer>();
        body->SetData(Core::Make<const Kit::SkeletonData>(text, atlas, 1.0f));
        return body;
    }
    // A dash stands for an empty track, so a failed comparison prints something readable.
    std::string_view Plays(const Kit::Handle<Kit::SkeletonRenderer>& body, size_t track) {
        const auto entry = body->Tracks().Current(track);
        return entry ? entry->Name() : "-";
    }

    const Common::Definitions::Models::PlayerDef Definition = {.WalkReferenceSpeed = 4,
                                                               .FrozenAnimationNames = {"frozen"}};
    const Kit::Handle<Kit::SkeletonRenderer> Front = Body("front"), Back = Body("back");
    PlayerAnimatorController Animator{Front, Back, &Definition};
};

TEST_F(AnimatorTest, WalksAimsAndShoots) {
    Animator.SetState(Default);
    // Half of the reference speed of 4, so the run plays at 2 / 4 = 0.5.
    Animator.MovementSpeed = 2;
    Animator.IsMovingForward = true;
    Animator.Direction = At(24);
    // The attack lasts one second and has to fit into 500 ms, so it plays at double speed.
    Animator.AttackDelayMs = 500;
    // Damage and attack share track 1, and the attack, which comes later, is the one seen there.
    Animator.Damage();
    Animator.Attack();
    Animator.Update();
    EXPECT_EQ(Plays(Front, 0), "run");
    EXPECT_EQ(Front->Tracks().Current(0)->Speed, 0.5f);
    EXPECT_EQ(Plays(Front, 1), "attack_side");
    EXPECT_EQ(Front->Tracks().Current(1)->Speed, 2);
    Frame();
    // The target lies one unit to the right of gun_bone, which stands at (0, 1).
    EXPECT_EQ(Front->Body().BonePosition("IK_GUN"), (Vector2{1, 1}));

    // Past the border on the way up, the back replaces the front. It stays at 16 and gives way at
    // 14, as in the sectors above.
    Animator.Direction = At(25.5f);
    Animator.MovementSpeed = 0;
    Animator.Update();
    EXPECT_FALSE(Front->Object()->Active());
    EXPECT_TRUE(Back->Object()->Active());
    EXPECT_EQ(Plays(Back, 0), "idle");
    Animator.Direction = At(16);
    Animator.Update();
    EXPECT_TRUE(Back->Object()->Active());
    Animator.Direction = At(14);
    Animator.Update();
    EXPECT_TRUE(Front->Object()->Active());
}

TEST_F(AnimatorTest, SuffersAndDies) {
    // Without a colour property the figure is untinted, which counts as 1.
    const auto tint = [&] {
        std::vector<Kit::DrawItem> items;
        const auto* value = Front->Properties().Find(Kit::ColorProperty());
        return value ? value->X : 1;
    };
    int deaths = 0;
    Animator.CurrentStateEnded.Add([&](auto state) { deaths += state == Death; });
    Animator.SetState(Default);
    // Looking up hides the front, so the next check shows that freezing brings it back, and
    // without an Update.
    Animator.Direction = At(90);
    Animator.Update();
    EXPECT_FALSE(Front->Object()->Active());
    Animator.SetState(Frozen);
    EXPECT_TRUE(Front->Object()->Active()) << "whatever he looked at";
    EXPECT_EQ(Plays(Front, 0), "frozen");
    EXPECT_FLOAT_EQ(tint(), 0.72f);
    Animator.SetState(Death);
    EXPECT_EQ(tint(), 1);
    // Neither state may replace Death while the dying animation plays.
    Animator.SetState(Frozen);
    Animator.SetState(Sleep);
    EXPECT_EQ(Animator.CurrentStateCode(), Death) << "the dead don't freeze";
    EXPECT_EQ(Plays(Front, 0), "die");
    // Enough frames to reach the end of the one-second animation; the end is told once, and the
    // state falls back to Default.
    for (int i = 0; i < 11; ++i) Frame();
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(Animator.CurrentStateCode(), Default);
}

TEST_F(AnimatorTest, TintsGoByPriority) {
    const auto paint = Front->Object()->Get<Effects::PaintingEffect>();
    const auto red = [&] { return Front->Properties().Find(Kit::ColorProperty())->X; };
    paint->TurnOn({.Priority = 0, .Color = {0.1f, 0, 0}});
    // The blink has the higher priority and hides the steady tint, which shows again once the
    // blink is over.
    paint->Blink({.Priority = 5, .Color = {0.5f, 0, 0}}, 0, 0.15f);
    EXPECT_EQ(red(), 0.5f);
    Frame();
    Frame();
    EXPECT_EQ(red(), 0.1f);
    // Switching the object off takes the remaining tint away too.
    paint->Object()->SetActive(false);
    EXPECT_EQ(red(), 1);
}

} // namespace Game::Client::Engine::Fight::Animations
