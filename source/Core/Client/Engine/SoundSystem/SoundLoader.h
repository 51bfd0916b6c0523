#pragma once

#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Audio/Audio.h"

namespace Core::Client::Engine::SoundSystem {

/// Brings sound banks from the resources into the sound system. A resource is one bank, which has its id for
/// a name, or a TextGroupAsset of several, which are called as their assets. Each load that has succeeded
/// wants one unload.
class SoundLoader final : public IDisposable {
public:
    using Notifier = ResourceSystem::Notifier<std::vector<std::string>>;

    /// All of them, or none.
    Ref<Notifier> LoadSounds(const std::vector<std::string>& resourceIds,
                             const Ref<Rx::ICompositeDisposable>& group);
    void UnloadSounds(const std::vector<std::string>& resourceIds);
    void Dispose() override;

private:
    struct Loaded {
        int Count = 0;
        std::vector<std::string> Banks = {};
    };

    bool LoadAll(const std::vector<std::string>& resourceIds);
    void LoadBanks(const std::string& resourceId);

    Dep<Kit::Audio> _audio = Core::Service;
    Dep<ResourceSystem::IResourceManager> _resources = Core::Service;
    Dep<ILogger> _log = Core::Service;
    std::map<std::string, Loaded> _loaded; // resources
};

} // namespace Core::Client::Engine::SoundSystem
