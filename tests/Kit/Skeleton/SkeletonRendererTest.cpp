/*
 * Runs skeletons as components: posed by their tracks in each frame, drawn as meshes in the world
 * or on a canvas, and followed by other objects. The fixture gives Actor a small skeleton of
 * square dots at scale 0.01, so its 100 units of arm are 1 in the world. Tests set a track, let a
 * frame pass, and compare vertices or follower places with values worked out by hand.
 */
#include "Kit/Skeleton/BoneFollower.h"
#include "Kit/Skeleton/SkeletonGraphic.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

namespace {

constexpr const char* DotRegions = R"({"size": [10, 10], "regions": {"dot": [0, 0, 10, 10]}})";
// Of the three slots, the first is added and the next two are blended normally, so they make two
// runs. The arm turns by 90 degrees in one second and carries the hand, which both other slots
// hang on.
constexpr const char* DotBody = R"({
    "bones": [{"name": "arm", "length": 1}, {"name": "hand", "parent": "arm", "at": [100, 0]}],
    "slots": [{"name": "glow", "bone": "arm", "shows": "dot", "blend": "add"},
              {"name": "fist", "bone": "hand", "shows": "dot"},
              {"name": "thumb", "bone": "hand", "shows": "dot", "color": "#FF000080"}],
    "skins": {"default": {"glow": {"dot": {}}, "fist": {"dot": {}}, "thumb": {"dot": {"at": [10, 0]}}}},
    "animations": {"turn": {"length": 1, "bones": {"arm": {"turn": [[0, 0], [1, 90]]}}}}})";

// Has a bone of the same name at another place and no arm.
constexpr const char* Other = R"({"bones": [{"name": "hand", "at": [0, 300]}]})";

Core::Ref<const SkeletonData> ReadDots(float scale, const char* text = DotBody) {
    const auto atlas = Core::Make<const SkeletonAtlas>(DotRegions, Picture::Blank(10, 10), "Skeleton/Tint");
    return Core::Make<const SkeletonData>(text, atlas, scale);
}

} // namespace

struct SkeletonRendererTest : TestCanvas {
    SkeletonRendererTest() { Actor->SetData(ReadDots(0.01f)); }
    const Handle<SkeletonRenderer> Actor = SceneObject::Create("actor")->Add<SkeletonRenderer>();
};

TEST_F(SkeletonRendererTest, PlaysAndIsDrawnInRunsOfOneBlend) {
    Actor->Tracks().Set(0, "turn", false);
    Actor->TimeScale = 2;
    // 0.25 s at double speed is 0.5 s of the animation, which is 45 degrees.
    Frame(0.25f);
    std::vector<DrawItem> items;
    Actor->Draw(items);
    ASSERT_EQ(items.size(), 2);
    EXPECT_EQ(items[0].Material->Blend, Blend::Add);
    EXPECT_EQ(items[1].Material->Blend, Blend::Normal);
    // Fist and thumb share this mesh with four corners each, so vertex 3 is the fist's and vertex
    // 7 the thumb's.
    EXPECT_EQ(items[1].Mesh->Vertices.size(), 8);
    EXPECT_EQ(items[1].Mesh->Vertices[7].Color, Color32(255, 0, 0, 128));
    const auto fist = items[1].Mesh->Vertices[3].Position;
    // The hand is at 45 degrees and distance 1. The fist's lower left corner is 0.0707 from its
    // middle and points straight down after the turn.
    EXPECT_LT(Distance(fist, {0.707f, 0.707f - 0.0707f}), 1e-3f) << fist.X << ' ' << fist.Y;

    Actor->Body().Color.A = 0.5f;
    Actor->SetEnabled(false);
    Frame();
    items.clear();
    Actor->Draw(items);
    // A disabled skeleton doesn't play on, but drawing still takes up the new colour: 128 halved
    // is 64.
    EXPECT_EQ(items[1].Mesh->Vertices[3].Position, fist);
    EXPECT_EQ(items[1].Mesh->Vertices[7].Color.A, 64);
    const auto reach = Actor->Bounds();
    // Widened a little, since corners on the very edge may fall outside by rounding.
    const auto bounds = Rect::Between(reach.Min - Vector2{1e-5f, 1e-5f}, reach.Max() + Vector2{1e-5f, 1e-5f});
    for (const auto& item : items)
        for (const auto& vertex : item.Mesh->Vertices) EXPECT_TRUE(bounds.Contains(vertex.Position));
}

