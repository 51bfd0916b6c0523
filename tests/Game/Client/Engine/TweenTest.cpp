/*
 * Plays tweens frame by frame and compares what they did with a written trace. Frames moves the
 * clock and the coroutines by a tenth of a second each; Note and Show append callbacks and values
 * to Trace, and Take returns the trace and empties it. The frame number runs on through a whole
 * test, so expected texts depend on every Frames call before them. The last test checks the easing
 * curves alone, without a manager.
 */
#include "Core/Base/Guard.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Kit/Base/Time.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::Tween {

struct TweenTest : testing::Test {
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            // The number goes up before the update, so whatever runs in the first update is noted
            // with 1, and what is called between two updates with the number of the last one.
            ++Frame;
            Kit::Time::Advance(0.1f);
            Coroutines->Update(0.1f);
        }
    }
    /// "A3 " for A in frame 3.
    Tween::Callback Note(std::string name) {
        return [this, name] { Trace += name + std::to_string(Frame) + " "; };
    }
    std::function<void(float)> Show() {
        return [this](float value) {
            const auto text = fmt::format("{:.4g} ", value);
            // A value that is set again unchanged is written once, so the trace shows changes and
            // not the number of calls.
            if (!Trace.ends_with(text)) Trace += text;
        };
    }
    std::string Take() { return std::exchange(Trace, ""); }

    Core::Ref<Core::Coroutines::CoroutineManagerBase> Coroutines =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(8, 8, nullptr);
    TweenManager Tweens{Core::Ref<Core::Coroutines::ICoroutineManager>(Coroutines)};
    int Frame = 0;
    std::string Trace;
};

TEST_F(TweenTest, PlaysAChainStepByStep) {
    const auto chain = Tweens.BuildTweenChain()
                           .Value(0.0f, 10.0f, 0.3f, Show())
                           .TweenAction(Note("A"))
                           .Wait(0.2f)
                           .TweenAction(Note("B"))
                           .Sequence();
    chain->Play(Note("done"));
    Frames(6);
    // The frame in which a step begins counts for it: the value passes 0 and 3.333 in frame 1 and
    // reaches 10 in frame 3. The wait takes its first tenth in that same frame 3 and is over in
    // frame 4, where B and the end follow.
    EXPECT_EQ(Take(), "0 3.333 6.667 10 A3 B4 done4 ");

    chain->Play(Note("done"));
    Frames(1);
    // Skip jumps to the final value and runs the remaining actions and the end callback at once,
    // all still in frame 7.
    chain->Skip();
    Frames(5);
    EXPECT_EQ(Take(), "0 3.333 10 A7 B7 done7 ");

    chain->Stop(); // it is idle
    chain->PlayReverse(Note("done"));
    Frames(6);
    // Backwards, the actions come first: B in 13, the wait over 13 and 14, then A, and the value
    // falls from 10 to 0 between 14 and 16. Had stopping the idle chain called anything, it would
    // stand before B13.
    EXPECT_EQ(Take(), "B13 A14 10 6.667 3.333 0 done16 ");
}

TEST_F(TweenTest, AnActionMayEndOrResetItsChain) {
    Core::Ref<Tween> chain;
    // The call reads chain only when the action runs, by which time it holds the chain being
    // played; that is why it is captured by reference.
    const auto act = [&](Tween::Callback call) {
        chain = Tweens.BuildTweenChain()
                    .TweenAction(Note("A"))
                    .TweenAction(std::move(call))
                    .TweenAction(Note("B"))
                    .Sequence();
        chain->Play(Note("done"));
        Frames(2);
        return Take();
    };
    // Skipping from inside finishes the rest once, in the same frame; disposing or resetting cuts
    // off both B and the end.
    EXPECT_EQ(act([&] { chain->Skip(); }), "A1 B1 done1 ");
    EXPECT_EQ(act([&] { chain->Dispose(); }), "A3 ");
    EXPECT_EQ(act([&] { Tweens.Reset(); }), "A5 ");
    chain->Play(Note("done"));
    chain->Stop();
    Frames(2);
    EXPECT_EQ(Take(), "") << "the manager has forgotten it";
}

