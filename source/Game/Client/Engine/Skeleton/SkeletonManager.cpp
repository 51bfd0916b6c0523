/*
 * Turns the loaded files of skeletons into shared packs of data, and builds bodies from them.
 * Load() answers from a living pack or queues a task; Work() starts the tasks over several frames,
 * Start() asks for the resource, and End() hands the pack made by Pack() to those who wait.
 * LoadNow() takes the short way for a resource that is loaded already. The results of Build() hold
 * their pack while _packs only observes it, so a pack ends with its last holder and then gives its
 * resource back.
 */
#include "Game/Client/Engine/Skeleton/SkeletonManager.h"

#include "Core/Logging/LogManager.h"
#include "Game/Client/Engine/Skeleton/SkeletonGraphicFitter.h"
#include "Game/Client/Engine/Skeleton/SkeletonModelInformer.h"

namespace Game::Client::Engine::Skeleton {

using Core::Ref;
using Core::Client::Engine::ResourceSystem::NotifierBase;
using Kit::SkeletonData;

MEMBERS(SkeletonMaterialsConfig);

namespace {

constexpr int MaxParallelTasks = 3;

} // namespace

// The data of one resource at one scale. It owns one share of the loaded resource and returns it
// in its destructor, unless it was abandoned before.
class ISkeletonManager::SkeletonPack {
public:
    SkeletonPack(const SkeletonModelInformer& files, float scale, std::function<void()> release)
        : _release(std::move(release)) {
        const auto atlas = ReadAtlas(files.AtlasFront, files.TextureFront);
        const auto atlasBack = ReadAtlas(files.AtlasBack, files.TextureBack);
        Front = Read(files.JsonFront, atlas, scale);
        // Without a back atlas of its own the back view takes its regions from the front one. A
        // view whose files are missing stays null, which is an error only once a body is wanted of
        // it.
        Back = Read(files.JsonBack, atlasBack ? atlasBack : atlas, scale);
    }
    ~SkeletonPack() {
        if (_release) _release();
    }
    /// Its resource is gone already.
    void Abandon() const { _release = nullptr; }

    Ref<const SkeletonData> Front, Back;

private:
    static Ref<const Kit::SkeletonAtlas> ReadAtlas(const Ref<const Kit::TextAsset>& regions,
                                                   const Ref<const Kit::Picture>& picture) {
        if (!regions || !picture) return nullptr;
        return Core::Make<const Kit::SkeletonAtlas>(regions->Text(), picture, "Skeleton/Tint");
    }
    static Ref<const SkeletonData> Read(const Ref<const Kit::TextAsset>& text,
                                        const Ref<const Kit::SkeletonAtlas>& atlas, float scale) {
        return text && atlas ? Core::Make<const SkeletonData>(text->Text(), atlas, scale) : nullptr;
    }

