/*
 * Times three vector operations through one shared loop over 64 vectors.
 */
#include "Game/Common/Base/Vector2.h"

#include <array>
#include <benchmark/benchmark.h>

namespace Game::Common::Base {

/// Runs the operation over a few vectors, so that none is known when this is compiled.
template <class Operation> void OnVectors(benchmark::State& state, Operation operation) {
    std::array<Vector2, 64> vectors;
    // x runs from 0.5 to 63.5, so no vector has zero length when it is normalized.
    for (size_t i = 0; i < vectors.size(); ++i) vectors[i] = {0.5f + i, 7.0f - i};
    for (auto _ : state) {
        // Makes the compiler assume in each round that the array may have changed, so it can't
        // work the results out beforehand.
        benchmark::DoNotOptimize(vectors);
        for (const auto vector : vectors) benchmark::DoNotOptimize(operation(vector));
    }
    // Counts vectors, not rounds: each round handles 64.
    state.SetItemsProcessed(state.iterations() * vectors.size());
}

void MoveVector(benchmark::State& state) {
    OnVectors(state, [](Vector2 v) { return v + v * 0.05f; });
}
BENCHMARK(MoveVector);

void NormalizeVector(benchmark::State& state) {
    OnVectors(state, [](Vector2 v) { return v.Normalized(); });
}
BENCHMARK(NormalizeVector);

void RotateVector(benchmark::State& state) {
    OnVectors(state, [](Vector2 v) { return Vector2::Rotate(v, v.x); });
}
BENCHMARK(RotateVector);

} // namespace Game::Common::Base
