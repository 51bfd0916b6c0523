/*
 * Measures what a frame costs while many skeletons play, once with a plain animation and once
 * while two animations mix. The skeleton is written as JSON text and parsed into one data object
 * that all sixty renderers share. They are placed before a camera first, and only then does the
 * meter run its frames, with nothing else to do in them.
 */
#include "Kit/Skeleton/SkeletonRenderer.h"
#include "bench/Kit/FrameMeter.h"

namespace Kit {

namespace {

constexpr int Bones = 30;

/// A chain of bones that all turn and show something, with two that reach for a target at its end.
Core::Ref<const SkeletonData> MakeData() {
    // The root b0 is written by hand because it has no parent. The loop starts at 1, so slots,
    // skin and keys each get 29 entries, b1 to b29.
    std::string bones = R"({"name": "b0", "length": 0.1})", slots, skin, keys;
    for (int i = 1; i < Bones; ++i) {
        const char* comma = i > 1 ? ", " : "";
        bones +=
            fmt::format(R"(, {{"name": "b{}", "parent": "b{}", "at": [0.1, 0], "length": 0.1}})", i, i - 1);
        slots += fmt::format(R"({}{{"name": "s{}", "bone": "b{}", "shows": "dot"}})", comma, i, i);
        skin += fmt::format(R"({}"s{}": {{"dot": {{"size": [0.1, 0.1]}}}})", comma, i);
        keys += fmt::format(R"({}"b{}": {{"turn": [[0, 0], [0.5, 30, true], [1, 0]]}})", comma, i);
    }
    const auto text = fmt::format(
        R"({{"bones": [{}], "slots": [{}], "skins": {{"default": {{{}}}}},
             "ik": [{{"name": "reach", "bones": ["b{}", "b{}"], "target": "b0"}}],
             "animations": {{"a": {{"length": 1, "bones": {{{}}}}}, "b": {{"length": 1, "bones": {{{}}}}}}}}})",
        bones, slots, skin, Bones - 2, Bones - 1, keys, keys);
    const auto atlas = Core::Make<const SkeletonAtlas>(
        R"({"size": [8, 8], "regions": {"dot": [0, 0, 8, 8]}})", Picture::Blank(8, 8), "Skeleton/Tint");
    return Core::Make<const SkeletonData>(text, atlas);
}

/// 60 skeletons of 30 bones, of which 20 are out of sight.
void Skeletons(benchmark::State& state, float mixTime) {
    FrameMeter meter;
    SceneObject::Create("Camera")->Add<Camera>();
    const auto data = MakeData();
    for (int i = 0; i < 60; ++i) {
        const auto skeleton = SceneObject::Create("Skeleton")->Add<SkeletonRenderer>();
        // For the first forty, x runs from -4 to 4: i = 13 gives 13 % 9 - 4 = 0.
        skeleton->Transform()->SetPosition({i < 40 ? static_cast<float>(i % 9) - 4 : 100, 0, 0});
        skeleton->SetData(data);
        skeleton->Tracks().Set(0, "a", true);
        skeleton->Tracks().Set(0, "b", true)->MixTime = mixTime;
    }
    meter.Run(state, [](int) {});
}
BENCHMARK_CAPTURE(Skeletons, Playing, 0.0f)->Unit(benchmark::kMicrosecond);
// The mix time is so large that the mix is still under way in the last frame.
BENCHMARK_CAPTURE(Skeletons, Mixing, 1e9f)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kit
