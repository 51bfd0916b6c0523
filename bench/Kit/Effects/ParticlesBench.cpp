#include "Kit/Effects/ParticleSystem.h"
#include "bench/Kit/FrameMeter.h"

namespace Kit {

namespace {

/// 40 systems of 50 particles, or as many that have nothing more to do.
void Systems(benchmark::State& state, bool loops) {
    FrameMeter meter;
    SceneObject::Create("Camera")->Add<Camera>();
    for (int i = 0; i < 40; ++i) {
        auto& settings = SceneObject::Create("System")->Add<ParticleSystem>()->Settings;
        settings.Duration = 0.01f;
        settings.Loop = loops;
        settings.Rate = 50;
        settings.Angle = 30;
        settings.SizeOverLife = {{{0, 0}, {0.2f, 1}, {1, 0}}};
    }
    meter.Run(state, [](int) {});
}
BENCHMARK_CAPTURE(Systems, Playing, true)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Systems, Stopped, false)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kit
