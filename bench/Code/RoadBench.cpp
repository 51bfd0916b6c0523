/*
 * Times the trophy road with a street of a chosen length: opening it, a frame while it rests, and
 * the drawing alone. Town adds copies of houses to the first city before a screen is shown, and
 * each opening goes to a city before its first frame.
 */
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "bench/Code/ScreenMeter.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

namespace Code {

/// A street with so many houses.
class Town final : public ScreenMeter<> {
public:
    explicit Town(int houses = 5) : _world(Street(houses)) {
        // Set before the first opening, so each opening finds it already true.
        Services.Resolve<Core::ILocalPlayerPrefs>()->SetBool("TrophyIsInfoShown", true);
    }
    ~Town() { Manager->ResetLayers(); }
    /// With its first frame.
    auto Open() {
        const auto road =
            Manager->ShowView<Game::Client::Engine::UI::ViewModels::TrophyRoad::TrophyRoadViewModel>();
        road->SetOpenCity(1);
        Frame();
        return road;
    }

private:
    static Game::Common::Definitions::Models::Dto::DefinitionsDto Street(int houses) {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        auto& all = definitions.TrophyRoad->Cities[0]->Buildings;
        const auto few = all;
        // With 5 houses on disk and 30 asked for, i runs from 5 to 29, and the copies get the ids
        // 1005 to 1029. When there are enough already, none is added.
        for (int i = static_cast<int>(all.size()); i < houses; ++i) {
            auto house = *few[static_cast<size_t>(i) % few.size()];
            house.Id = 1000 + i;
            // The goals need their own ids as well: goal 3 in the copy with i = 7 becomes 7003.
            for (auto& goal : house.Goals) goal->Id += 1000 * i;
            all.push_back(house);
        }
        return definitions;
    }
    Game::Common::Definitions::TestDefinitions _world;
};

void RoadOpens(benchmark::State& state) {
    Town town;
    town.MeasureOpening(state, [&] { return town.Open(); });
}
BENCHMARK(RoadOpens)->Unit(benchmark::kMicrosecond);

/// Only the people move.
void RoadRests(benchmark::State& state) {
    Town town(static_cast<int>(state.range(0)));
    town.Open();
    town.MeasureRest(state);
}
BENCHMARK(RoadRests)->Arg(5)->Arg(30)->Unit(benchmark::kMicrosecond);

void RoadIsDrawn(benchmark::State& state) {
    Town town(static_cast<int>(state.range(0)));
    town.Open();
    // Two seconds pass before the drawing is timed. After that no frame advances, so the same
    // picture is drawn each time.
    for (int i = 0; i < 120; ++i) town.Frame();
    for (auto _ : state) Kit::Drawing::DrawFrame();
}
BENCHMARK(RoadIsDrawn)->Arg(5)->Arg(30)->Unit(benchmark::kMicrosecond);

} // namespace Code
