#pragma once

#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Audio/Audio.h"

namespace Core::Client::Engine::SoundSystem {

/// Brings sound banks from the resources into the sound system. Each load that has succeeded wants one
/// unload.
class SoundLoader final : public IDisposable {
public:
    using Notifier = ResourceSystem::Notifier<std::vector<std::string>>;

    SoundLoader(Dep<Kit::Audio> audio, Dep<ResourceSystem::IResourceManager> resources, Dep<ILogger> log);

    /// All of them, or none.
    Ref<Notifier> LoadSounds(const std::vector<std::string>& resourceIds,
                             const Ref<Rx::ICompositeDisposable>& group);
    void UnloadSounds(const std::vector<std::string>& resourceIds);
    void Dispose() override;

private:
    bool LoadBanks(const std::vector<std::string>& resourceIds);

    Dep<Kit::Audio> _audio;
    Dep<ResourceSystem::IResourceManager> _resources;
    Dep<ILogger> _log;
    std::map<std::string, int> _loaded; // and how often
};

} // namespace Core::Client::Engine::SoundSystem
