/*
 * Times one update of the manager with 1,000 coroutines, first with all asleep, then with 100 that
 * step in each tick.
 */
#include "Core/Coroutines/CoroutineManagerBase.h"

#include <benchmark/benchmark.h>

namespace Core::Coroutines {

// Waits so long that no run gets to its end.
Coroutine Sleep() {
    for (;;) co_yield 1e9f;
}

Coroutine EveryTick() {
    for (;;) co_yield 0;
}

/// A tick with 1,000 coroutines of which some step.
void Tick(benchmark::State& state) {
    CoroutineManagerBase manager(1024, 100, nullptr);
    for (int64_t i = 0; i < 1000; ++i) manager.RunCoroutine(i < state.range(0) ? EveryTick() : Sleep());
    for (auto _ : state) manager.Update(0.016f);
    manager.Dispose();
}
BENCHMARK(Tick)->ArgName("stepping")->Arg(0)->Arg(100);

} // namespace Core::Coroutines
