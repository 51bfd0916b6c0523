/*
 * Declares the manager that turns resource ids into assets taken from bundles. What is loaded and
 * what is still on its way are kept apart: assets and requests are filed by resource id, bundles
 * and fetches by file id, so a bundle that several resources need has one entry. Requests and
 * downloads run as coroutines, and callers learn the outcome through notifiers and callbacks
 * instead of return values.
 */
#pragma once

#include "Core/Client/Engine/ResourceSystem/ContentConfig.h"
#include "Core/Client/Engine/ResourceSystem/IEmbeddedResources.h"
#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Assets/BundleCache.h"

namespace Core::Client::Engine::ResourceSystem {

class ResourceManager final : public IResourceManager {
public:
    ResourceManager(Dep<ResourceSystemConfig> config, Dep<Coroutines::ICoroutineManager> coroutineManager,
                    Dep<IEmbeddedResources> embeddedResources, Dep<Kit::BundleCache> bundles,
                    Dep<ILogger> log);
    ~ResourceManager() override;

    void Initialize(const ResourceSource& source, std::vector<PhysicalFile> physicalFiles,
                    std::vector<LogicalFile> logicalFiles) override;
    const ResourceCatalogue& Catalogue() const override { return _catalogue; }

    Ref<Notifier<std::vector<std::string>>> PreloadAsync(const std::vector<std::string>& resourceIds,
                                                         const Group& group) override;
    using IResourceManager::Unload;
    // Without the using line above, this override would hide the base class's other Unload
    // overloads, such as the one for a list of ids, from callers that hold a ResourceManager.
    void Unload(const std::string& resourceId) override;
    // An entry counts whatever its References says, and a resource that is still only in _requests
    // is not cached.
    bool IsCached(const std::string& resourceId) const override { return _assets.contains(resourceId); }

    int DisposeOrder() const override { return 0; }
    /// Ends all loads; what is in memory stays.
    void Reset() override;
    void Dispose() override;

protected:
    // The wanted class travels as a ClassInfo because a virtual method can't be a template;
    // succeed therefore gets the asset as the base class.
    void Load(const std::string& resourceId, const ClassInfo& type, Ref<NotifierBase> notifier,
              std::function<void(const Ref<Kit::Asset>&)> succeed) override;
    Ref<Kit::Asset> Pick(const std::string& resourceId, const ClassInfo& type) override;

private:
    /// In memory, with those that it needs.
    struct LoadedBundle {
        PhysicalFile File;
        Ref<Kit::Bundle> Bundle;
        // These own what they point to, so a bundle that is kept alive keeps alive the bundles it
        // needs as well.
        std::vector<Ref<LoadedBundle>> Needs;
        std::optional<double> UnusedSince = {};
    };
    struct LoadedAsset {
        Ref<Kit::Asset> Asset;
        LogicalFile File;
        int References = 0;
        Ref<LoadedBundle> Holds = {}; // while there are references
    };
    struct Fetch {
        PhysicalFile File;
        Kit::AsyncOp<Ref<Kit::Bundle>> Attempt = {};
        bool IsDone = false;
        Ref<LoadedBundle> Result = {};

        // A fetch that is done counts as 1 without asking Attempt, so one whose attempt stood at
        // 0.9 still counts in full.
        float Progress() const { return IsDone ? 1 : Attempt.Progress(); }
    };
    /// One for each resource that is being loaded, whoever waits for it.
    struct Request {
        LogicalFile File;
        struct Caller {
            // A reference, so the ClassInfo must outlive the request; it also makes Caller
            // impossible to assign, which rules out erasing from the middle of Callers.
            const ClassInfo& Type;
            Ref<NotifierBase> Notifier;
            std::function<void(const Ref<Kit::Asset>&)> Succeed;
        };
        std::vector<Caller> Callers = {};

        void Tell(float progress) const;
    };
    class Preload;

    /// Where it is. What nobody knows is logged.
    Ptr<const LogicalFile> Resolve(const std::string& resourceId) const;
    // The coroutine holds its own Ref, so the request outlives its removal from _requests while
    // this is suspended.
    Coroutines::Coroutine Run(Ref<Request> request);
    Coroutines::Coroutine Download(Ref<Fetch> fetch);
    Ref<Fetch> FetchBundle(int64_t fileId);
    void StartDownloads();
    Kit::AsyncOp<Ref<Kit::Bundle>> Ask(const PhysicalFile& file, bool isFirst) const;
    std::string AddressOf(const PhysicalFile& file) const;
    /// With all that it needs.
    float SizeOf(int64_t fileId) const;
    Ref<LoadedBundle> Keep(const PhysicalFile& file, Ref<Kit::Bundle> bundle);

    void Finish(const Request& request, const Ref<Kit::Asset>& asset);
    void Fail(const Request& request, std::string_view why);
    /// Gives the asset to somebody who wants it as a class, which it may not be.
    void HandOut(const std::string& resourceId, const Request::Caller& caller);
    Ref<Kit::Asset> AsType(const LoadedAsset& asset, const ClassInfo& type) const;

    /// Once a frame.
    Coroutines::Coroutine Work();
    void CleanUp();
    void NoteUnused(int64_t fileId);
    void UnloadBundle(int64_t fileId);
    /// Gives the groups that were under way, who haven't been told yet.
    std::vector<Ref<Preload>> Stop();

    Dep<ResourceSystemConfig> _config;
    Ref<Coroutines::ICoroutineManager> _coroutineManager;
    Dep<IEmbeddedResources> _embeddedResources;
    Dep<Kit::BundleCache> _bundleCache;
    Dep<ILogger> _log;

    ResourceSource _source;
    ResourceCatalogue _catalogue;
    // Erasing an entry doesn't free the bundle while an asset's Holds or another bundle's Needs
    // still points to it.
    std::map<int64_t, Ref<LoadedBundle>> _bundles;
    std::map<std::string, LoadedAsset> _assets;
    std::map<std::string, Ref<Request>> _requests;
    std::map<int64_t, Ref<Fetch>> _fetches;
    // Weak, so the list keeps no preload alive; an entry must be locked and tested before use.
    std::vector<std::weak_ptr<Preload>> _preloads;
    std::vector<Ref<Fetch>> _waiting; // for a download
    int _downloads = 0;
    double _clock = 0; // seconds
    double _lastCleanUp = 0;
    // Declared last and so destroyed first, before the maps that its coroutines work on.
    std::optional<Coroutines::CoroutineOwner> _flows;
};

} // namespace Core::Client::Engine::ResourceSystem
