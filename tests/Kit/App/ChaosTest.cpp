/*
 * Makes random changes to a scene in 100 seeded rounds, to show that callbacks which create,
 * destroy, move or fail in the middle of a frame don't break it. Act picks objects and a change;
 * many of the parts it adds call Act again from their own events, so changes nest inside updates,
 * drawing and input. All choices come from one shared generator, and objects left by one round
 * stay for the next. Nothing is compared at the end: the test passes by getting through.
 */
#include "Core/Base/Random.h"
#include "Kit/Audio/SoundListener.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Effects/ParticleSystem.h"
#include "Kit/Motion/Animator.h"
#include "Kit/Skeleton/BoneFollower.h"
#include "Kit/Skeleton/SkeletonGraphic.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/ClipRect.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/LayoutGroup.h"
#include "Kit/Ui/Mask.h"
#include "Kit/Ui/ScrollView.h"
#include "Kit/Ui/UiGroup.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Text/FakeFont.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

namespace {

// Each choice moves it on, so adding or reordering a single Roll changes all that follows in a
// round.
Core::Random Dice{1};

// Gives 0 to sides - 1, which the uses as an index rely on, so sides must be above zero.
int Roll(int sides) {
    return Dice.Next(0, sides);
}

/// Any object of any scene.
Handle<SceneObject> Any() {
    const auto all = Scene::FindAll<Transform>(Inactive::Include);
    return all.empty() ? nullptr : all[static_cast<size_t>(Roll(static_cast<int>(all.size())))]->Object();
}

// Declared ahead because Rage calls it, while its definition adds Vandals.
void Act();

} // namespace

/// Whenever the layer calls it, it may do anything to any object, and fail.
class Vandal : public Component,
               public IMeshModifier,
               public IMaterialModifier,
               public IPointFilter,
               public ITextPreprocessor,
               public IPointerPress,
               public IPointerHover,
               public IPointerClick,
               public IPointerDrag {
    CLASS(Vandal, Component)
public:
    // Shared by all Vandals, so that one switch quiets them while the scene is taken down.
    static inline bool IsCalm = false;

    // Acts in one call of four and fails in one of twenty, possibly both. Act may destroy this
    // very component, so nothing after it touches a member. The animation clip in MakeGraph calls
    // it by its name.
    METHOD(Rage) const {
        if (IsCalm) return;
        if (Roll(4) == 0) Act();
        if (Roll(20) == 0) Core::Fail(Core::ErrorKind::Plain, "enough");
    }

    void ModifyMesh(Mesh&) override { Rage(); }
    Core::Ref<const Material> ModifyMaterial(const Core::Ref<const Material>& material) override {
        Rage();
        return material;
    }
    // Always accepts, so that the object stays a target for the pointer and its other callbacks
    // get their turn.
    bool AcceptsPoint(Vector2, const Handle<Camera>&) const override {
        Rage();
        return true;
    }
    std::string PreprocessText(const std::string& text) override {
        Rage();
        return text;
    }
    void OnPointerDown(const PointerEvent&) override { Rage(); }
    void OnPointerUp(const PointerEvent&) override { Rage(); }
    void OnPointerEnter(const PointerEvent&) override { Rage(); }
    void OnPointerExit(const PointerEvent&) override { Rage(); }
    void OnPointerClick(const PointerEvent&) override { Rage(); }
    void OnDragBegin(const PointerEvent&) override { Rage(); }
    void OnDrag(const PointerEvent&) override { Rage(); }
    void OnDragEnd(const PointerEvent&) override { Rage(); }

protected:
    void OnEnable() override { Rage(); }
    void OnUpdate() override { Rage(); }
    void OnLateUpdate() override { Rage(); }
    void OnDisable() override { Rage(); }
    void OnDestroy() override { Rage(); }
    void OnChildrenChanged() override { Rage(); }
    void OnRectChanged() override { Rage(); }
};
MEMBERS(Vandal);

