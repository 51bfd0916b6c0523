/*
 * Tests the skeleton without scene or renderer: reading its data, playing and mixing animations on
 * tracks, reaching with two bones for a target, and choosing attachments. SkeletonTracks writes
 * the pose when it advances, and the bone places are read from the skeleton afterwards. A pose
 * changed by hand needs Solve or another Advance before its places are checked. Heard collects
 * what watched entries tell, so the order of callbacks can be compared as one text.
 */
#include "Core/Io/Files.h"
#include "Kit/Skeleton/SkeletonTracks.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Kit {

namespace {

/// An arm of length 2 that turns, beside a leg of two bones that reaches for a foot.
constexpr const char* Body = R"({
    "bones": [
        {"name": "root"},
        {"name": "arm", "parent": "root", "length": 2},
        {"name": "thigh", "parent": "root", "length": 1},
        {"name": "shin", "parent": "thigh", "at": [1, 0], "length": 1},
        {"name": "toes", "parent": "shin", "at": [1, 0]},
        {"name": "tip", "parent": "arm", "at": [2, 0]},
        {"name": "foot", "parent": "root", "at": [1, 1]}],
    "slots": [{"name": "hand", "bone": "tip", "shows": "glove"}],
    "skins": {
        "default": {"hand": {"glove": {"size": [4, 2]}, "fist": {"region": "glove", "at": [1, 0], "turn": 90}}},
        "red": {"hand": {"glove": {"region": "red"}}}},
    "ik": [{"name": "step", "bones": ["thigh", "shin"], "target": "foot"}],
    "animations": {
        "raise": {"length": 1, "bones": {"arm": {"turn": [[0, 0], [1, 90]]}}},
        "wave": {"length": 0.5, "bones": {"arm": {"turn": [[0, 0], [0.5, 180]]}},
                 "slots": {"hand": {"shows": [[0.25, null], [0.4, "fist"]]}}, "events": [[0, "up"], [0.25, "hit"]]},
        "idle": {"length": 0.5, "bones": {"root": {"at": [[0, [0, 0]], [0.5, [0, 4]]]}}}}})";

// A region is four numbers, or an object when an empty border was cut off: "full" is the size with
// that border, "offset" where the rest lies in it.
constexpr const char* Regions = R"({"size": [100, 50], "regions": {
    "glove": [10, 20, 20, 10], "red": {"at": [0, 0, 8, 4], "full": [10, 8], "offset": [2, 0]}}})";

// The atlas has no picture, as these tests never draw.
Core::Ref<const SkeletonData> Read(std::string_view text) {
    return Core::Make<const SkeletonData>(text,
                                          Core::Make<const SkeletonAtlas>(Regions, nullptr, "Skeleton/Tint"));
}

} // namespace

struct SkeletonTest : testing::Test {
    void ExpectAt(std::string_view bone, Vector2 place) {
        const auto at = Skeleton.BonePosition(bone);
        EXPECT_LT(Distance(at, place), 0.01f) << bone << " stands at " << at.X << ' ' << at.Y;
    }
    /// Writes down what an entry tells.
    void Watch(const Core::Ref<TrackEntry>& entry) {
        // The callbacks run long after this returns, so each takes its own copy of the name. They
        // don't capture the entry, which would then keep itself alive through its own events.
        const std::string name(entry->Name());
        entry->Started.Add([=, this] { Heard += name + " started, "; });
        entry->Completed.Add([=, this] { Heard += name + " completed, "; });
        entry->Happened.Add([this](const std::string& what) { Heard += what + ", "; });
    }
    // Empties the text, so each check covers only what came since the last one.
    std::string Hear() { return std::exchange(Heard, ""); }

    // Has to stand before Tracks, which is built on it.
    Kit::Skeleton Skeleton{Read(Body)};
    SkeletonTracks Tracks{Skeleton};
    std::string Heard;
};

TEST_F(SkeletonTest, TurnsItsBones) {
    Tracks.Set(0, "raise", false);
    Tracks.Advance(0.5f);
    ExpectAt("tip", {1.41f, 1.41f});
    Tracks.Advance(5);
    // An animation that doesn't loop stays at its last key, however far it is advanced.
    ExpectAt("tip", {0, 2});
    Tracks.ClearAll();
    Tracks.Advance(1);
    // Clearing the tracks leaves the pose as it was; only SetToSetUpPose takes it back.
    ExpectAt("tip", {0, 2});
    Skeleton.SetToSetUpPose();
    Tracks.Advance(0);
    ExpectAt("tip", {2, 0});
}

