/*
 * Checks how graphics are drawn and which of them a touch finds, on the canvas of 800 × 600 with
 * its middle at (400, 300). A test builds objects, runs a frame so that they are drawn, then reads
 * draw items through ItemOf and touched names through HitsAt. Objects are named by single letters,
 * so the hits read as one word from front to back. Small components between the tests show what
 * code outside the library can add: a point filter, a modifier and graphics of its own.
 */
#include "Kit/Ui/Button.h"
#include "Kit/Ui/ClipRect.h"
#include "Kit/Ui/Mask.h"
#include "Kit/Ui/UiGroup.h"
#include "tests/Kit/Ui/TestCanvas.h"

namespace Kit {

class GraphicTest : public TestCanvas {
protected:
    /// How an object was drawn in the last frame; it must have been once.
    static DrawItem ItemOf(const Handle<SceneObject>& object) {
        // With nothing drawn it gives back a blank item, so the test goes on to its other checks
        // instead of reading from an empty list.
        const auto items = Drawing::ItemsOf(*object);
        EXPECT_EQ(items.size(), 1u) << object->Name();
        return items.empty() ? DrawItem() : items.front();
    }
    static std::string HitsAt(Vector2 point) {
        std::string names;
        for (const auto& hit : Graphic::Hits(point)) names += hit->Object()->Name();
        return names;
    }
};

TEST_F(GraphicTest, GroupsAboveFadeSwitchAndHide) {
    const auto outer = Add("a", {0, 0}, {100, 100});
    const auto inner = Add("b", {0, 0}, {100, 100}, outer);
    const auto leaf = Add("c", {0, 0}, {100, 100}, inner);
    const auto button = leaf->Add<Button>();
    const auto outerGroup = outer->Add<UiGroup>(), innerGroup = inner->Add<UiGroup>();
    outerGroup->SetAlpha(0.5f);
    innerGroup->SetAlpha(0.5f);
    Frame();
    // The alphas of both groups multiply: 0.5 × 0.5 = 0.25.
    EXPECT_EQ(ItemOf(leaf).Color.A, 0.25f);
    EXPECT_EQ(HitsAt({400, 300}), "cba");

    // This shuts off touches for the group's own object and those below it, b and c, while a lies
    // above it and is still found.
    innerGroup->SetTakesTouches(false);
    EXPECT_EQ(HitsAt({400, 300}), "a");
    outerGroup->SetInteractable(false);
    EXPECT_FALSE(button->CanInteract());
    // A whole second lets the fade to the disabled colour end before the alpha is read: 0.25 × 0.5
    // = 0.125.
    Frame(1);
    EXPECT_EQ(ItemOf(leaf).Color.A, 0.125f); // the look of a disabled button
    // A disabled group counts for nothing, so only the inner alpha of 0.5 is left and the button
    // can interact again.
    outerGroup->SetEnabled(false);
    EXPECT_TRUE(button->CanInteract());
    Frame(1);
    EXPECT_EQ(ItemOf(leaf).Color.A, 0.5f);

    // Outside both groups the leaf has its full alpha again. It is now a later sibling of a and so
    // in front of it, while b is still shut off by its own group.
    leaf->SetParent(Root);
    Frame();
    EXPECT_EQ(ItemOf(leaf).Color.A, 1);
    EXPECT_EQ(HitsAt({400, 300}), "ca");
}

TEST_F(GraphicTest, ClipRectsCutWhatIsSeenAndTouched) {
    const auto window = Add("a", {0, 0}, {100, 100});
    window->Add<ClipRect>();
    window->Add<UiGroup>(); // two on one object both count
    // The window covers 350 to 450 across and b covers 400 to 500, so only the left half of b is
    // seen. c begins at 550 and gets no draw item at all.
    const auto half = Add("b", {50, 0}, {100, 100}, window);
    const auto away = Add("c", {200, 0}, {100, 100}, window);
    Frame();
    EXPECT_EQ(ItemOf(half).Clip, (Rect{{350, 250}, {100, 100}}));
    EXPECT_TRUE(Drawing::ItemsOf(*away).empty());
    EXPECT_EQ(HitsAt({440, 300}), "ba");
    // This point is inside b, but beyond the window's edge at 450.
    EXPECT_EQ(HitsAt({460, 300}), "");
    window->Transform().Rectangle()->SetAnchoredPosition({150, 0});
    Frame();
    EXPECT_EQ(ItemOf(half).Clip, (Rect{{500, 250}, {100, 100}}));
    half->Add<ClipRect>();
    const auto inner = Add("d", {0, 0}, {100, 100}, half);
    Frame();
    // Clips within each other intersect: the window now covers 500 to 600 and b covers 550 to 650,
    // which leaves 550 to 600.
    EXPECT_EQ(ItemOf(inner).Clip, (Rect{{550, 250}, {50, 100}}));
}

TEST_F(GraphicTest, MasksLieWithinEachOther) {
    const auto outer = Add("a", {0, 0}, {100, 100});
    outer->Add<Mask>();
    const auto inner = Add("b", {0, 0}, {50, 50}, outer);
    inner->Add<Mask>();
    const auto leaf = Add("c", {0, 0}, {100, 100}, inner);
    Frame();
    const auto maskOf = [](const Handle<SceneObject>& object) { return ItemOf(object).Masking.By.Get(); };
    // A mask does not cut its own graphic. Each graphic names the nearest mask above it, and the
    // outermost has none.
    EXPECT_EQ(maskOf(outer), nullptr);
    EXPECT_EQ(maskOf(inner), outer->Get<Graphic>().Get());
    EXPECT_EQ(maskOf(leaf), inner->Get<Graphic>().Get());
    EXPECT_EQ(HitsAt({420, 300}), "cba");
    // c would reach to 450, but the mask b ends at 425, so neither is found here.
    EXPECT_EQ(HitsAt({440, 300}), "a");
}

TEST_F(GraphicTest, OnlyWhatIsSeenIsTouched) {
    const auto a = Add("a", {0, 0}, {100, 100}), b = Add("b", {0, 0}, {100, 100}),
               c = Add("c", {0, 0}, {100, 100});
    Frame();
    a->SetActive(false);
    c->SetActive(false);
    EXPECT_EQ(HitsAt({445, 345}), "b");
    a->SetActive(true);
    EXPECT_EQ(HitsAt({445, 345}), "b") << "not yet drawn";
    Frame();
    EXPECT_EQ(HitsAt({445, 345}), "ba");
    // Turned by 45 degrees, b reaches about 70.7 from the middle along the axes. The corner point
    // is off by 45 + 45 = 90 and falls outside, while (460, 300) is off by 60 and falls inside,
    // past the edge of a. The turn counts for touches without another frame.
    b->Transform().SetLocalRotation(Quaternion::Turn(45));
    EXPECT_EQ(HitsAt({445, 345}), "a") << "beside its turned corner";
    EXPECT_EQ(HitsAt({460, 300}), "b");
}

/// Lets touches through on its left half.
class LeftHole : public Component, public IPointFilter {
    CLASS(LeftHole, Component)
public:
    bool AcceptsPoint(Vector2 screenPoint, const Handle<Camera>& camera) const override {
        // The object's position can be compared with a screen point because both are in pixels on
        // this canvas. The middle itself still accepts.
        return screenPoint.X >= Transform()->Position().X;
    }
};
MEMBERS(LeftHole);

TEST_F(GraphicTest, FiltersLetTouchesThrough) {
    Add("a", {0, 0}, {100, 100});
    const auto front = Add("b", {0, 0}, {100, 100});
    front->Add<LeftHole>();
    Add("c", {0, 0}, {100, 100}, front);
    Frame();
    // The filter holds for children too: c has none of its own, yet it is passed over together
    // with b.
    EXPECT_EQ(HitsAt({390, 300}), "a");
    EXPECT_EQ(HitsAt({410, 300}), "cba");
    front->Get<LeftHole>()->SetEnabled(false);
    EXPECT_EQ(HitsAt({390, 300}), "cba");
}

/// Turns the mask above inside out, and moves all corners.
class Modifier : public Component, public IMaterialModifier, public IMeshModifier {
    CLASS(Modifier, Component)
public:
    // The material handed in is const, so the change goes into a copy. A graphic without a
    // material hands in null, and then a fresh one is made.
    Core::Ref<const Material> ModifyMaterial(const Core::Ref<const Material>& material) override {
        const auto copy = material ? Core::Make<Material>(*material) : Core::Make<Material>();
        copy->Properties.Set(PropertyId("_StencilComp"), 6.0f);
        return copy;
    }
    void ModifyMesh(Mesh& mesh) override {
        for (auto& corner : mesh.Vertices) corner.Position += Vector2{1000, 0};
    }

protected:
    void OnEnable() override { Mark(); }
    void OnDisable() override { Mark(); }

private:
    // Runs on both switches because a built mesh and material are kept until they are marked;
    // otherwise a disabled modifier would leave its last result on show. It needs a Graphic on the
    // same object before it is enabled.
    void Mark() {
        Object()->Get<Graphic>()->MarkMaterialDirty();
        Object()->Get<Graphic>()->MarkMeshDirty();
    }
};
MEMBERS(Modifier);

TEST_F(GraphicTest, ModifiersChangeMeshAndMaterial) {
    const auto hole = Add("a", {0, 0}, {50, 50});
    hole->Add<Mask>();
    const auto around = Add("b", {0, 0}, {200, 200}, hole);
    const auto modifier = around->Add<Modifier>();
    Frame();
    EXPECT_TRUE(ItemOf(around).Masking.IsInverted);
    // A square of 200 has its left edge at -100, and the modifier moves it to -100 + 1000 = 900.
    EXPECT_EQ(ItemOf(around).Mesh->Bounds().Min.X, 900);
    modifier->SetEnabled(false);
    Frame();
    EXPECT_FALSE(ItemOf(around).Masking.IsInverted);
    EXPECT_EQ(ItemOf(around).Material, nullptr);
    EXPECT_EQ(ItemOf(around).Mesh->Bounds().Min.X, -100);
}

/// One square, with a material of its own or without.
class Changing : public Graphic {
    CLASS(Changing, Graphic)
public:
    Core::Ref<const Kit::Material> Special = Core::Make<Kit::Material>();

protected:
    // Takes a mesh tied to the special material if there is one, and otherwise the plain mesh,
    // which must not inherit the material of the build before.
    void Build() override {
        (Special ? AddMesh(nullptr, Special) : MeshOf(nullptr)).AddQuad({{0, 0}, {9, 9}});
    }
};
MEMBERS(Changing);

TEST_F(GraphicTest, APlainPartTakesTheMaterialOfNoOther) {
    const auto object = SceneObject::Create("a", Root);
    const auto graphic = object->Add<Changing>();
    Frame();
    EXPECT_EQ(ItemOf(object).Material, graphic->Special);
    graphic->Special = nullptr;
    // Special is a plain field, so the graphic learns of its change only by this call.
    graphic->MarkMeshDirty();
    Frame();
    EXPECT_EQ(ItemOf(object).Material, nullptr);
}

/// Does nothing for its base class, and fails whenever it is switched.
class Reluctant : public Image {
    CLASS(Reluctant, Image)
protected:
    // The enabling of Image is never reached from here, and still the object has to be drawn and
    // found by touches.
    void OnEnable() override { Core::Fail(Core::ErrorKind::Plain, "not today"); }
    void OnDisable() override { Core::Fail(Core::ErrorKind::Plain, "nor tomorrow"); }
};
MEMBERS(Reluctant);

TEST_F(GraphicTest, AClassThatFailsIsDrawnAndGoesAllTheSame) {
    const auto object = SceneObject::Create("a", Root);
    object->Add<Reluctant>();
    Frame();
    EXPECT_EQ(HitsAt({400, 300}), "a");
    // OnDisable fails during this call. The object must go nevertheless, and both failures are
    // noted in their order.
    object->DestroyNow();
    Frame();
    EXPECT_EQ(HitsAt({400, 300}), "");
    EXPECT_EQ(TakeErrors(), "Canvas/a (Reluctant): not today\nCanvas/a (Reluctant): nor tomorrow\n");
}

TEST_F(GraphicTest, NothingIsBuiltWithoutAChange) {
    const auto image = Add("a", {0, 0}, {100, 100})->Get<Image>();
    Frame();
    const auto* mesh = ItemOf(image->Object()).Mesh.Get();
    const_cast<Mesh*>(mesh)->Vertices[0].Uv = {7, 7}; // a mark on what was built
    const auto isKept = [&] { return mesh->Vertices[0].Uv == Vector2{7, 7}; };
    // Moving, tinting and switching off and on must leave the mesh alone; building it again would
    // wipe out the mark.
    image->Rectangle()->SetAnchoredPosition({30, 40});
    image->SetTint(Color::Black);
    image->Object()->SetActive(false);
    image->Object()->SetActive(true);
    Frame();
    EXPECT_TRUE(isKept());
    // Unlike the tint, the colour makes the mesh be built again.
    image->SetColor(Color::Black);
    Frame();
    EXPECT_FALSE(isKept());
    image->Material = Core::Make<Material>();
    Frame();
    EXPECT_EQ(ItemOf(image->Object()).Material, image->Material);
}

} // namespace Kit
