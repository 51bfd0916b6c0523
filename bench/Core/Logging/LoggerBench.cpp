/*
 * Times a debug message while the level is Warn, which shows what a call costs when its level is
 * off.
 */
#include "Core/Logging/LoggerProvider.h"

#include <benchmark/benchmark.h>

namespace Core {

void SwitchedOffCall(benchmark::State& state) {
    LoggerProvider provider(LogLevel::Warn);
    const auto log = provider.GetLogger("Core.Benchmark");
    const std::string message = "a message that would need formatting";
    for (auto _ : state) log->Debug("GS API => [{0}]: {1}", 17, message);
}
BENCHMARK(SwitchedOffCall);

} // namespace Core