TEST_F(SkeletonTest, ReachesForATarget) {
    ExpectAt("toes", {1, 1});
    // Thigh and shin are 1 long each, so with the foot at (1, 1) the knee could also be at (0, 1).
    // This fixes which way it bends.
    ExpectAt("shin", {1, 0});
    Skeleton.IsMirrored = true;
    ExpectAt("toes", {-1, 1});
    Skeleton.SetBonePosition("foot", {0.5f, -1.2f});
    Skeleton.Solve();
    ExpectAt("toes", {0.5f, -1.2f});
    Skeleton.SetBonePosition("foot", {30, 40});
    Skeleton.Solve();
    // The target is 50 away, but the leg only 2 long: it stretches towards it, 2 * (0.6, 0.8).
    ExpectAt("toes", {1.2f, 1.6f});
    Skeleton.Pose.IkMixes[0] = 0;
    Skeleton.Solve();
    // With the mix at 0 the leg keeps its straight set-up pose, mirrored to the left.
    ExpectAt("toes", {-2, 0});
}

TEST_F(SkeletonTest, PlaysOneAnimationAfterTheOther) {
    Watch(Tracks.Set(0, "wave", false));
    Watch(Tracks.Queue(0, "idle", true));
    Tracks.Advance(0.4f);
    EXPECT_EQ(Hear(), "wave started, up, hit, ");
    Tracks.Advance(0.2f);
    EXPECT_EQ(Hear(), "wave completed, idle started, ");
    // Wave ends after 0.5 of the 0.6 s, and idle gets the remaining 0.1. Its root rises 4 in 0.5
    // s, so it is at 0.8.
    EXPECT_NEAR(Tracks.Current(0)->Time, 0.1f, 1e-5f);
    ExpectAt("root", {0, 0.8f});
    Tracks.Advance(0.5f);
    EXPECT_EQ(Hear(), "idle completed, ");
    ExpectAt("root", {0, 0.8f});

    // Behind a looping entry, the next one waits for the end of the running round, which is 0.4 s
    // away here.
    const auto late = Tracks.Queue(0, "wave", true);
    Watch(late);
    Tracks.Advance(0.3f);
    EXPECT_EQ(Hear(), "");
    // 0.1 ends the round of idle. The other 1.3 s are two whole rounds of wave and 0.3 of a third.
    Tracks.Advance(0.1f + 1.3f);
    EXPECT_EQ(Hear(),
              "idle completed, wave started, up, hit, wave completed, up, hit, wave completed, up, hit, ");

    // Wave goes from 0.3 to 0.8 and completes at 0.5. The callback replaces it there, so "up" and
    // "hit" of the next round are no longer told.
    late->Completed.Add([&] { Tracks.Set(0, "idle", false); });
    Tracks.Advance(0.5f);
    EXPECT_EQ(Hear(), "wave completed, ") << "what it was still to tell is void";
    EXPECT_EQ(Tracks.Current(0)->Name(), "idle");
}

TEST_F(SkeletonTest, AReplacedAnimationNeverCompletes) {
    Watch(Tracks.Set(0, "wave", false));
    Tracks.Advance(0.3f);
    Hear();
    Watch(Tracks.Queue(0, "raise", false));
    // Set drops the queue as well, so raise never starts. Wave had 0.2 s left and would pass its
    // end within the mix of 1 s.
    const auto idle = Tracks.Set(0, "idle", false);
    idle->MixTime = 1;
    Tracks.Advance(2);
    EXPECT_EQ(Hear(), "") << "nor does what waited behind it begin";
    EXPECT_TRUE(idle->IsComplete());
}

TEST_F(SkeletonTest, MixesOverTime) {
    Tracks.Set(0, "raise", false);
    Tracks.Advance(1);
    Tracks.Set(0, "idle", false);
    Tracks.Advance(0.001f);
    Tracks.Current(0)->MixTime = 0.2f; // as a caller does who gets the entry only now
    Tracks.Advance(0.099f);
    // 0.1 of 0.2 s is half the mix: the arm is halfway from 90 degrees to its set-up turn, the
    // root at half of idle's 0.8.
    ExpectAt("tip", {1.41f, 1.41f + 0.4f});
    Tracks.Advance(1);
    ExpectAt("tip", {2, 4});
}

TEST_F(SkeletonTest, WhatIsReplacedInEachFrameDoesntPileUp) {
    // Only a weak pointer is kept, so it expires as soon as the tracks let the entry go.
    const std::weak_ptr<TrackEntry> first = Tracks.Set(0, "raise", false).Shared();
    for (const auto* next : {"wave", "raise", "wave"}) {
        Tracks.Advance(0.1f);
        Tracks.Set(0, next, false);
    }
    EXPECT_TRUE(first.expired());
}

