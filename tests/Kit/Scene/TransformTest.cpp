/*
 * Checks how transforms and UI rectangles derive their world places from parent, anchors, pivot
 * and size. TransformTest builds a parent with a child; UiRectTest adds a rectangle to that parent
 * and a second one below it, whose edges are then compared in the outer one's space. The last test
 * counts, frame by frame, how often a changed size is told.
 */
#include "Core/Records/Print.h"
#include "Kit/Scene/UiRect.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

class TransformTest : public TestStage {
protected:
    // Takes 2D points as well, which become vectors with Z 0.
    static void ExpectNear(Vector3 a, Vector3 b) {
        EXPECT_LT(Distance(a, b), 1e-4f)
            << Core::Print(Core::TypeOf<Vector3>, &a) << " and " << Core::Print(Core::TypeOf<Vector3>, &b);
    }

    // Has to stand before child, which is created below it.
    Handle<SceneObject> parent = SceneObject::Create("parent");
    Handle<SceneObject> child = SceneObject::Create("child", parent);
};

TEST_F(TransformTest, FollowsItsParent) {
    auto& place = child->Transform();
    place.SetLocalPosition({1, 0});
    ExpectNear(place.Position(), {1, 0});
    parent->Transform().SetLocalPosition({10, 0});
    parent->Transform().SetLocalRotation(Quaternion::Turn(90));
    parent->Transform().SetLocalScale({2, 2, 1});
    // (1, 0) doubled is (2, 0), turned by 90 is (0, 2), moved by the parent is (10, 2).
    ExpectNear(place.Position(), {10, 2});
    ExpectNear(place.ToLocal({10, 2}), {});
    place.SetPosition({10, 4});
    // The way back: (10, 4) less (10, 0) is (0, 4), turned back (4, 0), halved (2, 0).
    ExpectNear(place.LocalPosition(), {2, 0});
    place.SetRotation({});
    // No turn in the world below a parent turned by 90 is -90, told as 270.
    ExpectNear(place.LocalAngles(), {0, 0, 270});
}

TEST_F(TransformTest, KeepsWhatItIsToldToWhenItMoves) {
    const auto other = SceneObject::Create("other");
    other->Transform().SetLocalPosition({5, 5});
    other->Transform().SetLocalScale({-2, 2, 1});
    auto& place = child->Transform();
    place.SetLocalPosition({1, 2});
    // Keeps the world place by default, so the local scale becomes 1 / -2 and 1 / 2.
    child->SetParent(other);
    ExpectNear(place.Position(), {1, 2});
    ExpectNear(place.LocalScale(), {-0.5f, 0.5f, 1});
    place.SetLocalPosition({1, 2});
    // Keeps the local numbers instead: the child stood at (3, 9) in the world and jumps to (1, 2).
    child->SetParent({}, Keeping::LocalPlace);
    ExpectNear(place.Position(), {1, 2});
}

class UiRectTest : public TransformTest {
protected:
    void SetUp() override {
        outer->SetSize({800, 600});
        // A child created below a UiRect has one as its transform from the start, so the cast
        // finds it.
        inner = As<UiRect>(Handle(SceneObject::Create("inner", outer->Object())->Transform()));
    }
    static void Expect(const Rect& rect, Vector2 min, Vector2 max) {
        ExpectNear(rect.Min, min);
        ExpectNear(rect.Max(), max);
    }
    Handle<UiRect> outer = parent->Add<UiRect>();
    Handle<UiRect> inner;
};

TEST_F(UiRectTest, StandsAtItsAnchors) {
    inner->SetSize({40, 20});
    inner->SetAnchoredPosition({100, 50});
    Expect(inner->In(*outer), {80, 40}, {120, 60});
    inner->SetAnchorMin({0, 1});
    inner->SetAnchorMax({1, 1});
    inner->SetPivot({0.5f, 1});
    inner->SetAnchoredPosition({0, -10});
    inner->SetSizeDelta({-20, 100});
    // Stretched along the top edge: 800 - 20 = 780 wide, from 300 - 10 = 290 down by 100.
    Expect(inner->In(*outer), {-390, 190}, {390, 290});
    EXPECT_EQ(inner->OffsetMin(), Vector2(10, -110));
    inner->SetOffsetMin({0, -100});
    inner->SetOffsetMax({0, 0});
    Expect(inner->In(*outer), {-400, 200}, {400, 300});

    outer->SetWidth(200);
    Expect(inner->In(*outer), {-100, 200}, {100, 300});
    inner->Pin(Edge::Right, 5, 30);
    inner->Pin(Edge::Bottom, 5, 10);
    // Right edge 100 - 5 = 95 and 30 wide; bottom edge -300 + 5 = -295 and 10 high.
    Expect(inner->In(*outer), {65, -295}, {95, -285});
    inner->Pin(Edge::Top, 5, 10);
    Expect(inner->In(*outer), {65, 285}, {95, 295});
    inner->SetLocalPosition({0, 0});
    // The pivot is at the middle of the top edge, so the rectangle's own space has its origin
    // there.
    Expect(inner->Own(), {-15, -10}, {15, 0});
    Expect(inner->In(*outer), {-15, -10}, {15, 0});
    inner->FillParent();
    Expect(inner->In(*outer), {-100, -300}, {100, 300});
}

class SizeWitness : public Component {
    CLASS(SizeWitness, Component)
public:
    int Calls = 0;

private:
    void OnRectChanged() override { ++Calls; }
};
MEMBERS(SizeWitness);

TEST_F(UiRectTest, TellsAChangedSizeOnceAFrame) {
    const auto witness = inner->Object()->Add<SizeWitness>();
    const auto calls = [&] {
        Frame();
        return std::exchange(witness->Calls, 0);
    };
    EXPECT_EQ(calls(), 1);
    inner->FillParent();
    EXPECT_EQ(calls(), 1);
    // Two changes of the outer size reach the inner rectangle, which fills it, as one call.
    outer->SetWidth(10);
    outer->SetHeight(10);
    EXPECT_EQ(calls(), 1);
    outer->SetLocalPosition({10, 10});
    EXPECT_EQ(calls(), 0);
    outer->SetWidth(std::numeric_limits<float>::quiet_NaN()); // which is never equal to itself
    EXPECT_EQ(calls(), 0);
}

} // namespace Kit
