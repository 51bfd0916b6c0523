#pragma once

#include "bench/Allocations.h"
#include "tests/Code/PicturedScreens.h"

#include <benchmark/benchmark.h>

namespace Code {

/// The stage of the tests for screens, where nobody draws what they show.
template <class TStage = PicturedScreens> class ScreenMeter : public TStage {
public:
    void TestBody() override {}

    virtual void Frame() {
        this->Coroutines->Update(1 / 60.0f);
        this->Program.Frame(1 / 60.0f);
    }

    /// A screen opens again and again. `open` shows it with its first frame; what closing takes isn't
    /// counted.
    void MeasureOpening(benchmark::State& state, auto open) {
        open()->Dispose();
        for (auto _ : state) {
            const auto model = open();
            state.PauseTiming();
            model->Dispose();
            Frame();
            state.ResumeTiming();
        }
    }

    /// A frame of what is open, once all of it has come in.
    void MeasureRest(benchmark::State& state) {
        for (int i = 0; i < 300; ++i) Frame();
        allocations = 0;
        for (auto _ : state) Frame();
        state.counters["allocations"] =
            static_cast<double>(allocations) / static_cast<double>(state.iterations());
    }
};

} // namespace Code