TEST_F(SkeletonTest, HigherTracksWriteOnlyWhatTheyKey) {
    Tracks.Set(0, "idle", false);
    Tracks.Set(2, "wave", false);
    // Mixes the track out to nothing once wave has ended, within 0.2 s.
    Tracks.QueueEmpty(2, 0.2f);
    Tracks.Advance(0.5f);
    ExpectAt("tip", {-2, 4});
    Tracks.Advance(0.1f);
    // Half mixed out, the arm is at 90 degrees instead of 180. The root's 4 come from track 0,
    // since wave doesn't key the root.
    ExpectAt("tip", {0, 6});
    Tracks.Advance(0.2f);
    ExpectAt("tip", {2, 4});
    EXPECT_FALSE(Tracks.Current(2)) << "an empty entry takes no time beyond its mix";
}

TEST_F(SkeletonTest, ShowsWhatSkinAndAnimationSay) {
    const auto corner = [&] {
        const auto* shown = Skeleton.Shown(0);
        return shown ? std::optional(shown->Corners[3]) : std::nullopt;
    };
    // The glove is 4 by 2 about its middle, and its region starts at 10 / 100 and 20 / 50 of the
    // atlas.
    EXPECT_EQ(corner(), (SkeletonAttachment::Corner{{-2, -1}, {0.1f, 0.4f}}));
    Skeleton.SetSkin("red");
    // The full 10 by 8 starts at (-5, -4), and the offset of 2 moves the visible part to -3.
    EXPECT_EQ(corner(), (SkeletonAttachment::Corner{{-3, -4}, {0, 0}})) << "its cut-off border counts";
    Tracks.Set(0, "wave", false);
    Tracks.Advance(0.3f);
    // The key at 0.25 shows nothing until the one at 0.4 brings the fist.
    EXPECT_FALSE(corner());
    Tracks.Advance(0.15f);
    ASSERT_TRUE(corner()) << "what the skin lacks comes from the default one";
    // Without a size of its own, the fist takes the region's 20 by 10. Its corner (-10, -5) turned
    // by 90 is (5, -10), and 1 further right (6, -10).
    EXPECT_TRUE(IsNear(corner()->At, {6, -10}));
    Skeleton.SetAttachment("hand", {});
    EXPECT_FALSE(corner());
    Skeleton.SetAttachment("hand", "glove");
    EXPECT_TRUE(corner());
}

TEST(SkeletonPoseTest, AnimationsStartFromTheSetUpPose) {
    Skeleton skeleton(Core::Make<const SkeletonData>(
        R"({"bones": [{"name": "arm", "at": [10, 0], "turn": 90, "scale": [2, 1]},
                      {"name": "tip", "parent": "arm", "at": [10, 0]}],
            "slots": [{"name": "s", "bone": "tip"}],
            "animations": {"rest": {"length": 1}, "hit": {"length": 1,
                "bones": {"arm": {"turn": [[0, 0], [1, 180]], "at": [[0, [0, 0]], [1, [8, 0]]],
                                  "scale": [[0, [1, 1]], [1, [3, 1]]]}},
                "slots": {"s": {"color": [[0, "red"]]}}}}})",
        Core::Make<const SkeletonAtlas>(Regions, nullptr, "Skeleton/Tint"), 0.5f));
    SkeletonTracks tracks(skeleton);
    const auto isTipAt = [&](Vector2 place) { return Distance(skeleton.BonePosition("tip"), place) < 1e-3f; };
    // Lengths are halved on reading: the arm is at 5, and the tip's 5 are doubled by the arm's
    // scale and turned upwards.
    EXPECT_TRUE(isTipAt({5, 10}));
    tracks.Set(0, "hit", true);
    tracks.Advance(2.5f);
    // 2.5 rounds end at half the animation. Turn and place are added to the set-up pose (90 + 90,
    // 5 + 2), the scale is multiplied (2 * 2), so the tip is 5 * 4 = 20 to the left of 7.
    EXPECT_TRUE(isTipAt({7 - 20, 0}));
    EXPECT_EQ(skeleton.Pose.Slots[0].Color, Color(1, 0, 0));
    skeleton.SetBonePosition("tip", {1, 2});
    skeleton.Solve();
    EXPECT_TRUE(isTipAt({1, 2}));
    // Rest keys nothing, so what hit wrote must go back to the set-up pose by itself.
    tracks.Set(0, "rest", false);
    tracks.Advance(0.1f);
    EXPECT_TRUE(IsNear(skeleton.BonePosition("arm"), {5, 0}));
    EXPECT_EQ(skeleton.Pose.Slots[0].Color, Color::White);

    tracks.Queue(3, "hit", false, 0.5f); // nothing plays there yet
    tracks.Advance(0.4f);
    EXPECT_TRUE(IsNear(skeleton.BonePosition("arm"), {5, 0}));
    tracks.Advance(0.6f);
    // After 1 s in all, 0.5 of it spent waiting, hit is halfway and has moved the arm by 2.
    EXPECT_TRUE(IsNear(skeleton.BonePosition("arm"), {7, 0}));
    // 20 degrees forward and not 340 back. The result isn't brought below 360.
    EXPECT_FLOAT_EQ(LerpTurn(350, 10, 0.5f), 360) << "the short way";
}