namespace {

Core::Ref<const SkeletonData> MakeBody() {
    const auto atlas = Core::Make<const SkeletonAtlas>(
        R"({"size": [8, 8], "regions": {"dot": [0, 0, 8, 8]}})", Picture::Blank(8, 8), "Skeleton/Tint");
    return Core::Make<const SkeletonData>(R"({
        "bones": [{"name": "a"}], "slots": [{"name": "s", "bone": "a", "shows": "dot"}],
        "skins": {"default": {"s": {"dot": {}}}},
        "animations": {"turn": {"length": 0.2, "bones": {"a": {"turn": [[0, 0], [1, 90]]}},
                                "events": [{"time": 0.1, "name": "e"}]}}})",
                                          atlas);
}

// Both events of the track call Act, which may destroy the actor that is raising them. The body is
// made once and shared by all actors.
void Play(SkeletonActor& actor) {
    static const auto body = MakeBody();
    actor.SetData(body);
    const auto entry = actor.Tracks().Set(0, "turn", true);
    entry->Completed.Add(&Act);
    entry->Happened.Add(&Act);
}

Core::Ref<const AnimatorGraph> MakeGraph() {
    const auto bytes = [](std::string_view text) { return std::as_bytes(std::span(text)); };
    const auto graph = Core::Make<AnimatorGraph>();
    // The name "rage" isn't looked up: the function given here ignores its arguments and returns
    // the same clip for any reference. That clip calls Rage on a Vandal at 0.1 s of its 0.2 s,
    // over and over as the state loops.
    ReadMembers(
        *graph, bytes(R"({"First": "a", "States": {"a": {"Clip": "rage", "Loop": true}}})"),
        [&](auto, auto&) {
            return Clip::FromFile(
                       bytes(
                           R"({"length": 0.2, "events": [{"time": 0.1, "part": "Vandal", "call": "Rage"}]})"),
                       [](auto, auto&) { return std::shared_ptr<void>(); })
                .Shared();
        });
    return graph;
}

void AddPart(const Handle<SceneObject>& object) {
    static const auto font = MakeBoxFont();
    static const auto graph = MakeGraph();
    // Cases 0 to 18 leave only 19 for the default, so a plain Vandal comes once in twenty; a label
    // brings one too, as its preprocessor.
    switch (Roll(20)) {
    case 0: object->Add<Image>(); break;
    case 1: {
        const auto label = object->Add<Label>();
        label->SetFont(font);
        label->SetText("a <color=red>text");
        label->SetPreprocessor(object->GetOrAdd<Vandal>());
        break;
    }
    case 2: object->Add<Button>()->Click.Add(&Act); break;
    case 3: object->Add<Mask>(); break;
    case 4: object->Add<ClipRect>(); break;
    case 5: object->Add<UiGroup>(); break;
    case 6: object->Add<RowLayout>()->SetFitsWidth(true); break;
    case 7: object->Add<ColumnLayout>(); break;
    case 8: {
        const auto view = object->Add<ScrollView>();
        view->Changed.Add(&Act);
        if (object->ChildCount() > 0) view->Content = object->Child(0)->Transform().Rectangle();
        break;
    }
    case 9: object->Add<Canvas>()->Camera = Roll(2) ? Scene::FindFirst<Camera>() : nullptr; break;
    case 10: {
        const auto camera = object->Add<Camera>();
        // The first camera found may be the one just added, so a camera can be in its own stack.
        camera->Stack = {Scene::FindFirst<Camera>()};
        if (Roll(3) == 0) camera->Target = Picture::Target({64, 64});
        break;
    }
    case 11: Play(*object->Add<SkeletonGraphic>()); break;
    case 12: Play(*object->Add<SkeletonRenderer>()); break;
    case 13:
        if (const auto skeleton = Scene::FindFirst<SkeletonRenderer>()) {
            const auto follower = object->Add<BoneFollower>();
            follower->Skeleton = skeleton;
            follower->SetBone("a");
        }
        break;
    case 14: object->Add<ParticleSystem>(); break;
    case 15: {
        const auto animator = object->Add<Animator>();
        animator->Graph = graph;
        animator->Play("a");
        break;
    }
    case 16: object->Add<SpriteRenderer>()->SetSprite(Sprite::Of(Picture::White())); break;
    case 17: object->Add<SortingGroup>(); break;
    case 18: object->Add<SoundListener>(); break;
    default: object->Add<Vandal>(); break;
    }
}

