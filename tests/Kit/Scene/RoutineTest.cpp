/*
 * Checks when routines go on and what ends them. A Waiter writes a letter for each stretch of its
 * routine, and RoutineTest turns the letters into text with a comma between frames. In the text of
 * Run, what stands before the colon was done by StartRoutine itself. An empty place between commas
 * is a frame in which the routine waited.
 */
#include "Kit/Base/MainThread.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Kit {

class Waiter : public Component {
    CLASS(Waiter, Component)
public:
    std::string Steps;
    std::function<void()> Next; // done in an update, once

    void OnUpdate() override {
        // Next is emptied before the call, so the action runs once and may itself set another one.
        if (const auto next = std::exchange(Next, {})) next();
    }
    // The function is taken by value because the routine outlives the call that starts it; a
    // reference to a temporary would dangle after the first co_yield. It is asked for a new wait
    // each time.
    Routine Do(std::function<Wait()> wait) {
        Steps += "a";
        co_yield wait();
        Steps += "b";
        co_yield wait();
        Steps += "c";
    }
};
MEMBERS(Waiter);

class RoutineTest : public TestStage {
protected:
    /// The steps that it does in each of the next frames.
    std::string Frames(int count, float seconds = 0.1f) {
        std::string steps;
        for (int i = 0; i < count; ++i) {
            Frame(seconds);
            steps += (i ? "," : "") + std::exchange(waiter->Steps, "");
        }
        return steps;
    }
    std::string Run(std::function<Wait()> wait, int frames) {
        waiter->StartRoutine(waiter->Do(std::move(wait)));
        const auto first = std::exchange(waiter->Steps, "");
        return first + ":" + Frames(frames);
    }

    Handle<Waiter> waiter = SceneObject::Create("waiter")->Add<Waiter>();
};

TEST_F(RoutineTest, WaitsForWhatItSays) {
    EXPECT_EQ(Run(&Wait::NextFrame, 3), "a:b,c,");
    EXPECT_EQ(Run(&Wait::EndOfFrame, 3), "a:b,c,");
    // Started during an update, the routine must not go on in that same frame.
    waiter->Next = [this] { waiter->StartRoutine(waiter->Do(&Wait::NextFrame)); };
    EXPECT_EQ(Frames(3), "a,b,c");
    // With frames of 0.1 seconds, 0.25 is passed in the third, at 0.3. The second wait counts from
    // there and is over at 0.55, so it ends in the sixth frame and not in the fifth.
    EXPECT_EQ(Run([] { return Wait::Seconds(0.25); }, 6), "a:,,b,,,c");
    Time::SetScale(0);
    Frame();
    EXPECT_EQ(Run([] { return Wait::Seconds(0.1); }, 3), "a:,,");
    waiter->StopRoutines();
    EXPECT_EQ(Run([] { return Wait::UnscaledSeconds(0.15); }, 4), "a:,b,,c");
    const AsyncOp<int> operation;
    EXPECT_EQ(Run([&] { return Wait::For(operation); }, 2), "a:,");
    operation.Complete(1);
    // The end of an operation reaches the routine through the main thread's queue. The second
    // wait, for an operation already done, still takes a frame.
    MainThread::RunPosted();
    EXPECT_EQ(Frames(2), "b,c");
}

TEST_F(RoutineTest, EndsWithItsObjectOrByCommand) {
    const auto start = [&] { return waiter->StartRoutine(waiter->Do(&Wait::NextFrame)); };
    const auto first = start();
    start();
    waiter->StopRoutine(first);
    // Disabling the component doesn't stop its routines, but deactivating the object does, and for
    // good: activating it again brings no "c".
    waiter->SetEnabled(false);
    EXPECT_EQ(Frames(1), "aab");
    waiter->Object()->SetActive(false);
    EXPECT_EQ(Core::KindOf(start), Core::ErrorKind::InvalidOperation);
    waiter->Object()->SetActive(true);
    EXPECT_EQ(Frames(2), ",");
    // The object is destroyed from within the first stretch of its own routine, which must neither
    // crash nor go on in the next frame.
    waiter->StartRoutine(waiter->Do([&] {
        waiter->Object()->DestroyNow();
        return Wait::NextFrame();
    }));
    EXPECT_TRUE(waiter.IsGone());
    Frame();

    waiter = SceneObject::Create("waiter")->Add<Waiter>();
    start();
    const auto kept = Keep(waiter);
    // Destroy is called in the update, before the routine would have its turn in that frame.
    waiter->Next = [&] { waiter->Object()->Destroy(); };
    Frame();
    EXPECT_EQ(kept->Steps, "a") << "it takes no step in its last frame";
}

} // namespace Kit
