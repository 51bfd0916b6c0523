/*
 * Measures how long each bundle and asset of the catalogue takes to load, as a short start of its
 * own. Its steps first delete the local content and the bundle cache, then set up the resource
 * system, and LoadAll loads the logical files one after another. Meanwhile the resource manager's
 * Stepped event feeds the analyzer, whose report goes to resources.txt and to the clipboard.
 */
#include "Game/Client/Engine/App/ResourcesAnalyzer.h"

#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Game/Client/Engine/App/Steps/ContentSteps.h"
#include "Game/Client/Engine/App/Steps/PreparationSteps.h"

namespace Game::Client::Engine::App {

using Core::Dep;
using namespace Core::Client::Engine::ResourceSystem;

namespace {

struct Measured {
    using Clock = std::chrono::steady_clock;
    // Runs from the moment the entry is made, which is the first step noted for it. The steady
    // clock isn't moved by changes of the system time.
    Clock::time_point Start = Clock::now();
    std::optional<Clock::time_point> End = {};
    bool IsSuccess = false;

    /// In milliseconds; -1 as long as it isn't over.
    double Time() const { return End ? std::chrono::duration<double, std::milli>(*End - Start).count() : -1; }
};
struct MeasuredBundle : Measured {
    int64_t FileId = 0;
    std::vector<std::pair<std::string, Measured>> Assets;
};

constexpr const char* Word(bool value) {
    return value ? "True" : "False";
}

class ResourcesAnalyzer {
public:
    explicit ResourcesAnalyzer(const ResourceCatalogue& catalogue) : _catalogue(catalogue) {}

    void Note(const LoadStep& step) {
        auto bundle = std::ranges::find(_bundles, step.FileId, &MeasuredBundle::FileId);
        if (bundle == _bundles.end()) {
            // The insertion may move the vector's elements, so the iterator that it returns has to
            // replace the old one.
            bundle = _bundles.emplace(bundle);
            bundle->FileId = step.FileId;
        }
        // A step without a ResourceId is about the bundle itself, one with it about an asset
        // inside the bundle.
        auto* measured = static_cast<Measured*>(&*bundle);
        if (!step.ResourceId.empty()) {
            auto asset =
                std::ranges::find(bundle->Assets, step.ResourceId, &std::pair<std::string, Measured>::first);
            if (asset == bundle->Assets.end()) asset = bundle->Assets.insert(asset, {step.ResourceId, {}});
            measured = &asset->second;
        }
        // A step without IsSuccess only opens the entry, and the first one with it closes the
        // entry. Opened at 100 ms and closed at 350 ms, it has a Time of 250, and later reports
        // for it change nothing.
        if (!step.IsSuccess || measured->End) return;
        measured->End = Measured::Clock::now();
        measured->IsSuccess = *step.IsSuccess;
    }

    /// Or one that it needs. Then each of its assets would wait for it anew.
    bool HasFailed(int64_t fileId) const {
        // If file 7 needs file 3 and 3 has failed, HasFailed(7) is true, because 3 is in one of
        // the levels of 7. A bundle that is still loading has no End and doesn't count as failed.
        const auto levels = _catalogue.DependencyLevels(fileId);
        return std::ranges::any_of(_bundles, [&](const MeasuredBundle& bundle) {
            const auto isNeeded = [&](const auto& level) {
                return std::ranges::find(level, bundle.FileId) != level.end();
            };
            return bundle.End && !bundle.IsSuccess &&
                   (bundle.FileId == fileId || std::ranges::any_of(levels, isNeeded));
        });
    }

