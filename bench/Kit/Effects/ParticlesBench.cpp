#include "Kit/Effects/Particles.h"

#include <benchmark/benchmark.h>

namespace Kit {

/// A frame of 40 systems of 50 particles, with their meshes.
void Particles40x50(benchmark::State& state) {
    ParticleSettings settings;
    settings.Loop = true;
    settings.Rate = 50;
    settings.Angle = 30;
    settings.SizeOverLife = {{{0, 0}, {0.2f, 1}, {1, 0}}};
    std::vector<Particles> systems(40);
    for (auto& system : systems) {
        system.Play();
        system.Advance(settings, {}, 2);
    }
    Mesh mesh;
    for (auto _ : state)
        for (auto& system : systems) {
            system.Advance(settings, {}, 1 / 60.0f);
            mesh.Clear();
            system.Build(settings, {{0, 0}, {1, 1}}, mesh);
        }
    state.counters["living"] = static_cast<double>(systems[0].Count());
}
BENCHMARK(Particles40x50)->Unit(benchmark::kMicrosecond);

} // namespace Kit
