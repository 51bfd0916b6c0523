#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "bench/Allocations.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

#include <benchmark/benchmark.h>

namespace Code {

/// A street with so many houses.
class Town final : public PicturedScreens {
public:
    explicit Town(int houses = 5) : _world(Street(houses)) {
        Services.Resolve<Core::ILocalPlayerPrefs>()->SetBool("TrophyIsInfoShown", true);
    }
    ~Town() { Manager->ResetLayers(); }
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

private:
    static Game::Common::Definitions::Models::Dto::DefinitionsDto Street(int houses) {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        auto& all = definitions.TrophyRoad->Cities[0]->Buildings;
        const auto few = all;
        for (int i = static_cast<int>(all.size()); i < houses; ++i) {
            auto house = *few[static_cast<size_t>(i) % few.size()];
            house.Id = 1000 + i;
            for (auto& goal : house.Goals) goal->Id += 1000 * i;
            all.push_back(house);
        }
        return definitions;
    }
    Game::Common::Definitions::TestDefinitions _world;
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
    Town town(static_cast<int>(state.range(0)));
    town.Open();
    for (int i = 0; i < 120; ++i) town.Frame();
    allocations = 0;
    for (auto _ : state) town.Frame();
    state.counters["allocations"] =
        static_cast<double>(allocations) / static_cast<double>(state.iterations());
}
BENCHMARK(RoadRests)->Arg(5)->Arg(30)->Unit(benchmark::kMicrosecond);

void RoadIsDrawn(benchmark::State& state) {
    Town town(static_cast<int>(state.range(0)));
    town.Open();
    for (int i = 0; i < 120; ++i) town.Frame();
    for (auto _ : state) Kit::Drawing::DrawFrame();
}
BENCHMARK(RoadIsDrawn)->Arg(5)->Arg(30)->Unit(benchmark::kMicrosecond);

} // namespace Code