    // Mutable because packs are handed around as const, and Abandon() must still be able to clear
    // it.
    mutable std::function<void()> _release;
};

// ---- Building

namespace {

// Does nothing for bodies on the map, but lets Build() be compiled for both kinds.
void SetMaterials(const Kit::SkeletonRenderer&, const SkeletonMaterialsConfig&) {}
void SetMaterials(Kit::SkeletonGraphic& body, const SkeletonMaterialsConfig& materials) {
    body.Material = materials.GraphicDefault;
    body.AddMaterial = materials.GraphicAdditive;
    body.MultiplyMaterial = materials.GraphicMultiply;
    body.ScreenMaterial = materials.GraphicScreen;
}

template <class TBody> Kit::Handle<TBody> MakeBody(const Ref<const SkeletonData>& data, const char* view) {
    // The exception ends in Build(), which logs it and returns null.
    if (!data) Core::Fail(Core::ErrorKind::InvalidData, "the skeleton has no {0} view", view);
    const auto body = Kit::SceneObject::Create("Skeleton")->template Add<TBody>();
    body->SetData(data);
    return body;
}

bool Has(SkeletonType views, SkeletonType view) {
    // The views are bits: FrontAndBack (3) & Back (2) is 2, so it has the back; Front (1) & Back
    // (2) is 0, so it hasn't.
    return (static_cast<int>(views) & static_cast<int>(view)) != 0;
}

} // namespace

template <class TBody>
Ref<SkeletonBuilderResult<TBody>> ISkeletonManager::Build(const SkeletonDescriptor& descriptor,
                                                          const Ref<const SkeletonPack>& pack) {
    if (!pack) return nullptr;
    try {
        // Made before the bodies, so that it destroys the front one if making the back one throws.
        // It also keeps the pack alive for as long as the bodies need its data.
        const auto result = Core::Make<SkeletonBuilderResult<TBody>>(pack.Shared());
        if (Has(descriptor.Views, SkeletonType::Front)) result->Front = MakeBody<TBody>(pack->Front, "front");
        if (Has(descriptor.Views, SkeletonType::Back)) result->Back = MakeBody<TBody>(pack->Back, "back");
        if (Materials)
            for (const auto& body : {result->Front, result->Back})
                if (body) SetMaterials(*body, *Materials);
        if (descriptor.FitInRect && result->Front)
            result->Front->Object()->template Add<SkeletonGraphicFitter>();
        return result;
    } catch (const std::exception& error) {
        Core::LogManager::GetLogger<SkeletonManager>()->Error(
            fmt::format("Unable to create skeleton {}", descriptor.ResourceId), error);
        return nullptr;
    }
}

// The template's body is in this source file, so the two kinds of body that others use are
// instantiated here.
template Ref<SkeletonBuilderResult<Kit::SkeletonRenderer>>
ISkeletonManager::Build(const SkeletonDescriptor&, const Ref<const SkeletonPack>&);
template Ref<SkeletonBuilderResult<Kit::SkeletonGraphic>>
ISkeletonManager::Build(const SkeletonDescriptor&, const Ref<const SkeletonPack>&);

// ---- Data

SkeletonManager::SkeletonManager(
    Core::Dep<ResourcesSystem::IResourcesLocator> resources,
    Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> resourceManager,
    Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager, Core::Dep<Core::ILogger> log,
    Core::Maybe<SkeletonMaterialsConfig> materials)
    : _resources(std::move(resources))
    , _resourceManager(std::move(resourceManager))
    , _log(std::move(log))
    , _flows(coroutineManager) {
    Materials = Core::Ref<SkeletonMaterialsConfig>(materials);
}

bool SkeletonManager::Task::IsWanted() const {
    // One caller who still waits is enough. Without callers all_of is true, and the task isn't
    // wanted.
    return !std::ranges::all_of(Callers, [](const auto& caller) { return caller.first->IsDisposed(); });
}

Ref<const ISkeletonManager::SkeletonPack> SkeletonManager::Find(const Key& key) const {
    const auto known = _packs.find(key);
    // An entry whose pack has ended counts as unknown; Pack() overwrites it when the resource is
    // loaded again.
    return Ref<const SkeletonPack>(known != _packs.end() ? known->second.lock() : nullptr);
}

void SkeletonManager::Load(const SkeletonDescriptor& descriptor, Ref<NotifierBase> notifier, Taker take) {
    const Key key(descriptor.ResourceId, descriptor.Scale);
    // A known pack is handed over before Load() returns, so callers must be ready for that.
    if (const auto pack = Find(key)) return take(pack);
    const auto known = std::ranges::find(_tasks, key, [](const auto& task) { return task->Id; });
    // Requests for the same resource and scale join one task, even when it is running already.
    // Another scale needs other data and gets its own task.
    const auto task = known != _tasks.end() ? *known : _tasks.emplace_back(Core::Make<Task>(Task{key}));
    task->Callers.emplace_back(std::move(notifier), std::move(take));
    // Only one Work() runs at a time. The task is queued first, because Work() ends when it finds
    // the list empty.
    if (!std::exchange(_isWorking, true)) _flows.Run(Work());
}

/// One begins in each frame, so that many skeletons at once hold up none.
Core::Coroutines::Coroutine SkeletonManager::Work() {
    const auto isRunning = [](const Ref<Task>& task) { return static_cast<bool>(task->Request); };
    while (!_tasks.empty()) {
        // A task that nobody waits for any longer is dropped before it starts. Once running it is
        // left to finish, and End() clears it away.
        std::erase_if(_tasks, [&](const auto& task) { return !isRunning(task) && !task->IsWanted(); });
        const auto next = std::ranges::find(_tasks, false, isRunning);
        // With five tasks waiting and none done meanwhile, three frames start one each; then 3 < 3
        // fails, and the fourth waits until one ends. Start() gets a reference of its own, since
        // End() may take the task off the list during the call.
        if (next != _tasks.end() && std::ranges::count(_tasks, true, isRunning) < MaxParallelTasks)
            Start(Ref(*next));
        co_yield 0;
    }
    _isWorking = false;
}

void SkeletonManager::Start(const Ref<Task>& task) {
    const auto resource =
        _resources->ConvertResourceId(task->Id.first); // by then a next room may call it otherwise
    const auto request = _resourceManager->LoadAsync<SkeletonModelInformer>(resource, _requests);
    // Set before the listeners are added: should one of them run at once, End() must find the
    // request and clear it, or the finished task would pass for a running one.
    task->Request = request;
    request->OnProgressChange([task](float progress) {
        // Goes over a copy, since a caller may ask for the same skeleton from here and so lengthen
        // the list.
        for (const auto& [notifier, take] : std::vector(task->Callers)) notifier->ProgressChanged(progress);
    });
    request->OnSuccess([this, task, resource](const auto&) { End(task, Pack(task->Id, resource)); });
    request->OnFail([this, task] { End(task, nullptr); });
}

void SkeletonManager::End(const Ref<Task>& task, const Ref<const SkeletonPack>& pack) {
    // Taken off the list before anybody is told, so that a caller who asks again from its callback
    // doesn't join a task that is over.
    std::erase(_tasks, task);
    _requests->Remove(std::exchange(task->Request, nullptr));
    for (const auto& [notifier, take] : std::vector(task->Callers)) {
        if (notifier->IsDisposed()) continue;
        // A null pack stands for a failed load or unreadable files. If no caller keeps a good one,
        // it ends after this and unloads its resource.
        if (pack)
            take(pack);
        else
            notifier->Fail();
    }
}

Ref<const ISkeletonManager::SkeletonPack> SkeletonManager::Pack(const Key& key, const std::string& resource) {
    // Keeps the converted name, because the same id may be converted to another one by the time of
    // unloading.
    const auto release = [manager = _resourceManager, resource] { manager->Unload(resource); };
    try {
        const auto files = _resourceManager->PickFromCache<SkeletonModelInformer>(resource);
        const auto pack = Core::Make<const SkeletonPack>(*files, key.second, release);
        _packs[key] = pack.Shared();
        return pack;
    } catch (const std::exception& error) {
        _log->Error(fmt::format("Unable to pack skeleton {}", key.first), error);
        // A pack whose constructor throws never runs its destructor, so the share is given back
        // here.
        release();
        return nullptr;
    }
}

Ref<const ISkeletonManager::SkeletonPack> SkeletonManager::LoadNow(const SkeletonDescriptor& descriptor) {
    const Key key(descriptor.ResourceId, descriptor.Scale);
    if (const auto pack = Find(key)) return pack;
    const auto resource = _resources->ConvertResourceId(descriptor.ResourceId);
    _resourceManager->PickFromCache<SkeletonModelInformer>(resource); // it is an error when it isn't loaded
    // Asked for only to gain the share that the pack will return; the files come from the cache,
    // so the outcome isn't awaited.
    _resourceManager->LoadAsync<SkeletonModelInformer>(resource, Core::Make<Core::Rx::CompositeDisposable>());
    return Pack(key, resource);
}

// ---- Locks

void SkeletonManager::LockResources(const std::vector<std::string>& resourceIds) {
    for (const auto& id : resourceIds) {
        // Only the first lock takes a share of the resource, further ones just count. An id that
        // isn't cached ends the loop, and those before it stay locked.
        if (_locks.contains(id)) {
            ++_locks[id];
        } else if (_resourceManager->IsCached(id)) {
            _locks[id] = 1;
            _resourceManager->LoadAsync<Kit::Asset>(id, Core::Make<Core::Rx::CompositeDisposable>());
        } else {
            return _log->Error("Unable to lock skeleton resource: \"{0}\" because it's not cached!", id);
        }
    }
}

void SkeletonManager::UnlockResources(const std::vector<std::string>& resourceIds) {
    for (const auto& id : resourceIds) {
        const auto lock = _locks.find(id);
        // Locked twice, an id counts 2: the first unlock leaves 1 and keeps it, the second reaches
        // 0 and unloads it. Unknown ids are passed over.
        if (lock == _locks.end() || --lock->second > 0) continue;
        _locks.erase(lock);
        _resourceManager->Unload(id);
    }
}

// ---- The end of things

void SkeletonManager::Reset() {
    _flows.Kill();
    // The killed Work() can't clear this itself, and while it is set Load() would start no new
    // one.
    _isWorking = false;
    _requests->Clear();
    // The list is emptied first, so that what callers ask for on failing goes into a new one.
    for (const auto& task : std::exchange(_tasks, {}))
        for (const auto& [notifier, take] : std::vector(task->Callers)) notifier->Fail();
}

void SkeletonManager::Dispose() {
    Reset();
    // Packs still in use are told not to unload when they end later, perhaps after this manager.
    for (const auto& [key, known] : std::exchange(_packs, {}))
        if (const auto pack = known.lock()) pack->Abandon();
    _locks.clear();
}

} // namespace Game::Client::Engine::Skeleton