TEST_F(SkeletonRendererTest, FollowersStandAtTheirBone) {
    const auto follower = SceneObject::Create("follower")->Add<BoneFollower>();
    follower->Skeleton = Actor;
    follower->SetBone("hand");
    Actor->Transform()->SetPosition({10, 0, 0});
    Actor->Transform()->SetLocalScale({2, 2, 1});
    Actor->Tracks().Set(0, "turn", false);
    Frame(1);
    const auto& at = *follower->Transform();
    // The hand, 1 from the arm, points up after the turn; doubled by the actor's scale it is 2
    // above (10, 0).
    EXPECT_LT(Distance(at.Position(), {10, 2, 0}), 1e-4f);
    EXPECT_LT(Distance(at.ToWorld({1, 0, 0}), {10, 3, 0}), 1e-4f) << "it is turned with the bone";

    Actor->Body().IsMirrored = true;
    // With its tracks cleared nothing writes the pose any more, so the turn has to be taken back
    // by hand.
    Actor->Body().Pose.Bones[0].Turn = 0;
    Actor->Tracks().ClearAll();
    Frame();
    EXPECT_LT(Distance(at.Position(), {8, 0, 0}), 1e-4f);
    EXPECT_LT(Distance(at.ToWorld({1, 1, 0}), {7, 1, 0}), 1e-4f) << "mirrored, not upside down";
    follower->FollowsMirroring = false;
    Frame();
    // Without mirroring, the bone's direction to the left is a half turn, which takes (1, 1) to
    // (-1, -1).
    EXPECT_LT(Distance(at.ToWorld({1, 1, 0}), {7, -1, 0}), 1e-4f);

    Actor->SetData(ReadDots(0.01f, Other));
    Frame();
    EXPECT_LT(Distance(at.Position(), {10, 6, 0}), 1e-4f) << "another skeleton has it elsewhere";
    Actor->Transform()->SetLocalAngles({0, 0, 90});
    Frame();
    // The hand at (0, 3) turned by 90 and doubled is (-6, 0), so the follower is at (4, 0) and its
    // X axis points up.
    EXPECT_LT(Distance(at.ToWorld({1, 0, 0}), {4, 1, 0}), 1e-4f) << "it turns with the whole skeleton, too";

    Actor->Object()->DestroyNow();
    Frame();
    // When the skeleton is gone, the follower keeps its last place and raises no error.
    EXPECT_LT(Distance(at.Position(), {4, 0, 0}), 1e-4f);
}

TEST_F(SkeletonRendererTest, AFollowerStaysWhereItIsWhenItsBoneIsGone) {
    const auto follower = SceneObject::Create("follower")->Add<BoneFollower>();
    follower->Skeleton = Actor;
    follower->SetBone("hand");
    Frame();
    Actor->SetData(ReadDots(0.01f, R"({"bones": [{"name": "foot"}]})"));
    for (int i = 0; i < 2; ++i) {
        Frame();
        // The error comes again in each frame, so it has to be taken inside the loop.
        EXPECT_EQ(TakeErrors(), "follower (BoneFollower): There is no bone \"hand\"\n");
        EXPECT_LT(Distance(follower->Transform()->Position(), {1, 0, 0}), 1e-4f);
    }
}

TEST_F(SkeletonRendererTest, StandsOnACanvasAtItsPivot) {
    const auto object = SceneObject::Create("graphic", Root);
    const auto graphic = object->Add<SkeletonGraphic>();
    graphic->SetData(ReadDots(1));
    graphic->Rectangle()->SetSizeDelta({0, 0});
    graphic->Rectangle()->SetAnchoredPosition({10, 20});
    graphic->SetColor({1, 1, 1, 0.5f});
    graphic->AddMaterial = Core::Make<Material>();
    graphic->Tracks().Set(0, "turn", false);
    Frame(1);
    const auto items = Drawing::ItemsOf(*object);
    ASSERT_EQ(items.size(), 2);
    // A material set on the graphic replaces the atlas's for the added run only.
    EXPECT_EQ(items[0].Material, graphic->AddMaterial);
    EXPECT_EQ(items[1].Material, graphic->Body().Data()->Atlas()->MaterialOf(Blend::Normal));
    EXPECT_EQ(items[1].Picture, graphic->Body().Data()->Atlas()->Picture());
    EXPECT_EQ(items[1].Mesh->Vertices[3].Color.A, 128);
    const auto seen = Drawing::OnScreen(items[1]);
    // The pivot is at (410, 320) on the screen, and the hand 100 above it; half a dot of 5 goes
    // off to the left and below.
    EXPECT_LT(Distance(seen.Min, {410 - 5, 320 + 95}), 0.01f) << seen.Min.X << ' ' << seen.Min.Y;
    const auto bounds = graphic->MeshBounds();
    EXPECT_LT(Distance(bounds.Min, {-5, -5}), 0.01f);
    // From the glow's lower edge at -5 to the thumb's upper edge at 110 + 5.
    EXPECT_LT(Distance(bounds.Size, {10, 120}), 0.01f);
}

TEST_F(SkeletonRendererTest, ACallbackMayDestroyIt) {
    // The object dies in the middle of its own update, which must not touch it once the callback
    // returns.
    Actor->Tracks().Set(0, "turn", false)->Completed.Add([this] { Actor->Object()->DestroyNow(); });
    Frame(2);
    EXPECT_TRUE(Actor.IsGone());
}

} // namespace Kit
