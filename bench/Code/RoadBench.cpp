#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "bench/Allocations.h"
#include "tests/Code/PicturedScreens.h"

#include <benchmark/benchmark.h>

namespace Code {

/// Nobody draws what it shows.
class Town final : public PicturedScreens {
public:
    Town() { Services.Resolve<Core::ILocalPlayerPrefs>()->SetBool("TrophyIsInfoShown", true); }
    void TestBody() override {}

    /// With its first frame.
    auto Open() {
        const auto road =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::TrophyRoad::TrophyRoadViewModel>();
        road->SetOpenCity(1);
        Frame();
        return road;
    }
    void Frame() {
        Coroutines->Update(1 / 60.0f);
        Program.Frame(1 / 60.0f);
    }
};

void RoadOpens(benchmark::State& state) {
    Town town;
    town.Open()->Dispose();
    for (auto _ : state) {
        const auto road = town.Open();
        state.PauseTiming();
        road->Dispose();
        town.Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(RoadOpens)->Unit(benchmark::kMicrosecond);

/// Only the people move.
void RoadRests(benchmark::State& state) {
    Town town;
    town.Open();
    for (int i = 0; i < 120; ++i) town.Frame();
    allocations = 0;
    for (auto _ : state) town.Frame();
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(RoadRests)->Unit(benchmark::kMicrosecond);

} // namespace Code
