/*
 * Checks the order in which scene objects call their components, also when a callback changes the
 * tree around it, and then the tree itself: places, paths, copies and searches. Witness adds the
 * name of its object and a letter for each callback to one shared string, so "bu" means that b was
 * updated. Calls takes that string and empties it, so each comparison covers just what happened
 * since the last one. At lets a test act inside a chosen callback. Both the string and the action
 * are static and have to be cleared between tests.
 */
#include "Kit/Scene/SceneObject.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Kit/Scene/TestStage.h"

#include <gtest/gtest.h>

namespace Kit {

using Core::KindOf;

/// Notes its callbacks with the name of its object, and does in each what the test wants.
class Witness : public Component {
    CLASS(Witness, Component)
    FIELD(Number, int) = 0;

public:
    static inline std::string Calls;
    static inline std::function<void(Witness&, char)> Then;

    std::string TakeCalls() const { return std::exchange(Calls, ""); }

private:
    void Note(char call) {
        Calls += (Calls.empty() ? "" : " ") + Object()->Name() + call;
        // A copy is called because the action set by At empties Then while it runs, which would
        // otherwise destroy the function being executed.
        if (const auto then = Then) then(*this, call);
    }
    void OnWake() override { Note('w'); }
    void OnEnable() override { Note('e'); }
    void OnStart() override { Note('s'); }
    void OnUpdate() override { Note('u'); }
    void OnLateUpdate() override { Note('l'); }
    void OnDisable() override { Note('d'); }
    void OnDestroy() override { Note('x'); }
    void OnChildrenChanged() override { Note('c'); }
};
MEMBERS(Witness);

/// a with b and c below, each with a witness.
class SceneObjectTest : public TestStage {
protected:
    // The action may refer to this fixture and to locals of the test, so it must not stay behind.
    ~SceneObjectTest() override { Witness::Then = {}; }

    static std::string Calls() { return std::exchange(Witness::Calls, ""); }
    static Handle<SceneObject> Make(std::string name, Handle<SceneObject> parent = {}) {
        const auto object = SceneObject::Create(std::move(name), parent);
        object->Add<Witness>();
        return object;
    }
    /// Lets the object do that in its callback, once.
    static void At(const char* moment, std::function<void()> action) {
        Witness::Then = [moment = std::string(moment), action](Witness& witness, char call) {
            if (witness.Object()->Name() + call != moment) return;
            // Cleared before acting, so that callbacks caused by the action don't set it off
            // again.
            Witness::Then = {};
            action();
        };
    }

    Handle<SceneObject> a = SceneObject::Create("a");
    Handle<SceneObject> b, c;

