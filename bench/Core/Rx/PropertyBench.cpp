/*
 * Times setting a reactive property, without a subscriber and with one that adds up the values.
 */
#include "Core/Rx/ReactiveObject.h"
#include "Core/Rx/RxExtensions.h"

#include <benchmark/benchmark.h>

namespace Core::Rx {

class Counter : public ReactiveObject {
    CLASS(Counter, ReactiveObject)
    PROPERTY(Value, int) = 0;
};
MEMBERS(Counter);

/// Setting a property that nobody, or one stream, watches.
void SetProperty(benchmark::State& state) {
    RxExtensions::Initialize(Make<RxFacade>());
    const auto counter = Make<Counter>();
    int sum = 0;
    for (int64_t i = 0; i < state.range(0); ++i)
        When<&Counter::Value>(counter).Subscribe([&](int value) { sum += value; });
    int value = 0;
    // The value goes round from 0 to 1023, so it differs from the one before in each pass.
    for (auto _ : state) counter->SetValue(++value & 1023);
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(SetProperty)->ArgName("streams")->Arg(0)->Arg(1);

} // namespace Core::Rx
