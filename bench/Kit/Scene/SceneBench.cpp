/*
 * Times the scene's bookkeeping: moving objects, hiding and showing a list, copying and destroying
 * rows. Each benchmark builds its objects, then Measure runs the frames through a FrameMeter.
 * Still and Mover raise one shared counter from their callbacks, which Measure reports per frame.
 */
#include "Kit/Scene/UiRect.h"
#include "bench/Kit/FrameMeter.h"

namespace Kit {

size_t callbacks = 0;

class Still : public Component {
    CLASS(Still, Component)
    void OnEnable() override { ++callbacks; }
};
MEMBERS(Still);

class Mover : public Component {
    CLASS(Mover, Component)
    void OnUpdate() override {
        ++callbacks;
        // The frame number makes a new position each time, so an update also brings about a move.
        Transform()->SetLocalPosition({static_cast<float>(Time::Frame()), 0});
    }
    void OnMoved() override { ++callbacks; }
};
MEMBERS(Mover);

namespace {

/// Runs frames and tells also how many callbacks one makes.
void Measure(benchmark::State& state, Core::FunctionRef<void(int frame)> change) {
    // Lives only in here, after the objects were made; when it goes, it clears the stage for the
    // next benchmark.
    FrameMeter meter;
    meter.Run(state, [&](int frame) {
        // FrameMeter starts at 1 and warms up with ten frames. So 11 is the first timed one, and
        // the reset comes before its callbacks.
        if (frame == 11) callbacks = 0; // the first ones only warm up
        change(frame);
    });
    state.counters["callbacks"] = static_cast<double>(callbacks) / static_cast<double>(state.iterations());
}

Handle<SceneObject> AddRow(const Handle<SceneObject>& parent) {
    const auto row = SceneObject::Create("Row", parent);
    for (int i = 0; i < 4; ++i) SceneObject::Create("Part", row)->Add<Still>();
    return row;
}

/// 2,000 objects of which some move; the hidden ones must cost nothing.
void Objects(benchmark::State& state) {
    // The 2,000 include the movers but not the hidden objects: 100 moving leave 1,900 still.
    for (int i = 0; i < 2000 - state.range(0); ++i) SceneObject::Create("Still")->Add<Still>();
    std::vector<Handle<Mover>> movers;
    for (int i = 0; i < state.range(0); ++i) movers.push_back(SceneObject::Create("Mover")->Add<Mover>());
    const auto hidden = SceneObject::Create("Hidden");
    for (int i = 0; i < state.range(1); ++i) SceneObject::Create("Mover", hidden)->Add<Mover>();
    // No frame runs before this, so the hidden movers never get an update.
    hidden->SetActive(false);
    Measure(state, [&](int) {
        for (const auto& mover : movers) benchmark::DoNotOptimize(mover->Transform()->Position());
    });
}
BENCHMARK(Objects)->ArgNames({"moving", "hidden"})->Args({0, 0})->Args({100, 0})->Args({100, 300});

/// 200 rows of a list are hidden and shown again.
void Toggle(benchmark::State& state) {
    const auto list = SceneObject::Create("List");
    for (int i = 0; i < 200; ++i) AddRow(list);
    Measure(state, [&](int) {
        // Both calls fall within one frame and reach 200 * 4 = 800 parts.
        list->SetActive(false);
        list->SetActive(true);
    });
}
BENCHMARK(Toggle)->Unit(benchmark::kMicrosecond);

/// 200 rows come and go.
void Copies(benchmark::State& state) {
    // The model has no parent and stays in the stage; only its copies go into the list.
    const auto model = AddRow({}), list = SceneObject::Create("List");
    Measure(state, [&](int) {
        // Each copy is destroyed before the next is made, so the 200 don't gather within a frame's
        // loop.
        for (int i = 0; i < 200; ++i) model->Copy({.Parent = list})->Destroy();
    });
}
BENCHMARK(Copies)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kit