TEST_F(TweenTest, Loops) {
    const auto pingPong = Tweens.BuildTween().Value(0.0f, 10.0f, 0.4f, Show(), Ease::Linear, true);
    pingPong->Play(Note("done"), true);
    Frames(6);
    // The 0.4 seconds cover the way there and back, so a frame is worth 5. A loop has no end of
    // its own, and Dispose does not report one either: no "done" turns up in the next trace.
    EXPECT_EQ(Take(), "0 5 10 5 0 5 10 ");
    pingPong->Dispose();

    const auto parallel = Tweens.BuildTweenChain()
                              .Other(Tweens.SpawnTween(0.2f, nullptr, nullptr, Note("short")))
                              .Wait(0.5f)
                              .Parallel();
    parallel->Play(Note("done"), true);
    Frames(11);
    // The longer part sets the round: 0.5 seconds are five frames, hence 6, 11 and 16. Stop,
    // unlike Dispose, calls the end callback.
    EXPECT_EQ(Take(), "short6 short11 short16 ");
    parallel->Stop();
    EXPECT_EQ(Take(), "done17 ");

    const auto empty = Tweens.BuildTweenChain().Sequence();
    // A loop without any length ends at once, inside Play, instead of going round forever.
    empty->Play(Note("empty"), true);
    EXPECT_EQ(Take(), "empty17 ");
}

TEST_F(TweenTest, AFailingSetterEndsItsOwnTweenAlone) {
    int errors = 0;
    const auto before = Core::SetErrorHandler([&](std::string_view, std::exception_ptr) { ++errors; });
    const auto fail = [&](float value) {
        // Zero passes, so the tween starts properly and fails in the first frame, at 0.5.
        if (value > 0) Core::Fail(Core::ErrorKind::NullReference, "gone");
    };
    const auto alone = Tweens.BuildTween().Value(0.0f, 1.0f, 0.2f, fail);
    alone->Play(Note("never"));
    const auto chain = Tweens.BuildTweenChain().Value(0.0f, 1.0f, 0.2f, fail).Wait(0.3f).Parallel();
    chain->Play(Note("done"));
    Frames(4);
    // The wait beside the failed value runs on to its 0.3 seconds, so the chain still ends, in
    // frame 3. The tween that failed alone never calls its end.
    EXPECT_EQ(Take(), "done3 ");
    EXPECT_EQ(errors, 2);
    // The handler refers to the local counter and must not outlive it.
    Core::SetErrorHandler(before);
}

TEST(EasingFunctionTest, Curves) {
    using enum EasingFunction::Ease;
    struct Case {
        EasingFunction::Ease Ease;
        float At, Value;
    };
    // Worked by hand: EaseOutCubic at 0.5 is 1 - 0.5³ = 0.875, and EaseOutCirc at 0.4 is the root
    // of 1 - 0.6² = 0.8. The exponential curves miss their ends slightly, as 2 to the power of -10
    // is 0.00098 and not 0. Linear holds at 1 beyond its end, while the Back and Elastic curves
    // may leave the range.
    const Case cases[] = {{EaseInQuad, 0.5f, 0.25f},
                          {EaseOutCubic, 0.5f, 0.875f},
                          {EaseInOutQuart, 0.25f, 0.03125f},
                          {EaseInOutSine, 0.5f, 0.5f},
                          {EaseOutCirc, 0.4f, 0.8f},
                          {EaseInExpo, 0, 0.00098f},
                          {EaseOutExpo, 1, 0.99902f},
                          {EaseInOutExpo, 1, 0.99951f},
                          {Linear, 1.5f, 1},
                          {EaseOutBounce, 0.5f, 0.765625f},
                          {EaseInBounce, 0.5f, 0.234375f},
                          {EaseOutBack, 0.58f, 1.1f},
                          {EaseInOutBack, 0.25f, -0.0998f},
                          {EaseInOutElastic, 0.25f, -0.0078f},
                          {EaseOutElastic, 1, 1}};
    for (const auto& [ease, at, value] : cases)
        EXPECT_NEAR(EasingFunction::GetEasingFunction(ease)(0, 1, at), value, 0.0002f) << Core::NameOf(ease);
    // A number that names no curve gives null, so a caller has to check before calling.
    EXPECT_EQ(EasingFunction::GetEasingFunction(EasingFunction::Ease(32)), nullptr);
}

} // namespace Game::Client::Engine::Tween
