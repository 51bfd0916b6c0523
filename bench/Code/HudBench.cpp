/*
 * Times single frames of a match with and without the hud, with a finger on a stick, and a search
 * for markers among many pickups. The difference between the first two is roughly what the hud
 * costs. Each benchmark builds its own StillMatch, and those that measure frames go through Run,
 * which also reports the allocations for each frame.
 */
#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Kit/Input/Input.h"
#include "bench/Allocations.h"
#include "tests/Code/MatchScreen.h"

#include <benchmark/benchmark.h>

namespace Code {

/// Four players of a versus match stand still. Nobody draws them.
class StillMatch final : public MatchScreen {
public:
    StillMatch() {
        Program.DrawOnlyOnRequest();
        Start<BattleForVudovazGameMode>(
            GameModeCode::BattleForVudovaz,
            Game::Common::Definitions::Models::GameModes::BattleForMurbleConfig{});
    }
    // The stage is a test fixture and can't be made without this. The benchmarks create it
    // directly, so there is no test to run.
    void TestBody() override {}

    using MatchScreen::Entities;
    using MatchScreen::Hud;
    using MatchScreen::Manager;

    // Calls `change` before each frame with a number that goes on through the warm-up: frames 1 to
    // 200 aren't measured, and the first measured one is 201.
    void Run(benchmark::State& state, Core::FunctionRef<void(int frame)> change) {
        int frame = 0;
        const auto pass = [&] {
            change(++frame);
            Frame(1 / 60.0f);
        };
        while (frame < 200) pass();
        // The counter covers the whole program since its start, so only the difference counts.
        const int64_t before = allocations;
        for (auto _ : state) pass();
        state.counters["allocations"] =
            static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
    }
};

void FrameWithoutHud(benchmark::State& state) {
    StillMatch match;
    // Before the warm-up, so that what the removal leaves behind is over when measuring starts.
    match.Manager->ResetLayers();
    match.Run(state, [](int) {});
}
BENCHMARK(FrameWithoutHud)->Unit(benchmark::kMicrosecond);

void FrameWithHud(benchmark::State& state) {
    StillMatch match;
    match.Run(state, [](int) {});
}
BENCHMARK(FrameWithHud)->Unit(benchmark::kMicrosecond);

/// From the finger to what the fight takes of it.
void DragOfAStick(benchmark::State& state) {
    StillMatch match;
    match.Run(state, [](int frame) {
        // The finger goes from 1130 to 1189 and then jumps back. It goes down in frame 1, within
        // the warm-up, so that only moves are measured.
        const float way = static_cast<float>(frame % 60);
        Kit::Input::Touch(1, {1130 + way, 150},
                          frame == 1 ? Kit::PointerPhase::Began : Kit::PointerPhase::Moved);
    });
}
BENCHMARK(DragOfAStick)->Unit(benchmark::kMicrosecond);

void ArrowAmongSixtyPickups(benchmark::State& state) {
    StillMatch match;
    for (int i = 0; i < 60; ++i)
        match.Entities().Create<Game::Client::Fight::Actors::InteractiveObjects::Pickup>(
            [](auto& made) { made.SetPickupDefId(1); });
    const auto arrow = match.Hud->Markers();
    const int64_t before = allocations;
    for (auto _ : state) benchmark::DoNotOptimize(arrow->Find());
    state.counters["allocations"] =
        static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}
BENCHMARK(ArrowAmongSixtyPickups);

} // namespace Code
