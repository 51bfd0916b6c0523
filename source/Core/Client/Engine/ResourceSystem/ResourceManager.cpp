/*
 * Loads assets out of bundles, shares a running load among those who ask for it, and unloads
 * bundles that have stayed unused. Load answers from _assets or joins a request in _requests,
 * whose coroutine Run fetches the dependency levels through FetchBundle and Download, finds the
 * asset and ends in Finish or Fail, which tell the callers. References keep a bundle: those of
 * assets handed out, of bundles that need it and of running fetches; Work regularly clears away
 * the rest. Initialize must come first, since without a catalogue nothing resolves and without
 * _flows nothing runs.
 */
#include "Core/Client/Engine/ResourceSystem/ResourceManager.h"

#include "Core/Extensions/MakeQueryUrl.h"

namespace Core::Client::Engine::ResourceSystem {

using Kit::Asset;
using Kit::Hash128;

namespace {

/// How much of a bundle's size its download counts for; the rest is unpacking the asset.
constexpr float DownloadShare = 0.6f;

} // namespace

void ResourceManager::Request::Tell(float progress) const {
    for (const auto& caller : std::vector(Callers)) caller.Notifier->ProgressChanged(progress);
}

ResourceManager::ResourceManager(Dep<ResourceSystemConfig> config,
                                 Dep<Coroutines::ICoroutineManager> coroutineManager,
                                 Dep<IEmbeddedResources> embeddedResources, Dep<Kit::BundleCache> bundles,
                                 Dep<ILogger> log)
    : _config(std::move(config))
    , _coroutineManager(coroutineManager)
    , _embeddedResources(std::move(embeddedResources))
    , _bundleCache(std::move(bundles))
    , _log(std::move(log)) {}

void ResourceManager::Initialize(const ResourceSource& source, std::vector<PhysicalFile> physicalFiles,
                                 std::vector<LogicalFile> logicalFiles) {
    if (source.Mode == ResourceSystemMode::None)
        Core::Fail(ErrorKind::ArgumentOutOfRange, "Resources have no source");
    _catalogue = ResourceCatalogue(std::move(physicalFiles), std::move(logicalFiles), _config->Platform);
    _source = source;
    // Comes last: groups abandoned by it may load again at once, and then find the new catalogue
    // and source.
    Reset();
}

// ---- Loads

Ptr<const LogicalFile> ResourceManager::Resolve(const std::string& resourceId) const {
    const auto file = _catalogue.Find(resourceId);
    // The bundle can be missing when there is none for this platform. SizeOf and FetchBundle use
    // FindBundle's result unchecked and rely on this test, and for dependencies on the catalogue's
    // own.
    if (file && _catalogue.FindBundle(file->FileId)) return file;
    _log->Error("Unable to resolve resource. Id: {0}", resourceId);
    return nullptr;
}

void ResourceManager::Load(const std::string& resourceId, const ClassInfo& type, Ref<NotifierBase> notifier,
                           std::function<void(const Ref<Asset>&)> succeed) {
    const Request::Caller caller = {type, std::move(notifier), std::move(succeed)};
    if (_assets.contains(resourceId)) return HandOut(resourceId, caller);
    const auto file = Resolve(resourceId);
    if (!file || !_flows) return caller.Notifier->Fail();
    auto& request = _requests[resourceId];
    const bool isNew = !request;
    if (isNew) request = Make<Request>(Request{*file});
    // Added before the coroutine starts, because Run asks for the asset by the first caller's
    // type.
    request->Callers.push_back(caller);
    if (isNew) _flows->Run(Run(request));
}

Coroutines::Coroutine ResourceManager::Run(Ref<Request> request) {
    const auto& file = request->File;
    auto levels = _catalogue.DependencyLevels(file.FileId);
    // The bundle itself forms the last level, so fetches.back() is its own fetch further down.
    levels.push_back({file.FileId});
    const float size = SizeOf(file.FileId);

    std::vector<Ref<Fetch>> fetches; // they hold the bundles until the last one does
    // Each bundle counts by its size. With a dependency of 100 bytes that is done and an own
    // bundle of 300 that is half downloaded, it gives (100 + 0.5 * 0.6 * 300) / 400 = 0.475. Once
    // both are downloaded it is 0.7, and unpacking brings the rest.
    const auto progress = [&](float unpacked) {
        float done = 0;
        for (const auto& fetch : fetches) {
            const bool isOwn = fetch->File.FileId == file.FileId;
            const float part = fetch->Progress() * (isOwn ? DownloadShare : 1) + (isOwn ? unpacked : 0);
            done += part * static_cast<float>(fetch->File.Size);
        }
        return size > 0 ? done / size : 0;
    };
    // A level starts only when the one before it has ended, since Keep looks up each dependency in
    // _bundles and finds it there only then.
    for (const auto& level : levels) {
        const auto first = static_cast<ptrdiff_t>(fetches.size());
        for (const auto id : level) fetches.push_back(FetchBundle(id));
        const std::vector current(fetches.begin() + first, fetches.end());
        while (!std::ranges::all_of(current, &Fetch::IsDone, &Ref<Fetch>::operator*)) {
            request->Tell(progress(0));
            co_yield 0;
        }
        if (std::ranges::any_of(current, [](const auto& fetch) { return !fetch->Result; })) {
            Fail(*request, "Unable to download resource");
            co_return;
        }
    }
    Stepped.Invoke({.FileId = file.FileId, .ResourceId = file.ResourceId});
    const auto found =
        fetches.back()->Result->Bundle->FindAsync(file.AssetName, request->Callers.front().Type);
    while (!found.IsDone()) {
        request->Tell(progress((1 - DownloadShare) * found.Progress()));
        co_yield 0;
    }
    if (!found.Error().empty()) _log->Error(found.Error());
    const bool isFound = found.Error().empty() && found.Result();
    Stepped.Invoke({.FileId = file.FileId, .ResourceId = file.ResourceId, .IsSuccess = isFound});
    if (!isFound)
        Fail(*request, "Unable to load asset");
    else
        Finish(*request, found.Result());
}

float ResourceManager::SizeOf(int64_t fileId) const {
    auto size = static_cast<float>(_catalogue.FindBundle(fileId)->Size);
    for (const auto& level : _catalogue.DependencyLevels(fileId))
        for (const auto id : level) size += static_cast<float>(_catalogue.FindBundle(id)->Size);
    return size;
}

void ResourceManager::Finish(const Request& request, const Ref<Asset>& asset) {
    // Callers may load, unload and reset.
    const auto id = request.File.ResourceId;
    const auto callers = request.Callers;
    // The asset is in _assets and the request gone before callers hear of it, so one that loads it
    // again is served from memory instead of joining a finished request.
    _assets[id] = {asset, request.File};
    _requests.erase(id);
    // Gives the bundle an age even if all callers were disposed and none takes a reference;
    // without it CleanUp would see an age of 0 and, unless forced, keep the bundle.
    NoteUnused(request.File.FileId);
    for (const auto& caller : callers) HandOut(id, caller);
}

void ResourceManager::Fail(const Request& request, std::string_view why) {
    _log->Error("{0}: {1}", why, request.File.ResourceId);
    const auto callers = request.Callers;
    _requests.erase(std::string(request.File.ResourceId));
    for (const auto& caller : callers) caller.Notifier->Fail();
}

void ResourceManager::HandOut(const std::string& resourceId, const Request::Caller& caller) {
    const auto found = _assets.find(resourceId);
    // A disposed caller takes no reference, as nobody would give it back. The asset may be gone
    // because an earlier caller disposed the manager.
    if (found == _assets.end() || caller.Notifier->IsDisposed()) return;
    auto& loaded = found->second;
    const auto asset = AsType(loaded, caller.Type);
    if (!asset) {
        _log->Error("Resource with id \"{0}\" was requested as \"{1}\" but actual is \"{2}\"!", resourceId,
                    caller.Type.Name(), loaded.Asset->Class().Name());
        return caller.Notifier->Fail();
    }
    // The first reference holds the bundle, which keeps CleanUp away from it. It is counted before
    // Succeed, whose callback may already call Unload.
    if (loaded.References++ == 0) loaded.Holds = _bundles.at(loaded.File.FileId);
    caller.Succeed(asset);
}

Ref<Asset> ResourceManager::AsType(const LoadedAsset& asset, const ClassInfo& type) const {
    if (asset.Asset->Class().IsA(type)) return asset.Asset;
    // Assets of several classes may have one name.
    return _bundles.at(asset.File.FileId)->Bundle->Find(asset.File.AssetName, type);
}

// Adds no reference: it wants no Unload and doesn't keep the bundle from CleanUp.
Ref<Asset> ResourceManager::Pick(const std::string& resourceId, const ClassInfo& type) {
    const auto found = _assets.find(resourceId);
    if (found == _assets.end())
        Core::Fail(ErrorKind::KeyNotFound, "Resource with id \"{0}\" was not cached!", resourceId);
    const auto asset = AsType(found->second, type);
    if (!asset)
        Core::Fail(ErrorKind::InvalidCast,
                   "Resource with id \"{0}\" was requested as \"{1}\" but actual is \"{2}\"!", resourceId,
                   type.Name(), found->second.Asset->Class().Name());
    return asset;
}

// ---- Groups

/// What is loaded of a group belongs to it until all is there.
class ResourceManager::Preload {
public:
    using Result = Notifier<std::vector<std::string>>;
    Preload(ResourceManager& manager, Ref<Result> notifier, const std::vector<float>& sizes)
        : _manager(manager)
        , _notifier(std::move(notifier)) {
        // At least 1, so that the sum in Progress is never 0, even if sizes are.
        for (const float size : sizes) _parts.push_back({.Size = std::max(size, 1.0f)});
    }

