#include "Core/Logging/LoggerProvider.h"
#include "PathFinding/PathAgent.h"
#include "bench/Allocations.h"

#include <benchmark/benchmark.h>

namespace PathFinding {

/// Plans a way through a level of 112 × 80 tiles, around three walls with a gap at one end. A door may close
/// the last gap, and then the whole level is searched in vain.
void PlanPath(benchmark::State& state, Vector2 goal, bool isDoorClosed) {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Error));
    PathWorld world({0, 0, 28, 20});
    const Polygon wall{.Points = {{-0.1f, 8}, {0.1f, 8}, {0.1f, -8}, {-0.1f, -8}}};
    for (const auto place : {Vector2(7, 8), Vector2(14, 12), Vector2(21, 8)})
        world.RegisterObstacle(wall, place);
    if (isDoorClosed) world.RegisterDynamicObstacleRectangle({21, 18}, {0.1f, 3}, 0);

    const auto agent = world.CreateAgent({1, 1});
    agent->SetDestination(goal);
    const int64_t before = allocations;
    for (auto _ : state) agent->SetDestination(goal);
    state.counters["allocations"] =
        static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}
BENCHMARK_CAPTURE(PlanPath, ToANeighbour, Vector2(3, 2), false);
BENCHMARK_CAPTURE(PlanPath, AcrossTheLevel, Vector2(27, 1), false);
BENCHMARK_CAPTURE(PlanPath, BehindAClosedDoor, Vector2(27, 1), true);

} // namespace PathFinding