void Act() {
    const auto a = Any(), b = Any();
    // Below 30 objects it only adds one, under a, or as a root when the scene is empty. Past this
    // point both a and b exist.
    if (!a || Scene::FindAll<Transform>(Inactive::Include).size() < 30) {
        AddPart(SceneObject::Create("x", a));
        return;
    }
    switch (Roll(18)) {
    case 0: a->Destroy(); break;
    case 1: a->DestroyNow(); break;
    case 2: a->SetActive(Roll(4) > 0); break;
    case 3:
    case 4:
        // An object can't go below itself or its own descendants, as that would close a loop in
        // the tree.
        if (a != b && !b->IsBelow(*a)) a->SetParent(b);
        break;
    case 5: a->SetSiblingIndex(Roll(5)); break;
    case 6:
        // Copies can multiply whole branches, so they stop at 100 objects. The count is checked
        // before the copy, which may still pass it.
        if (Scene::FindAll<Transform>(Inactive::Include).size() < 100) a->Copy({.Parent = b});
        break;
    case 7:
    case 8: {
        const auto parts = a->GetAll<Component>();
        const auto part = parts[static_cast<size_t>(Roll(static_cast<int>(parts.size())))];
        // The transform is among the parts, so the list isn't empty, but it is left alone: an
        // object can't be without it.
        if (part == Handle<Component>(a->Transform())) break;
        Roll(2) ? part->DestroyNow() : part->SetEnabled(Roll(4) > 0);
        break;
    }
    case 9:
        // A scene is unloaded in about one of 360 such changes: 1 in 18 times 1 in 20.
        if (Roll(20) == 0) a->Scene()->Unload();
        break;
    case 10:
        // Draws at once, even when Act was called from within another camera's drawing.
        if (const auto camera = Scene::FindFirst<Camera>()) camera->Render();
        break;
    case 11:
        if (const auto rectangle = a->Transform().Rectangle()) rectangle->SetSize({100, Roll(3) * 100.0f});
        break;
    case 12:
        if (const auto image = a->Get<Image>()) image->SetPicture(Picture::Blank(4, 4));
        if (const auto label = a->Get<Label>())
            label->SetText(std::string(static_cast<size_t>(Roll(9)), 'x'));
        if (const auto renderer = a->Get<Renderer>()) renderer->Material = Core::Make<Material>();
        break;
    default: AddPart(a); break;
    }
}

} // namespace

/// The scene's own chaos is tested there; this is about what draws, moves and listens.
TEST_F(TestCanvas, NothingThatACallbackDoesBreaksTheFrame) {
    const Core::RecordedLog log;
    for (int seed = 1; seed <= 100; ++seed) {
        SCOPED_TRACE(seed);
        Dice = Core::Random(seed);
        // Earlier rounds may have destroyed the input or the canvas, so each round puts back what
        // is gone.
        if (!Scene::FindFirst<UiInput>()) SceneObject::Create("touches")->Add<UiInput>();
        if (!Scene::FindFirst<Kit::Canvas>()) SceneObject::Create("canvas")->Add<Kit::Canvas>();
        for (int i = 0; i < 50; ++i) {
            // Guarded keeps a failure inside Act from ending the test, so the round goes on.
            Core::Guarded("test", &Act);
            // Phases are drawn at random, so a touch may end without having begun.
            Touch({400.0f + Roll(100), 300.0f + Roll(100)}, static_cast<PointerPhase>(Roll(3)));
        }
        // Errors are expected here, since Rage fails on purpose.
        TakeErrors();
    }
    Vandal::IsCalm = true; // while the test ends
}

} // namespace Kit
