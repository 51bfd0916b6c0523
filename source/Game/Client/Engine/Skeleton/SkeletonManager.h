/*
 * Declares the manager that loads skeleton data in the background, shares it among those who ask
 * for the same resource and scale, and locks resources against unloading. Requests wait in _tasks
 * until the coroutine in _flows starts them, and finished packs are found again through _packs.
 * Reset() drops the waiting requests but leaves packs and locks alone, while Dispose() lets go of
 * these as well.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"

namespace Game::Client::Engine::Skeleton {

class SkeletonManager final : public ISkeletonManager {
public:
    SkeletonManager(Core::Dep<ResourcesSystem::IResourcesLocator> resources,
                    Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> resourceManager,
                    Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager,
                    Core::Dep<Core::ILogger> log, Core::Maybe<SkeletonMaterialsConfig> materials = {});
    ~SkeletonManager() override { Dispose(); }

    void LockResources(const std::vector<std::string>& resourceIds) override;
    void UnlockResources(const std::vector<std::string>& resourceIds) override;

    int DisposeOrder() const override { return 0; }
    /// Whoever waits for a skeleton is told that it failed.
    void Reset() override;
    /// What is built goes on, but no longer holds its resources.
    void Dispose() override;

protected:
    void Load(const SkeletonDescriptor& descriptor,
              Core::Ref<Core::Client::Engine::ResourceSystem::NotifierBase> notifier, Taker take) override;
    // Needs the resource to be loaded already, and returns null if its files can't be read.
    Core::Ref<const SkeletonPack> LoadNow(const SkeletonDescriptor& descriptor) override;

private:
    using Key = std::pair<std::string, float>; // resource and scale
    // One load and those who wait for it. It stays in _tasks from the first request until End() or
    // Reset(), or until nobody wants it before it has started.
    struct Task {
        Key Id;
        std::vector<std::pair<Core::Ref<Core::Client::Engine::ResourceSystem::NotifierBase>, Taker>> Callers;
        // Being set is also what marks the task as running, and so what counts towards the limit.
        Core::Ref<Core::IDisposable> Request = {}; // while it runs

        bool IsWanted() const;
    };

    Core::Ref<const SkeletonPack> Find(const Key& key) const;
    Core::Coroutines::Coroutine Work();
    void Start(const Core::Ref<Task>& task);
    void End(const Core::Ref<Task>& task, const Core::Ref<const SkeletonPack>& pack);
    /// Of a loaded resource, of which it takes over one share.
    Core::Ref<const SkeletonPack> Pack(const Key& key, const std::string& resource);

    Core::Dep<ResourcesSystem::IResourcesLocator> _resources;
    Core::Dep<Core::Client::Engine::ResourceSystem::IResourceManager> _resourceManager;
    Core::Dep<Core::ILogger> _log;
    Core::Coroutines::CoroutineOwner _flows;
    bool _isWorking = false;
    std::vector<Core::Ref<Task>> _tasks; // in the order of asking
    // Weak, so that knowing a pack doesn't keep its resource loaded.
    std::map<Key, std::weak_ptr<const SkeletonPack>> _packs;
    // How often an id is locked; an entry is there only while its count is above zero.
    std::map<std::string, int> _locks;
    // Holds the running loads, so that Reset() can drop them together.
    Core::Ref<Core::Rx::ICompositeDisposable> _requests = Core::Make<Core::Rx::CompositeDisposable>();
};

} // namespace Game::Client::Engine::Skeleton