    // With a inactive, adding the witnesses calls nothing, and each test chooses when they wake.
    // Tests that rebuild the tree also call this by hand, after giving a a new object.
    void SetUp() override {
        Calls();
        a->SetActive(false);
        a->Add<Witness>();
        b = Make("b", a);
        c = Make("c", a);
    }
};

TEST_F(SceneObjectTest, ParentsComeFirstAndLeaveLast) {
    EXPECT_EQ(Calls(), "");
    a->SetActive(true);
    // Each object is woken and enabled before the next one wakes. In a frame, by contrast, all
    // start first, then all update, and the late updates come last.
    EXPECT_EQ(Calls(), "aw ae bw be cw ce");
    Frame();
    EXPECT_EQ(Calls(), "as bs cs au bu cu ac al bl cl");
    b->SetActive(false);
    Frame();
    EXPECT_EQ(Calls(), "bd au cu ac al cl");
    a->SetActive(false);
    // Activating b below an inactive parent calls nothing yet; its "be" comes when a is active
    // again.
    b->SetActive(true);
    EXPECT_EQ(Calls(), "cd ad");
    // The witness of a is off from here on, so a has neither "ae" nor "ad" below, only its "ax" at
    // the end.
    a->Get<Witness>()->SetEnabled(false);
    a->SetActive(true);
    a->DestroyNow();
    EXPECT_EQ(Calls(), "be ce cd bd cx bx ax");
    EXPECT_TRUE(b.IsGone());
}

TEST_F(SceneObjectTest, EndsWithTheFrameAndOnce) {
    a->SetActive(true);
    Frame();
    const auto kept = Keep(b->Get<Witness>());
    kept->Number = 7;
    Calls();
    // b is still there for the rest of its update, even after Destroy. It gets no late update,
    // though, and goes at the end of the frame; the second call changes nothing.
    At("bu", [&] {
        b->Destroy();
        b->Destroy();
        EXPECT_EQ(a->ChildCount(), 2);
        EXPECT_TRUE(b->IsActiveInScene());
    });
    Frame();
    EXPECT_EQ(Calls(), "au bu cu al cl bd bx");
    EXPECT_EQ(a->ChildCount(), 1);
    // Keep holds the memory of the component, so its fields can still be read after the object is
    // gone.
    EXPECT_EQ(kept->Number, 7);
    EXPECT_TRUE(kept->Object().IsNone());
    EXPECT_EQ(KindOf([&] { b->Name(); }), Core::ErrorKind::NullReference);

    c->Get<Witness>()->Destroy();
    EXPECT_TRUE(c->Get<Witness>());
    Frame();
    EXPECT_FALSE(c->Get<Witness>());
    a->DestroyChildren();
    EXPECT_TRUE(c);
    Frame();
    EXPECT_EQ(a->ChildCount(), 0);
}

/// Whatever a callback does to the objects around, nobody is called twice, forgotten or after the end.
TEST_F(SceneObjectTest, CallbacksMayDoAnything) {
    // In the calls, a component destroyed before it woke gets "x" but no "d". Changes of children,
    // "c", are told after the updates and once more after the late updates, if there are new ones.
    // An object made in the middle of an update wakes at once but isn't updated in that frame.
    const struct {
        const char* Moment;
        std::function<void()> Action;
        const char* Calls; // of the activation, one frame, and the end
    } cases[] = {
        {"aw", [&] { a->DestroyNow(); }, "aw cx bx ax"},
        {"aw", [&] { a->SetActive(false); }, "aw ac cx bx ax"},
        {"ae", [&] { b->DestroyNow(); }, "aw ae bx cw ce as cs au cu ac al cl cd ad cx ax"},
        {"be", [&] { b->SetParent({}); }, "aw ae bw be cw ce as bs cs au bu cu ac al bl cl cd ad cx ax"},
        {"bw", [&] { Make("n", a); },
         "aw ae bw nw ne be cw ce as bs cs ns au bu cu nu ac al bl cl nl "
         "nd cd bd ad nx cx bx ax"},
        {"bu", [&] { c->DestroyNow(); }, "aw ae bw be cw ce as bs cs au bu cd cx ac al bl bd ad bx ax"},
        {"bu", [&] { Make("n", a); },
         "aw ae bw be cw ce as bs cs au bu nw ne cu ac al bl cl "
         "nd cd bd ad nx cx bx ax"},
        {"al", [&] { Make("n", a); },
         "aw ae bw be cw ce as bs cs au bu cu ac al nw ne bl cl ac "
         "nd cd bd ad nx cx bx ax"},
        {"cd", [&] { b->SetParent({}); }, "aw ae bw be cw ce as bs cs au bu cu ac al bl cl cd ad cx ax"},
        {"cx", [&] { a->DestroyNow(); }, "aw ae bw be cw ce as bs cs au bu cu ac al bl cl cd bd ad cx bx ax"},
    };
    for (const auto& [moment, action, calls] : cases) {
        SCOPED_TRACE(moment);
        At(moment, action);
        a->SetActive(true);
        Frame();
        // The action may have destroyed it already, as the first case does.
        if (a) a->DestroyNow();
        EXPECT_EQ(Calls(), calls);
        Witness::Then = {};
        Stage::Clear();
        // The actions reach a, b and c through the fixture, so the next case works on the tree
        // made here.
        a = SceneObject::Create("a");
        SetUp();
    }
}

TEST_F(SceneObjectTest, ASceneGoesFromWithin) {
    for (const char* moment : {"bu", "bd", "bx"}) {
        SCOPED_TRACE(moment);
        a->SetActive(true);
        At(moment, [&] {
            // The object made next must not land in the scene that is going away, so one other
            // scene has to be left in the end, with "effect" as its root.
            a->Scene()->Unload();
            SceneObject::Create("effect");
        });
        Frame();
        // "bu" comes up in the frame above, but "bd" and "bx" only when a is destroyed here.
        if (a) a->DestroyNow();
        EXPECT_TRUE(a.IsGone());
        EXPECT_EQ(Scene::All().size(), 1);
        EXPECT_EQ(Scene::Active()->Roots().front()->Name(), "effect");
        Scene::Active()->Unload();
        Frame();
        a = SceneObject::Create("a");
        SetUp();
    }
}

TEST_F(SceneObjectTest, ACopyWakesInItsPlace) {
    a->SetActive(true);
    Vector3 place;
    Witness::Then = [&](Witness& witness, char call) {
        // Read during waking, so the position must be set before that and not after Copy has
        // returned.
        if (call == 'w') place = witness.Transform()->Position();
    };
    const auto copy = b->Copy({.Position = Vector3(3, 4), .Rotation = Quaternion::Turn(90)});
    EXPECT_EQ(place, Vector3(3, 4));
    EXPECT_NEAR(copy->Transform().LocalAngles().Z, 90, 1e-3f);
}

TEST_F(SceneObjectTest, AnErrorStopsNobodyElse) {
    a->SetActive(true);
    Frame();
    Calls();
    At("au", [] { Core::Fail(Core::ErrorKind::Plain, "no"); });
    Frame();
    // The failed update costs a nothing more than the rest of that callback; its own late update
    // still comes.
    EXPECT_EQ(Calls(), "au bu cu al bl cl");
    EXPECT_EQ(TakeErrors(), "a (Witness): no\n");
}

class Early : public Witness {
    CLASS(Early, Witness)
public:
    static constexpr int Order = -100;
};
MEMBERS(Early);

class Idle : public Component {
    CLASS(Idle, Component)
public:
    using Needs = NeedsOf<Early>;
};
MEMBERS(Idle);

TEST_F(SceneObjectTest, OrderNumbersGoBeforeAge) {
    a->SetActive(true);
    Frame();
    Make("d")->Add<Idle>();
    Calls();
    Frame();
    // Early has the lower order number, so its "du" comes before that of a. The plain witness of d
    // is the youngest and comes last.
    EXPECT_EQ(Calls(), "ds ds du au bu cu du dl al bl cl dl");
}

TEST_F(SceneObjectTest, KeepsItsPlaceInTheTree) {
    const auto names = [&] {
        std::string text;
        for (int i = 0; i < a->ChildCount(); ++i) text += a->Child(i)->Name();
        return text;
    };
    const auto d = Make("d", a);
    // An index out of range is moved to the nearest valid place, here the first.
    d->SetSiblingIndex(-5);
    EXPECT_EQ(names(), "dbc");
    d->SetSiblingIndex(1);
    EXPECT_EQ(names(), "bdc");
    b->MoveToEnd();
    EXPECT_EQ(names(), "dcb");
    const auto e = Make("e", d);
    // Find starts below a, so its own name isn't part of the text, while Path begins with the
    // root.
    EXPECT_EQ(a->Find("d/e"), e);
    EXPECT_EQ(e->Path(), "a/d/e");
    EXPECT_TRUE(a->Find("d/b").IsNone());
    EXPECT_EQ(KindOf([&] { a->SetParent(e); }), Core::ErrorKind::InvalidOperation);
}

TEST_F(SceneObjectTest, FindsComponentsHereBelowAndAbove) {
    a->SetActive(true);
    b->SetActive(false);
    const auto idle = Make("d", b)->Add<Idle>();
    // The search includes a itself: a and c are found, b and d are inactive. With those it is 5,
    // as d has a Witness and an Early.
    EXPECT_EQ(a->GetAllBelow<Witness>().size(), 2);
    EXPECT_EQ(a->GetAllBelow<Witness>(Inactive::Include).size(), 5);
    EXPECT_EQ(a->GetBelow<Idle>(Inactive::Include), idle);
    EXPECT_TRUE(a->GetBelow<Idle>().IsNone());
    EXPECT_EQ(idle->Object()->GetAbove<Witness>()->Object(), a);
    // d has four components with its Transform, and b and a have two each: 4 + 2 + 2.
    EXPECT_EQ(idle->Object()->GetAllAbove<Component>(Inactive::Include).size(), 8);
    idle->Object()->Add<Idle>();
    EXPECT_EQ(idle->Object()->GetAll<Early>().size(), 1) << "two need it";
    EXPECT_EQ(c->Get(Core::ClassInfo::Named("Witness")), c->Get<Witness>());
    EXPECT_EQ(c->GetOrAdd<Witness>(), c->Get<Witness>());
}

} // namespace Kit
