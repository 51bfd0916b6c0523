/*
 * Drives CoroutineManagerBase by hand and compares a trace of what ran and in which tick. A flow
 * takes its first step inside RunCoroutine, and later ones during Update, once its wait is over.
 * The tests cover waits and joins, killing by tag, Reset and Dispose, and work on other threads.
 * Many of them change the manager or destroy the owner from within a running step, where the
 * manager must cope with its list changing underneath.
 */
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>
#include <thread>
#include <unistd.h>

namespace Core::Coroutines {

// Trace entries join a name with the current tick: "A3" means that A noted itself in tick 3, and 0
// means before the first update.
struct CoroutineTest : testing::Test {
    void Tick(int count, float deltaTime = 0.4f) {
        for (int i = 0; i < count; ++i) {
            // Counted before the update, so that steps taken during it note the number of this
            // tick.
            ++Now;
            Manager.Update(deltaTime);
        }
    }
    void Note(const std::string& what) { Trace += what + std::to_string(Now) + " "; }

    // Notes its name when started and again when the wait is over. The name is taken by value, so
    // the coroutine keeps its own copy while suspended.
    Coroutine Wait(std::string name, float seconds) {
        Note(name);
        co_yield seconds;
        Note(name);
    }

    int Now = 0;
    std::string Trace;
    CoroutineManagerBase Manager{4, 2, nullptr};
};

TEST_F(CoroutineTest, WaitsThenJoinsAChild) {
    // The fixture is passed as an argument because arguments live with the coroutine, whereas
    // captures live in the lambda object, which may be gone when the flow resumes.
    const auto parent = [](CoroutineTest& test) -> Coroutine {
        co_yield 1.0f;
        test.Note("A");
        co_yield YieldData::Join(test.Wait("B", 0.5f));
        test.Note("A");
    };
    const auto process = Manager.RunCoroutine(parent(*this));
    Tick(5);
    // At 0.4 s a tick, 1.0 s takes three ticks and 0.5 s two. The child starts in the tick of the
    // join, and the parent goes on in the tick in which the child ends.
    EXPECT_EQ(Trace, "A3 B3 B5 A5 ");
    EXPECT_TRUE(process->IsDone());
}

TEST_F(CoroutineTest, EveryFormOfWaitResumesInItsTick) {
    const auto durations = []() -> TimeEnumerator {
        // Each duration is rounded up to whole ticks by itself: 0.5 s takes two and 0.25 s one
        // more, so three in all, though 0.75 s at once would take two.
        co_yield 0.5f;
        co_yield 0.25f;
    };
    struct Case {
        const char* Name;
        YieldData Instruction;
        int Tick;
    };
    // 0.9 s are over in tick 3; a flow that waits for this process goes on in the tick after, 4.
    const auto runner = Manager.RunCoroutine(Wait("x", 0.9f));
    const auto ended = Manager.RunCoroutine([]() -> Coroutine { co_return; }());
    EXPECT_TRUE(ended->IsDone());
    for (auto& [name, instruction, tick] : std::vector<Case>{{"zero", 0.0f, 1},
                                                             {"exactly two ticks", 0.8f, 2},
                                                             {"durations", durations(), 3},
                                                             {"ended process", ended, 1},
                                                             {"absent process", Ref<CoroutineProcess>(), 1},
                                                             {"running process", runner, 4}}) {
        // The lambda is a temporary that is gone after this statement, so everything the flow
        // needs comes in as an argument.
        Manager.RunCoroutine(
            [](CoroutineTest& test, std::string name, YieldData wait, int tick) -> Coroutine {
                co_yield wait;
                EXPECT_EQ(test.Now, tick) << name;
                test.Trace += '.';
            }(*this, name, instruction, tick));
    }
    Tick(4);
    // The expectation inside the flow is checked only if the flow resumes, so the dots prove that
    // all six did.
    EXPECT_EQ(std::ranges::count(Trace, '.'), 6);
}

TEST_F(CoroutineTest, OneCoroutineRunsOnce) {
    const auto coroutine = Wait("A", 1);
    const auto process = Manager.RunCoroutine(coroutine, 5);
    // Running the same coroutine again returns the process it already has, and the new tag 6 is
    // ignored.
    EXPECT_EQ(Manager.RunCoroutine(coroutine, 6), process);
    EXPECT_EQ(process->Tag, 5u);
    EXPECT_EQ(Trace, "A0 ");
    coroutine.Iterate();
    EXPECT_EQ(Trace, "A0 A0 ") << "without the wait";
}

TEST_F(CoroutineTest, KillingATagKillsAllOfItAndRaisesAfterwards) {
    int killed = 0;
    const auto first = Manager.RunCoroutine(Wait("A", 1), 7, [&] {
        ++killed;
        // Raising here must not keep the second process of the tag from being killed; the error
        // comes out of KillCoroutines once both are done.
        Fail(ErrorKind::Plain, "kill action");
    });
    const auto second = Manager.RunCoroutine(Wait("B", 1), 7, [&] { ++killed; });
    const auto other = Manager.RunCoroutine(Wait("C", 1), 8);
    EXPECT_EQ(MessageOf([&] { Manager.KillCoroutines(7); }), "kill action");
    EXPECT_EQ(killed, 2);
    EXPECT_TRUE(first->IsDone() && second->IsDone());
    Tick(3);
    EXPECT_EQ(Trace, "A0 B0 C0 C3 ");

    Manager.RunCoroutine(Wait("D", 1), 7, [] { Fail(ErrorKind::Plain, "again"); });
    EXPECT_EQ(MessageOf([&] { Manager.Reset(); }), "again");
    // An error from a kill action must not leave the manager paused after Reset.
    EXPECT_FALSE(Manager.IsPaused());
}

TEST_F(CoroutineTest, AStepMayKillItselfOrClearTheList) {
    Manager.RunCoroutine(
        [](CoroutineTest& test) -> Coroutine {
            co_yield 0;
            // Kills the tag of the very flow that is running. It isn't cut off by this and notes
            // itself once more in tick 2.
            test.Manager.KillCoroutines(3);
            co_yield 5;
            test.Note("goes on");
            // Clears the list while the manager is stepping through it; "old" is dropped, and the
            // flow started right after must survive.
            test.Manager.Reset();
            test.Manager.RunCoroutine(test.Wait("new", 0));
        }(*this),
        3);
    Manager.RunCoroutine(Wait("old", 100));
    Tick(3);
    EXPECT_EQ(Trace, "old0 goes on2 new2 new3 ");
}

TEST_F(CoroutineTest, ADisposedManagerRestsUntilItsReset) {
    Manager.RunCoroutine(Wait("old", 0));
    Manager.Dispose();
    // A disposed manager still takes the first step of a new flow, but updates don't move it on.
    // Reset brings the manager back without reviving "old" or "late".
    Manager.RunCoroutine(Wait("late", 0));
    Tick(2);
    Manager.Reset();
    Manager.RunCoroutine(Wait("new", 0));
    Tick(2);
    EXPECT_EQ(Trace, "old0 late0 new2 new3 ");
}

TEST_F(CoroutineTest, AFailedStepEndsTheTickAndTheCoroutine) {
    const auto waiting = Manager.RunCoroutine(Wait("A", 0.4f));
    const auto held = std::make_shared<int>();
    auto failing = Manager.RunCoroutine([](std::shared_ptr<int> argument) -> Coroutine {
        const auto local = argument;
        co_yield 0;
        Fail(ErrorKind::Plain, "body");
    }(held));
    EXPECT_EQ(MessageOf([&] { Tick(1); }), "body");
    // Its 0.4 s would have been over in this tick, but the error ended the tick before it could
    // finish; the next tick completes it.
    EXPECT_FALSE(waiting->IsDone());
    Tick(1);
    EXPECT_TRUE(waiting->IsDone() && failing->IsDone());
    // Lets go of the last process handle, so that the argument and the local copy are released and
    // the test holds the sole reference.
    failing = nullptr;
    EXPECT_EQ(held.use_count(), 1) << "what the body held is let go of once";
}

TEST_F(CoroutineTest, OneByOneTellsItsEndUnlessKilled) {
    // B starts in the tick in which A ends, hence "A1 B1", and the end action runs in the tick in
    // which B ends.
    Manager.RunCoroutinesOneByOne({Wait("A", 0.4f), Wait("B", 0.4f)}, 1, nullptr, [&] { Note("done"); });
    Manager.RunCoroutinesOneByOne(
        {Wait("C", 4)}, 2, [&] { Note("killed"); }, [&] { Note("never"); });
    Tick(2);
    // C is still waiting, so its kill action runs in place of its end action.
    Manager.KillCoroutines(2);
    Tick(2);
    EXPECT_EQ(Trace, "A0 C0 A1 B1 B2 done2 killed2 ");
}

TEST_F(CoroutineTest, FlowsEndWithTheirOwner) {
    const auto manager = Make<CoroutineManagerBase>(4, 2, nullptr);
    {
        CoroutineOwner owner(manager);
        owner.Run(Wait("A", 0), [&] { Note("killed"); });
    }
    // Would resume A if the owner's end had not killed it.
    manager->Update(1);
    EXPECT_EQ(Trace, "A0 killed0 ");
}

// Owns the owner of its flows, so destroying the screen kills them, even from inside one of them.
struct Screen {
    explicit Screen(const Ref<ICoroutineManager>& manager) : Flows(manager) {}
    CoroutineOwner Flows;
};

TEST_F(CoroutineTest, AFlowThatDestroysItsOwnerTakesNoFurtherStep) {
    const auto manager = Make<CoroutineManagerBase>(4, 2, nullptr);
    std::unique_ptr<Screen> screen;
    const auto close = [&] {
        Note("close");
        // Destroys the owner whose flow is running at this moment.
        screen.reset();
    };
    const auto never = [this]() -> Coroutine {
        Note("never");
        co_return;
    };
    const auto inItsStep = [&]() -> Coroutine {
        co_yield 0;
        close();
        // The child is created but must not start, since its first step would already leave a
        // trace.
        co_yield YieldData::Join(never());
        Note("never");
    };
    const auto inAChild = [&]() -> Coroutine {
        co_yield YieldData::Join(inItsStep());
        Note("never");
    };
    const auto inItsWait = [&]() -> Coroutine {
        co_yield [](auto close) -> TimeEnumerator {
            co_yield 0;
            // Here the screen goes while the manager steps the wait, not the body of the flow.
            close();
            co_yield 0;
        }(close);
        Note("never");
    };
    const auto inADelayedAction = [&]() -> Coroutine {
        // The action carries the tag of the owner, so closing the screen kills the action that is
        // running as well as the flow.
        manager->ExecuteWithDelay(close, 0, screen->Flows.Tag());
        co_yield 0;
        co_yield 0;
        Note("never");
    };
    const std::pair<const char*, std::function<Coroutine()>> cases[] = {
        {"in its step", inItsStep},
        {"in a child", inAChild},
        {"in its wait", inItsWait},
        {"in a delayed action", inADelayedAction}};
    for (const auto& [name, flow] : cases) {
        Trace.clear();
        screen = std::make_unique<Screen>(manager);
        const auto process = screen->Flows.Run(flow(), [&] { Note("killed"); });
        while (screen) manager->Update(1);
        EXPECT_TRUE(process->IsDone()) << name;
        manager->Reset(); // its kill action may use what is gone
        // A flow that was still listed would show up in these extra updates. They bypass Tick, so
        // Now stays 0 in the trace.
        for (int i = 0; i < 3; ++i) manager->Update(1);
        EXPECT_EQ(Trace, "close0 killed0 ") << name;
    }
}

TEST_F(CoroutineTest, AFlowThatResetsTheManagerIsDone) {
    const auto process = Manager.RunCoroutine([](CoroutineTest& test) -> Coroutine {
        co_yield 0;
        // Unlike killing its own tag, this ends the flow: it gets no step after the yield.
        test.Manager.Reset();
        co_yield 0;
        test.Note("never");
    }(*this));
    Tick(3);
    EXPECT_TRUE(process->IsDone());
    EXPECT_EQ(Trace, "");
}

TEST_F(CoroutineTest, WhatAFlowWasGivenGoesWithIt) {
    const auto hold = [](std::shared_ptr<void> given) -> Coroutine {
        co_yield [](std::shared_ptr<void>) -> TimeEnumerator { co_yield 0; }(given);
    };
    for (const bool isDisposed : {false, true}) {
        Manager.Reset();
        Manager.RunCoroutine(Wait("", 0));
        bool isGone = false;
        // Serves as the deleter of a shared_ptr, which calls it even for a null pointer. It runs
        // when the flow's last copy goes and then calls back into the manager in the middle of its
        // own cleanup.
        const auto go = [&](void*) {
            isGone = true;
            Manager.Reset();
        };
        const auto process = Manager.RunCoroutine(hold({nullptr, go}));
        if (isDisposed)
            Manager.Dispose();
        else
            Tick(3);
        EXPECT_TRUE(isGone && process->IsDone()) << isDisposed;
    }
}

TEST_F(CoroutineTest, AFlowMayDropWhatStepsIt) {
    std::unique_ptr<TimeEnumerator> steps;
    const auto body = [&]() -> TimeEnumerator {
        // Destroys the enumerator whose MoveNext is on the stack; the step must still finish and
        // report the yield.
        steps.reset();
        co_yield 0;
    };
    steps = std::make_unique<TimeEnumerator>(body());
    EXPECT_TRUE(steps->MoveNext());
}

TEST_F(CoroutineTest, ThreadWorkIsAskedToStopWhenTheProgramEnds) {
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // a fork has no threads to wait for
    EXPECT_EXIT(
        {
            alarm(20);
            Manager.RunThreadCoroutine(
                [](int, std::stop_token token) {
                    while (!token.stop_requested()) std::this_thread::yield();
                    // Reached only after a stop request. Without one the worker spins until the
                    // alarm ends the process, and the expected exit code 0 isn't met.
                    return 0;
                },
                0, [](int) {}, 0);
            std::exit(0);
        },
        testing::ExitedWithCode(0), "");
}

TEST_F(CoroutineTest, ThreadWorkComesBackOnTheMainThread) {
    std::atomic<bool> isRunning = false, wasCancelled = false;
    const auto killed = Manager.RunThreadCoroutine(
        [&](int, std::stop_token token) {
            // The test waits for this before it kills, so that the stop request meets work that
            // has really begun.
            isRunning = true;
            while (!token.stop_requested()) std::this_thread::yield();
            // The process counts as done right after the kill while the thread may still be
            // running. The test waits for this flag too, as the worker writes to its local
            // variables.
            wasCancelled = true;
            return 1;
        },
        0, [&](int) { Note("never"); }, 7);
    const auto main = std::this_thread::get_id();
    int result = 0;
    const auto process = Manager.RunThreadCoroutine([](int value, std::stop_token) { return value * 2; }, 21,
                                                    [&](int value) {
                                                        // The work runs elsewhere, but its result is handed
                                                        // over during a Tick on the thread of the test.
                                                        EXPECT_EQ(std::this_thread::get_id(), main);
                                                        result = value;
                                                    },
                                                    0);
    while (!isRunning) Tick(1);
    Manager.KillCoroutines(7);
    EXPECT_TRUE(killed->IsDone());
    while (!process->IsDone() || !wasCancelled) Tick(1);
    EXPECT_EQ(result, 42);
    EXPECT_EQ(Trace, "");

    std::atomic<bool> isWatched = false; // else the call itself may raise
    const auto failing = Manager.RunThreadCoroutine(
        [&](int, std::stop_token) -> int {
            while (!isWatched) std::this_thread::yield();
            Fail(ErrorKind::Plain, "work");
        },
        0, [](int) {}, 0);
    isWatched = true;
    std::string error;
    while (!failing->IsDone()) {
        // The error of the worker surfaces in one of these ticks; the others give "(no error)",
        // which must not overwrite it.
        const auto message = MessageOf([&] { Tick(1); });
        if (message != "(no error)") error = message;
    }
    EXPECT_EQ(error, "work");

    ThreadCoroutine<int, int> once(
        Manager, 0, 1, [](int value, std::stop_token) { return value; }, nullptr);
    once.Run();
    EXPECT_EQ(MessageOf([&] { once.Run(); }), "You cannot start ThreadCoroutine twice!");
}

} // namespace Core::Coroutines
