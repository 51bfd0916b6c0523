#include "bench/Code/ScreenMeter.h"
#include "tests/Code/ResultsScreens.h"

namespace Code {

/// Nobody draws what it shows.
class EndedMatch final : public ScreenMeter<ResultsScreens> {
public:
    EndedMatch() {
        Program.DrawOnlyOnRequest();
        MoveQuests();
        Results.End(*Rooms, Players(2), Reward(), {.Vudovaz = 64, .Bp = 40});
    }
    /// With its first frame.
    template <class TScreen> Core::Ref<typename TScreen::ModelType> Open() {
        const auto model = Manager->ShowView<TScreen>();
        Frame();
        return model;
    }
};

/// Four characters are built in the frame in which the match ends.
void ResultsOpen(benchmark::State& state) {
    EndedMatch match;
    match.MeasureOpening(state, [&] { return match.Open<MatchResultsViewModel>(); });
}
BENCHMARK(ResultsOpen)->Unit(benchmark::kMicrosecond);

/// A frame of the page while it counts.
void PageCounts(benchmark::State& state) {
    EndedMatch match;
    auto model = match.Open<MatchResultPlayerInfoViewModelRevised>();
    int frames = 0;
    for (auto _ : state) {
        match.Frame();
        if (++frames % 400 != 0) continue; // it has counted for seven seconds
        state.PauseTiming();
        model->Dispose();
        model = match.Open<MatchResultPlayerInfoViewModelRevised>();
        state.ResumeTiming();
    }
}
BENCHMARK(PageCounts)->Unit(benchmark::kMicrosecond);

} // namespace Code
