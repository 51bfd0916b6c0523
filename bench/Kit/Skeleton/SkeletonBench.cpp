#include "Kit/Skeleton/SkeletonTracks.h"

#include <benchmark/benchmark.h>

namespace Kit {

namespace {

/// A chain of bones that all turn, with a chain that reaches for a target at its end.
Core::Ref<const SkeletonData> MakeData(int bones) {
    std::string list = R"({"name": "b0", "length": 1})", keys;
    for (int i = 1; i < bones; ++i) {
        list += fmt::format(R"(, {{"name": "b{}", "parent": "b{}", "at": [1, 0], "length": 1}})", i, i - 1);
        keys +=
            fmt::format(R"({}"b{}": {{"turn": [[0, 0], [0.5, 30, true], [1, 0]]}})", i > 1 ? ", " : "", i);
    }
    const auto text = fmt::format(
        R"({{"bones": [{}], "ik": [{{"name": "reach", "bones": ["b{}", "b{}"], "target": "b0"}}],
             "animations": {{"a": {{"length": 1, "bones": {{{}}}}}, "b": {{"length": 1, "bones": {{{}}}}}}}}})",
        list, bones - 2, bones - 1, keys, keys);
    return Core::Make<const SkeletonData>(text,
                                          Core::Make<const SkeletonAtlas>("{}", nullptr, "Skeleton/Tint"));
}

/// A frame of 60 skeletons of 30 bones.
void Advance(benchmark::State& state, float mixTime) {
    const auto data = MakeData(30);
    std::vector<std::unique_ptr<Skeleton>> skeletons;
    std::vector<std::unique_ptr<SkeletonTracks>> tracks;
    for (int i = 0; i < 60; ++i) {
        skeletons.push_back(std::make_unique<Skeleton>(data));
        tracks.push_back(std::make_unique<SkeletonTracks>(*skeletons.back()));
        tracks.back()->Set(0, "a", true);
        tracks.back()->Set(0, "b", true)->MixTime = mixTime;
    }
    for (auto _ : state)
        for (const auto& track : tracks) track->Advance(1 / 60.0f);
}
BENCHMARK_CAPTURE(Advance, Playing, 0.0f)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Advance, Mixing, 1e9f)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kit
