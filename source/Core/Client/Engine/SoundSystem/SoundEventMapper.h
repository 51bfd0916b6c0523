/*
 * Declares the player that maps game events to sounds, with the handles it must give back. Loops,
 * snapshots and music are kept because later events change or end them; one-shots are not, so they
 * have no field here.
 */
#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Core/Client/Engine/SoundSystem/SoundEventMapperConfig.h"
#include "Core/Client/SoundSystem/ISoundEventMapper.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Kit/Audio/Audio.h"

namespace Core::Client::Engine::SoundSystem {

class SoundEventMapper final : public Client::SoundSystem::ISoundEventMapper {
public:
    static constexpr const char* ConfigResourceId = "core_system_sounds_eventmapperconfig";

    SoundEventMapper(Dep<Kit::Audio> audio, Dep<Coroutines::ICoroutineManager> coroutineManager,
                     Dep<ResourceSystem::IResourceManager> resources, Dep<ILocalPlayerPrefs> preferences,
                     Dep<ILogger> log);
    ~SoundEventMapper() override;

    // False until the config has loaded or Mute is called, whatever the preferences hold.
    bool IsSoundMute() const override { return _isMute; }
    void InitializeAsync(std::function<void()> callback) override;
    // The id "ui" stops the bus "bus:/ui". This bypasses the maps, so stopped loops keep their
    // entries until Maintain next runs.
    void StopAllSounds(const std::string& groupId) override { _audio->StopBus("bus:/" + groupId); }
    void StopBackgroundMusic(bool immediate) override;
    void Mute(bool muteSounds) override;
    void PauseAllSounds(bool value) override;
    void Dispose() override;
    /// Goes on when somebody has stopped all coroutines.
    void Resume();

private:
    using SoundCue = Engine::GameEventSystem::SoundCue;
    using Sound = Ref<Kit::SoundInstance>;

    void Subscribe(const AudioEventMapConfig& row);
    void Play(const AudioEventMapConfig& row, const SoundCue& cue);
    /// Empty when it can't be played; the log says why.
    Sound Create(const std::string& id, bool isOnMap, const SoundCue& cue);
    void Place(const Sound& sound, const SoundCue& cue, bool isAttached);
    void PlayLoop(const std::string& id, bool isOnMap, bool isAttached, const SoundCue& cue);
    void EnableSnapshot(const std::string& id, const SoundCue& cue);
    void PlayBackgroundMusic(const std::string& id);
    Coroutines::Coroutine ChangeMusic();
    Coroutines::Coroutine Maintain();

    Dep<Kit::Audio> _audio;
    Ref<Coroutines::ICoroutineManager> _coroutineManager;
    Dep<ResourceSystem::IResourceManager> _resources;
    Dep<ILocalPlayerPrefs> _preferences;
    Dep<ILogger> _log;

    Ref<Rx::ICompositeDisposable> _group; // none before the first initialisation and after the end
    // Optional, so that Dispose can end the coroutines by destroying their owner and Resume can
    // put a fresh one in its place.
    std::optional<Coroutines::CoroutineOwner> _flows;
    // Empty until the load succeeds; Resume and Dispose use that to tell whether it did.
    Ref<SoundEventMapperConfig> _config;
    // Each handle is owned by its entry and must be released when the entry is erased.
    std::map<uint64_t, Sound> _loops; // by their source
    // By the full id, postfix included, so two postfixes make two snapshots.
    std::map<std::string, Sound> _snapshots;
    // While _nextMusic is set, a ChangeMusic should be under way to start it.
    Sound _music, _nextMusic; // the next one waits until the other has faded out
    bool _isMute = false;
};

} // namespace Core::Client::Engine::SoundSystem
