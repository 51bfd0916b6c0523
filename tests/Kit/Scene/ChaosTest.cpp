/*
 * Lets components do random things to random objects from inside their own callbacks, and checks
 * that each component still sees its callbacks in a legal order. Act picks one action; it is
 * called by the test, by callbacks through Go, and by routines, so actions nest in each other.
 * Every component keeps its own state and compares it with the callback that arrives. The dice,
 * the list of objects and the counters are static and shared by all components, and in the end
 * each component that woke must have been destroyed.
 */
#include "Core/Base/Random.h"
#include "Kit/Scene/UiRect.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

/// In every callback it may do something to any object; checks that its own callbacks keep their order.
class Chaos : public Component {
    CLASS(Chaos, Component)
public:
    static inline Core::Random Dice{1};
    static inline std::vector<Handle<SceneObject>> Objects;
    static inline int Woken = 0;
    static inline int Destroyed = 0;

    // Gone objects are dropped from the list only here, so its size is right just after a call.
    // The upper bound of the dice is excluded, which keeps the index in range.
    static Handle<SceneObject> Any() {
        std::erase_if(Objects, [](const auto& object) { return object.IsGone(); });
        return Objects.empty() ? nullptr
                               : Objects[static_cast<size_t>(Dice.Next(0, static_cast<int>(Objects.size())))];
    }
    static void Act() {
        const auto a = Any(), b = Any();
        // With fewer than 10 objects it always makes one, so a run can't die out after much has
        // been destroyed.
        if (!a || Objects.size() < 10) {
            const auto made = SceneObject::Create("x", Dice.Next(0, 2) == 0 ? a : nullptr);
            Objects.push_back(made);
            made->Add<Chaos>();
            return;
        }
        switch (Dice.Next(0, 16)) {
        case 0: a->Destroy(); break;
        case 1: a->DestroyNow(); break;
        case 2:
        case 3: a->SetActive(!a->Active()); break;
        case 4:
        case 5:
            // An object can't go below itself or one of its own descendants; that would be a ring,
            // and SetParent refuses it.
            if (a != b && !b->IsBelow(*a)) a->SetParent(b);
            break;
        case 6: a->SetParent({}); break;
        case 7: a->SetSiblingIndex(Dice.Next(0, 5)); break;
        case 14: a->GetOrAdd<UiRect>()->SetWidth(static_cast<float>(Dice.Next(0, 5))); break;
        case 8:
            // A copy brings everything below it along, so copying stops at 60 objects in the list
            // or the scene could grow without end.
            if (Objects.size() < 60) Objects.push_back(a->Copy({.Parent = b}));
            break;
        case 9:
            if (const auto other = a->Get<Chaos>()) other->SetEnabled(!other->Enabled());
            break;
        case 10:
            if (const auto other = a->Get<Chaos>()) Dice.Next(0, 2) ? other->Destroy() : other->DestroyNow();
            break;
        case 11:
            // StartRoutine fails on an inactive object, so that is asked first.
            if (const auto other = a->Get<Chaos>(); other && a->IsActiveInScene())
                other->StartRoutine(other->Walk());
            break;
        case 12: Scene::SetActive(Scene::Create("scene")); break;
        case 13:
            // Unloading takes a whole scene of objects at once, so it is made rare: 1 in 16 times
            // 1 in 10, or 1 in 160 actions.
            if (Dice.Next(0, 10) == 0) a->Scene()->Unload();
            break;
        default: a->Add<Chaos>(); break;
        }
    }

private:
    Routine Walk() {
        for (int i = 0; i < 3; ++i) {
            EXPECT_TRUE(Object()->IsActiveInScene());
            // This may destroy the component that the routine belongs to. The line after it reads
            // only the static dice.
            Act();
            co_yield Dice.Next(0, 2) ? Wait::NextFrame() : Wait::EndOfFrame();
        }
    }

    // New, then Awake, then On and Off in turn as often as it likes, then Ended. A component that
    // never woke goes from New straight to Ended.
    enum State { New, Awake, On, Off, Ended };

    void Expect(std::initializer_list<State> states) {
        EXPECT_TRUE(std::ranges::find(states, _state) != states.end()) << _state;
        EXPECT_TRUE(Object());
    }
    void Go(State state) {
        // The state is set before acting, as the action may bring the next callback of this same
        // component before Go returns.
        _state = state;
        if (Dice.Next(0, 4) == 0) Act();
    }
    void OnWake() override {
        Expect({New});
        ++Woken;
        Go(Awake);
    }
    void OnEnable() override {
        Expect({Awake, Off});
        EXPECT_TRUE(IsActive());
        Go(On);
    }
    void OnStart() override {
        Expect({On});
        // It starts once in its life, even if it is disabled and enabled again.
        EXPECT_FALSE(std::exchange(_isStarted, true));
        Go(On);
    }
    void OnUpdate() override {
        Expect({On});
        EXPECT_TRUE(_isStarted && IsActive() && !IsMarked());
        Go(_state);
    }
    void OnChildrenChanged() override {
        Expect({Awake, On, Off});
        static bool isNested = false;
        // The flag is one for all components. Without it, telling the changes would call this
        // method again in others, which would tell them again, and so on.
        if (!std::exchange(isNested, true)) {
            Stage::TellChanges(); // as a camera does that draws by itself
            isNested = false;
        }
        Go(_state);
    }
    void OnRectChanged() override { OnChildrenChanged(); }
    void OnDisable() override {
        Expect({On});
        Go(Off);
    }
    void OnDestroy() override {
        // On isn't allowed, as OnDisable has to come first. One that never woke isn't counted, so
        // that the two counters can match.
        Expect({New, Awake, Off});
        if (_state != New) ++Destroyed;
        Go(Ended);
    }

    State _state = New;
    bool _isStarted = false;
};
MEMBERS(Chaos);

TEST_F(TestStage, CallbacksKeepTheirOrderWhateverTheyDo) {
    for (int seed = 1; seed <= 50; ++seed) {
        SCOPED_TRACE(seed);
        // The stage isn't cleared between seeds, so a later seed starts with what the earlier ones
        // left. Repeating a failure takes all the seeds before it as well.
        Chaos::Dice = Core::Random(seed);
        for (int i = 0; i < 100; ++i) {
            Chaos::Act();
            Frame();
        }
        // What is being destroyed can be neither moved nor added to.
        TakeErrors();
    }
    Chaos::Dice = Core::Random(1);
    // Callbacks go on acting while the stage is cleared, so errors are taken once more afterwards.
    Stage::Clear();
    TakeErrors();
    EXPECT_EQ(Chaos::Woken, Chaos::Destroyed);
}

} // namespace Kit