    std::string Report() const {
        std::string bundles = "===BUNDLES===\nOrder|FileId|Hash|Size|DownloadTime|TotalUnpackTime|"
                              "IsUncompressed|IsSuccess\n",
                    assets = "===ASSETS===\nFileId|ResourceId|AssetName|UnpackTime|IsSuccess\n";
        for (size_t order = 0; order < _bundles.size(); ++order) {
            const auto& bundle = _bundles[order];
            const auto& file = *_catalogue.FindBundle(bundle.FileId);
            // The assets are written first, because the bundle's own row needs the sum of their
            // times.
            double unpacking = 0;
            for (const auto& [id, asset] : bundle.Assets) {
                unpacking += asset.Time();
                assets += fmt::format("{}|{}|{}|{}|{}\n", file.FileId, id, _catalogue.Find(id)->AssetName,
                                      asset.Time(), Word(asset.IsSuccess));
            }
            bundles += fmt::format("{}|{}|{}|{}|{}|{}|{}|{}\n", order, file.FileId, file.Hash, file.Size,
                                   bundle.Time(), unpacking, Word(file.Url.starts_with("uncompressed")),
                                   Word(bundle.IsSuccess));
        }
        return bundles + "\n" + assets;
    }

private:
    const ResourceCatalogue& _catalogue;
    std::vector<MeasuredBundle> _bundles; // in the order of their downloads
};

// The services come by value, so that the coroutine's frame keeps them after
// InitStepAnalyzeResources has returned.
Core::Coroutines::Coroutine LoadAll(InitStep& step, Core::Ref<IResourceManager> resources,
                                    Core::Ref<Client::App::IEngineAppAdapter> app,
                                    Core::Ref<Core::Files> files) {
    ResourcesAnalyzer analyzer(resources->Catalogue());
    const auto token = resources->Stepped.Add([&](const LoadStep& one) { analyzer.Note(one); });
    // The listener refers to the analyzer in this coroutine's frame, so it mustn't outlast the
    // step. The group removes it at the step's end, also when the step fails midway.
    step.Group()->Add([resources, token] { resources->Stepped.Remove(token); });
    for (const auto& file : resources->Catalogue().LogicalFiles()) {
        if (analyzer.HasFailed(file.FileId)) continue;
        // Waiting for each load before the next begins keeps the measured times from overlapping.
        const auto load = resources->LoadAsync<Kit::Asset>(file.ResourceId, step.Group());
        while (!load->IsDone()) co_yield 0;
    }
    const auto report = analyzer.Report();
    files->Write("resources.txt", std::as_bytes(std::span(report)));
    app->SetSystemCopyBuffer(report);
    step.Done();
}

void InitStepForgetResources(InitStep& step, Dep<Core::Files> files, Dep<Kit::BundleCache> bundles) {
    step.Guard(AppExceptionCode::Resources_DeleteLocalDataFailed, [&] { files->Delete("content"); });
    // Clear tells of a failure by its result rather than by an exception, so it is tested here
    // instead of going through Guard.
    if (!bundles->Clear()) return step.Fail(AppExceptionCode::Resources_ClearCacheFailed);
    step.Done();
}

void InitStepAnalyzeResources(InitStep& step, Dep<IResourceManager> resources,
                              Dep<Client::App::IEngineAppAdapter> app, Dep<Core::Files> files) {
    step.Run(LoadAll(step, resources, app, files));
}

} // namespace

// Five of the rows are shared with the ordinary start, without its sign-in and player steps.
// InitStepForgetResources has to come before the resource system and the analysis; otherwise files
// left from earlier runs could stand in for downloads and spoil the times.
std::vector<InitStepRow> StepsOfResourcesAnalyzer() {
    return {
        {"InitStepGetServers", &InitStepGetServers},
        {"InitStepSelectServer", &InitStepSelectServer},
        {"InitStepForgetResources", &InitStepForgetResources},
        {"InitStepCheckLocalDirs", &InitStepCheckLocalDirs},
        {"InitStepCreateContentRuntimeConfig", &InitStepCreateContentRuntimeConfig},
        {"InitStepResourceSystem", &InitStepResourceSystem},
        {"InitStepAnalyzeResources", &InitStepAnalyzeResources},
    };
}

} // namespace Game::Client::Engine::App