TEST_F(SkeletonTest, ACallbackMayMoveItOn) {
    Tracks.Set(0, "wave", false)->Completed.Add([this] {
        Watch(Tracks.Set(0, "idle", false));
        Tracks.Advance(0.001f);
        ExpectAt("root", {0, 0.008f});
        // The start of idle is held back until the running callback has returned, although idle
        // has already moved.
        EXPECT_EQ(Hear(), "") << "one after the other";
    });
    Tracks.Advance(1);
    // Wave ended halfway through this second. What was left of it doesn't go to idle, which would
    // have completed otherwise.
    EXPECT_EQ(Hear(), "idle started, ");
    Tracks.Advance(1);
    EXPECT_EQ(Hear(), "idle completed, ");
}

TEST_F(SkeletonTest, ItsOwnerMayEndInACallback) {
    auto tracks = std::make_unique<SkeletonTracks>(Skeleton);
    // Destroys the tracks while their own Advance is running, which has to return without touching
    // them again.
    tracks->Set(0, "wave", false)->Completed.Add([&] { tracks.reset(); });
    tracks->Advance(1);
    EXPECT_FALSE(tracks);
}

TEST(SkeletonDataTest, TheSampleWalksOnItsFeet) {
    const Core::Files files("content/sample/skeletons");
    const auto atlas = Core::Make<const SkeletonAtlas>(files.ReadText("walker.regions.json").value(), nullptr,
                                                       "Skeleton/Tint");
    Skeleton walker(Core::Make<const SkeletonData>(files.ReadText("walker.json").value(), atlas, 0.01f));
    SkeletonTracks tracks(walker);
    tracks.Set(0, "walk", true);
    for (int i = 0; i < 16; ++i) {
        tracks.Advance(0.05f);
        for (const char* side : {"near", "far"}) {
            const auto shin = walker.PlaceOf(walker.Data()->IndexOfBone(fmt::format("shin_{}", side)));
            const auto foot = walker.BonePosition(fmt::format("foot_{}", side));
            // In each of 16 steps over 0.8 s, the point 0.22 along the shin has to meet the foot
            // bone it reaches for.
            EXPECT_LT(Distance(shin.Point({0.22f, 0}), foot), 0.001f) << side << " leg at step " << i;
        }
    }
}

TEST(SkeletonDataTest, SaysWhatIsWrong) {
    // A message gives the place in the text first, then the reason. An attachment without "region"
    // looks for a region of its own name, so "x" fails in the atlas.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"bones": [{"nam": "root"}]})", R"(bones[0]: Kit.SkeletonBone has no field "nam")"},
        {R"({"bones": [{"name": "arm", "parent": "root"}]})", R"(bone "arm": There is no bone "root")"},
        {R"({"bones": [{"name": "a"}, {"name": "b"}], "ik": [{"name": "i", "bones": ["a", "b"], "target": "a"}]})",
         R"(ik "i": one bone is wanted, or a bone and its child)"},
        {R"({"bones": [{"name": "a"}], "slots": [{"name": "s", "bone": "a", "shows": "x"}]})",
         R"(slot "s": No skin has an attachment "x")"},
        {R"({"bones": [{"name": "a"}], "slots": [{"name": "s", "bone": "a", "blend": 77}]})",
         R"(slot "s": there is no such blend)"},
        {R"({"bones": [{"name": "a"}], "slots": [{"name": "s", "bone": "a"}], "skins": {"default": {"s": {"x": {}}}}})",
         R"(skin "default": The key x is not there)"},
        {R"({"bones": [{"name": "a"}], "animations": {"run": {"bones": {"a": {"turn": [[1, 0], [0, 0]]}}}}})",
         R"(animations[run].bones[a].turn: the keys are wanted in order of time)"},
    };
    for (const auto& [text, message] : cases) EXPECT_EQ(Core::MessageOf([&] { Read(text); }), message);
}

} // namespace Kit
