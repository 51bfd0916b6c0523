#include "tests/Code/ResultsScreens.h"

#include <benchmark/benchmark.h>

namespace Code {

/// Nobody draws what it shows.
class EndedMatch final : public ResultsScreens {
public:
    EndedMatch() {
        Program.DrawOnlyOnRequest();
        MoveQuests();
        Results.End(*Rooms, Players(2), Reward(), {.Vudovaz = 64, .Bp = 40});
    }
    void TestBody() override {}

    /// With its first frame.
    template <class TScreen> Core::Ref<typename TScreen::ModelType> Open() {
        const auto model = Manager->ShowView<TScreen>();
        Frame();
        return model;
    }
    void Frame() {
        Coroutines->Update(1 / 60.0f);
        Program.Frame(1 / 60.0f);
    }
};

/// Four characters are built in the frame in which the match ends.
void ResultsOpen(benchmark::State& state) {
    EndedMatch match;
    match.Open<MatchResultsViewModel>()->Dispose();
    for (auto _ : state) {
        const auto model = match.Open<MatchResultsViewModel>();
        state.PauseTiming();
        model->Dispose();
        match.Frame();
        state.ResumeTiming();
    }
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
