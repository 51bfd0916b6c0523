/*
 * Drives AppInit with three small steps of its own and checks their order, the results they hand
 * on, how a run is stopped and how faults are told. The steps write to one shared Trace, which the
 * fixture binds in Services so that they receive it as a parameter. Run only starts the work, and
 * the steps are executed while Pass moves the clock. So a test calls Run, then Pass, and then
 * looks at the trace, the log or the error codes.
 */
#include "Game/Client/Engine/App/AppInit.h"

#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Engine::App {
namespace {

using enum AppExceptionCode;

/// What the steps of a test have left.
struct Trace {
    std::vector<std::string> Calls;
    std::function<void(std::string)> Callback; // of a service that somebody has kept
    std::function<void()> Fault;
};

struct Seed {
    int Value;
};

// Its row is marked Runs::Once, so a later run skips it but can still read its Seed.
void Once(InitStep& step, Core::Dep<Trace> trace) {
    trace->Calls.push_back("Once");
    step.Done(Seed{7});
}

void Reads(InitStep& step, Core::Dep<Trace> trace) {
    trace->Calls.push_back("Reads " + std::to_string(step.Result<Seed>()->Value));
    step.Done();
}

// Doesn't call Done itself, so the run stays here until the kept callback is called. What it adds
// to its group is executed when the step ends, by Done as well as by Reset.
void Waits(InitStep& step, Core::Dep<Trace> trace) {
    trace->Calls.push_back("Waits");
    step.Group()->Add([trace] { trace->Calls.push_back("Released"); });
    trace->Callback = step.Callback([&step, trace = Core::Ptr<Trace>(trace)](const std::string& word) {
        trace->Calls.push_back(word);
        if (word == "raise") Core::Fail(Core::ErrorKind::InvalidData, "nonsense");
        step.Done();
    });
    if (trace->Fault) trace->Fault();
}

Core::Coroutines::Coroutine Flow(Core::Ref<Trace> trace) {
    co_yield 0.2f;
    trace->Calls.push_back("Flow");
    // The inner flow has no trace, so it fails once its own 0.2 seconds are over, and the failure
    // has to come out through the join.
    if (trace->Fault) co_yield Core::Coroutines::YieldData::Join(Flow(nullptr));
}

class AppInitTest : public ClientTest {
protected:
    AppInitTest() {
        Services.Bind<Trace>().ToObject(Steps);
        Init.emplace(
            Services, Coroutines, Errors, Core::LogManager::GetLogger("AppInit"),
            std::vector<InitStepRow>{{"Once", &Once, Runs::Once}, {"Reads", &Reads}, {"Waits", &Waits}});
    }

    // Empties the list as well, so each expectation sees only what was called since the last one.
    std::vector<std::string> Take() { return std::exchange(Steps->Calls, {}); }
    using Calls = std::vector<std::string>;

    Core::Ref<Trace> Steps = Core::Make<Trace>();
    std::optional<AppInit> Init;
};

TEST_F(AppInitTest, RunsEachStepInTurnAndLaterRunsSkipWhatWasDoneForGood) {
    Init->Run();
    Init->Run();
    // The second Run is refused while the first is under way, and nothing has been executed yet.
    EXPECT_TRUE(Log.Contains("Fatal AppInit: AppInit is called more than one time!"));
    EXPECT_EQ(Take(), Calls());
    Pass(0.05);
    EXPECT_EQ(Take(), (Calls{"Once", "Reads 7", "Waits"}));
    Pass(1);
    Steps->Callback("go on");
    EXPECT_EQ(Take(), (Calls{"go on", "Released"}));
    Pass(0.05);
    EXPECT_TRUE(Log.Contains("Initialization is completed!"));

    Init->Run();
    Pass(0.05);
    EXPECT_EQ(Take(), (Calls{"Reads 7", "Waits"}));
    EXPECT_EQ(Errors->Codes, std::vector<AppExceptionCode>());
}

TEST_F(AppInitTest, AStepThatWasStoppedHearsNothingMore) {
    Init->Run();
    Pass(0.05);
    // A copy, because the next run puts its own callback into the trace.
    const auto late = Steps->Callback;
    Init->Reset();
    EXPECT_EQ(Take(), (Calls{"Once", "Reads 7", "Waits", "Released"}));
    Init->Run();
    Pass(0.05);
    Take();
    late("late");
    Pass(1);
    EXPECT_EQ(Take(), Calls());
}

TEST_F(AppInitTest, WhateverAStepRaisesEndsTheRunAndIsTold) {
    Steps->Fault = [] { Core::Fail(Core::ErrorKind::InvalidData, "nonsense"); };
    Init->Run();
    Pass(0.05);
    EXPECT_EQ(Errors->Codes, std::vector{InitErrors});
    EXPECT_TRUE(Log.Contains("Init step failed: Waits: Waits: nonsense"));

    // An AppException keeps its own code, while other faults are told as InitErrors. The list of
    // codes is not emptied here, so it grows by one with each failed run.
    Steps->Fault = [] { throw AppException(Auth_IdentityError); };
    Init->Run();
    Pass(0.05);
    EXPECT_EQ(Errors->Codes, (std::vector{InitErrors, Auth_IdentityError}));

    Steps->Fault = nullptr;
    Init->Run();
    Pass(0.05);
    Steps->Callback("raise");
    Pass(0.05);
    EXPECT_EQ(Errors->Codes, (std::vector{InitErrors, Auth_IdentityError, InitErrors}));
}

TEST_F(AppInitTest, AStepEndsWithItsFlowAndFailsWithIt) {
    const auto start = [&](std::vector<InitStepRow> rows) {
        Init.emplace(Services, Coroutines, Errors, Core::LogManager::GetLogger("AppInit"), std::move(rows));
        Init->Run();
        Pass(1);
    };
    const InitStepRow flow(
        "Flow", +[](InitStep& step, Core::Dep<Trace> trace) { step.Run(Flow(trace)); });
    start({flow});
    EXPECT_TRUE(Log.Contains("Initialization is completed!"));
    EXPECT_EQ(Errors->Codes, std::vector<AppExceptionCode>());
    // Flow only looks at whether a fault is set and never calls it, so an empty function is
    // enough.
    Steps->Fault = [] {};
    start({flow});
    EXPECT_EQ(Errors->Codes, std::vector{InitErrors});
    start({{"Reads", &Reads}}); // without the step that it reads from
    EXPECT_EQ(Errors->Codes, (std::vector{InitErrors, Init_ResultProviderNoResult}));
}

} // namespace
} // namespace Game::Client::Engine::App
