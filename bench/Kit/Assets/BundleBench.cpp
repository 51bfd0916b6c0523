/*
 * Times how long it takes to open a bundle and find its templates. MakeBundle writes a zip with
 * one small template and many rows that use it, and LoadTemplates reads that archive from memory
 * again and again.
 */
#include "Core/Io/Files.h"
#include "Kit/Assets/Bundle.h"
#include "Kit/Scene/ObjectTemplate.h"
#include "Kit/Scene/Stage.h"
#include "tests/Core/Io/TempFolder.h"

#include <benchmark/benchmark.h>

namespace Kit {

namespace {

constexpr int Count = 85;

std::vector<std::byte> ToBytes(const std::string& text) {
    const auto bytes = std::as_bytes(std::span(text));
    return {bytes.begin(), bytes.end()};
}

/// Templates of twenty objects, each of which begins with a copy of another template.
std::vector<std::byte> MakeBundle(const Core::Files& files) {
    Core::ZipWriter zip(files.PathOf("bundle"));
    zip.Add("badge.ObjectTemplate.json", ToBytes(R"({ "name": "Badge", "rect": { "size": [20, 20] } })"));
    std::string children;
    // Child0 stands at 0 and Child19 at 570. Only the first goes without a comma before it, as
    // JSON demands.
    for (int i = 0; i < 20; ++i)
        children += fmt::format(R"({}{{ "use": "badge", "name": "Child{}", "rect": {{ "at": [{}, 0] }} }})",
                                i ? "," : "", i, i * 30);
    for (int i = 0; i < Count; ++i)
        zip.Add(fmt::format("row{}.ObjectTemplate.json", i),
                ToBytes(fmt::format(R"({{ "name": "Row", "rect": {{}}, "children": [{}] }})", children)));
    // The archive must be finished before it's read back from the folder.
    zip.Finish();
    return *files.Read("bundle");
}

void LoadTemplates(benchmark::State& state) {
    const Core::TempFolder folder;
    const auto archive = MakeBundle(Core::Files(folder.Path));
    for (auto _ : state) {
        // A new bundle each time, so nothing found in an earlier iteration can be reused.
        const auto bundle = Core::Make<Bundle>(AssetSet::FromArchive(archive));
        for (int i = 0; i < Count; ++i)
            benchmark::DoNotOptimize(bundle->Find<ObjectTemplate>(fmt::format("row{}", i)));
    }
    Stage::Clear();
}
BENCHMARK(LoadTemplates)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace Kit