    void Progress(size_t part, float progress) {
        _parts[part].Progress = progress;
        float done = 0, all = 0;
        for (const auto& one : _parts) {
            done += one.Progress * one.Size;
            all += one.Size;
        }
        _notifier->ProgressChanged(done / all);
    }
    void Loaded(const std::string& id) {
        // The group has ended already, so a late part is given back at once.
        if (_isOver) return _manager.Unload(id);
        _loaded.push_back(id);
        if (_loaded.size() < _parts.size()) return;
        // From here the assets belong to the one who asked; a later Abandon must not unload them.
        _isOver = true;
        _notifier->Success(std::exchange(_loaded, {}));
    }
    void Abandon() {
        if (std::exchange(_isOver, true)) return;
        for (const auto& id : std::exchange(_loaded, {})) _manager.Unload(id);
        _notifier->Fail();
    }

private:
    struct Part {
        float Size; // in bytes
        float Progress = 0;
    };

    ResourceManager& _manager;
    Ref<Result> _notifier;
    std::vector<Part> _parts;
    std::vector<std::string> _loaded;
    bool _isOver = false;
};

Ref<Notifier<std::vector<std::string>>>
ResourceManager::PreloadAsync(const std::vector<std::string>& resourceIds, const Group& group) {
    const auto result = Make<Notifier<std::vector<std::string>>>();
    group->Add(result);
    if (resourceIds.empty()) result->Success({});
    std::vector<float> sizes;
    for (const auto& id : resourceIds) {
        const auto file = Resolve(id);
        if (!file) {
            result->Fail();
            return result;
        }
        sizes.push_back(SizeOf(file->FileId));
    }
    const auto preload = Make<Preload>(*this, result, sizes);
    group->Add([preload] { preload->Abandon(); });
    // Groups are held weakly, so that Stop can reach those whose parts will never arrive, without
    // keeping finished ones alive.
    std::erase_if(_preloads, [](const auto& before) { return before.expired(); });
    _preloads.push_back(preload.Shared());
    for (size_t i = 0; i < resourceIds.size() && !result->IsDone(); ++i) {
        const auto& id = resourceIds[i];
        // It isn't added to the group, so it still arrives after the group's end, and Loaded can
        // unload it.
        const auto part = Make<Notifier<Ref<Asset>>>();
        part->OnProgressChange([preload, i](float progress) { preload->Progress(i, progress); })
            .OnSuccess([preload, i, id](const auto&) {
                preload->Progress(i, 1);
                preload->Loaded(id);
            })
            .OnFail([preload] { preload->Abandon(); });
        Load(id, ClassOf<Asset>(), part, [part](const Ref<Asset>& asset) { part->Success(asset); });
    }
    return result;
}

// ---- Bundles

Ref<ResourceManager::Fetch> ResourceManager::FetchBundle(int64_t fileId) {
    if (const auto loaded = _bundles.find(fileId); loaded != _bundles.end())
        return Make<Fetch>(Fetch{.File = loaded->second->File, .IsDone = true, .Result = loaded->second});
    auto& fetch = _fetches[fileId];
    if (!fetch) {
        fetch = Make<Fetch>(Fetch{.File = *_catalogue.FindBundle(fileId)});
        _waiting.push_back(fetch);
    }
    // Copied before downloads start, since Download erases the entry of _fetches that fetch refers
    // to.
    const auto result = fetch;
    StartDownloads();
    return result;
}

void ResourceManager::StartDownloads() {
    // Oldest first. With a limit of 2 and three waiting, two start, and the third follows when a
    // Download ends and calls this again. The limit must be at least 1, or nothing starts.
    while (_downloads < _config->MaxParallelBundleTasks && !_waiting.empty()) {
        ++_downloads;
        const auto fetch = _waiting.front();
        _waiting.erase(_waiting.begin());
        _flows->Run(Download(fetch));
    }
}

Coroutines::Coroutine ResourceManager::Download(Ref<Fetch> fetch) {
    Stepped.Invoke({.FileId = fetch->File.FileId});
    if (_config->FakeDownloadDelay > 0) co_yield _config->FakeDownloadDelay;
    // RetryCount 3 makes 5 attempts: the first may be answered from an embedded pack, the others
    // go to the bundle cache.
    const int attempts = _config->RetryCount + 2;
    for (int attempt = 0; attempt < attempts && !fetch->Result; ++attempt) {
        fetch->Attempt = Ask(fetch->File, attempt == 0);
        while (!fetch->Attempt.IsDone()) co_yield 0;
        const auto& error = fetch->Attempt.Error();
        if (error.empty() && fetch->Attempt.Result())
            fetch->Result = Keep(fetch->File, fetch->Attempt.Result());
        else if (error.starts_with("HTTP ")) // the service has answered, and will not change its mind
            break;
    }
    fetch->IsDone = true;
    Stepped.Invoke({.FileId = fetch->File.FileId, .IsSuccess = static_cast<bool>(fetch->Result)});
    _fetches.erase(fetch->File.FileId);
    --_downloads;
    StartDownloads();
}

Kit::AsyncOp<Ref<Kit::Bundle>> ResourceManager::Ask(const PhysicalFile& file, bool isFirst) const {
    if (isFirst)
        if (const auto embedded = _embeddedResources->CreateBundleRequest(file)) return *embedded;
    // The current time serves as key, so an entry stored under an earlier key doesn't match.
    if (_config->IgnoreCache)
        return _bundleCache->Fetch(
            AddressOf(file),
            Hash128::Of(std::to_string(std::chrono::system_clock::now().time_since_epoch().count())));
    const auto key = Hash128::Parse(file.Hash);
    return _bundleCache->Fetch(AddressOf(file), key.value_or(Hash128::Of(file.Hash)));
}

// With Url "ui/menu", platform "android" and locale "default", the delivery network mode gives
// "resources/ui/menu" and puts platform and locale into the query; otherwise it is
// "resources/android/ui/menu.default". BaseUrl is joined as it is and must end with a slash.
std::string ResourceManager::AddressOf(const PhysicalFile& file) const {
    const auto version = std::to_string(_source.ResourcesVersion);
    const auto base = _source.BaseUrl + "resources/";
    if (_source.Mode == ResourceSystemMode::ContentDeliveryNetwork)
        return MakeQueryUrl(
            base + file.Url,
            {{"cd", _source.ContentDir}, {"rv", version}, {"p", file.Platform}, {"l", file.Locale}});
    auto address = base + file.Platform + '/' + file.AssetName();
    if (_config->LeaveRemoteUrlAsIs) return address;
    return MakeQueryUrl(std::move(address), {{"cd", _source.ContentDir}, {"rv", version}});
}

Ref<ResourceManager::LoadedBundle> ResourceManager::Keep(const PhysicalFile& file, Ref<Kit::Bundle> bundle) {
    const auto loaded = Make<LoadedBundle>(LoadedBundle{file, std::move(bundle)});
    // Holding what it needs keeps those bundles loaded as long as this one.
    for (const auto id : file.Dependencies) loaded->Needs.push_back(_bundles.at(id));
    return _bundles[file.FileId] = loaded;
}

// ---- The end of things

void ResourceManager::Unload(const std::string& resourceId) {
    const auto found = _assets.find(resourceId);
    // An Unload too many is ignored. At 0 the asset stays in _assets, ready for another load until
    // its bundle goes.
    if (found == _assets.end() || found->second.References == 0) return;
    if (--found->second.References > 0) return;
    found->second.Holds.Reset();
    NoteUnused(found->second.File.FileId);
}

void ResourceManager::NoteUnused(int64_t fileId) {
    if (const auto bundle = _bundles.find(fileId); bundle != _bundles.end())
        bundle->second->UnusedSince = _clock;
}

Coroutines::Coroutine ResourceManager::Work() {
    for (;;) {
        _clock += _coroutineManager->LastDeltaTime();
        if (_config->ForceCleanup || _clock - _lastCleanUp > _config->CleanUpDelay) CleanUp();
        co_yield 0;
    }
}

void ResourceManager::CleanUp() {
    _lastCleanUp = _clock;
    // A life time of 30 lets a bundle go after more than 60 on the clock. When forced, -1 lets
    // even an age of 0 through.
    const double lifeTime = _config->ForceCleanup ? -1 : 2.0 * _config->UnusedBundleLifeTime;
    std::vector<int64_t> unused;
    for (const auto& [id, bundle] : _bundles) {
        // _bundles itself holds one reference; more come from handed-out assets, from bundles that
        // need it and from fetches.
        const bool isNeeded = bundle.Shared().use_count() > 1;
        if (!isNeeded && _clock - bundle->UnusedSince.value_or(_clock) > lifeTime) unused.push_back(id);
    }
    for (const auto id : unused) UnloadBundle(id);
}

void ResourceManager::UnloadBundle(int64_t fileId) {
    const auto bundle = _bundles.at(fileId);
    _log->Trace("Unloading bundle: {0}", bundle->File.Url);
    _bundles.erase(fileId);
    std::erase_if(_assets, [&](const auto& asset) { return asset.second.File.FileId == fileId; });
    bundle->Bundle->Unload();
    // Their time starts only now, so a chain of bundles is unloaded one level after another.
    for (const auto& needed : std::exchange(bundle->Needs, {})) NoteUnused(needed->File.FileId);
}

std::vector<Ref<ResourceManager::Preload>> ResourceManager::Stop() {
    // Coroutines end first, so that none works on the state cleared below.
    _flows.reset();
    for (const auto& [id, fetch] : std::exchange(_fetches, {})) fetch->Attempt.Cancel();
    _waiting.clear();
    _downloads = 0;
    // Callers of single loads aren't told; only groups are returned, because they may have loaded
    // assets to give back.
    _requests.clear();
    std::vector<Ref<Preload>> groups;
    for (const auto& preload : std::exchange(_preloads, {}))
        if (auto running = preload.lock()) groups.emplace_back(std::move(running));
    return groups;
}

ResourceManager::~ResourceManager() {
    // A group may keep its Preload longer than the manager lives; once abandoned, it no longer
    // calls the manager.
    for (const auto& group : Stop()) group->Abandon();
}

void ResourceManager::Reset() {
    const auto groups = Stop();
    _flows.emplace(_coroutineManager);
    _flows->Run(Work());
    for (const auto& group : groups) group->Abandon(); // whoever hears of it may load something at once
}

void ResourceManager::Dispose() {
    // Groups give back their assets first, while these are still counted. With _flows empty, loads
    // then fail until the next Initialize or Reset.
    for (const auto& group : Stop()) group->Abandon();
    _assets.clear();
    for (const auto& [id, bundle] : std::exchange(_bundles, {})) bundle->Bundle->Unload();
}

} // namespace Core::Client::Engine::ResourceSystem
