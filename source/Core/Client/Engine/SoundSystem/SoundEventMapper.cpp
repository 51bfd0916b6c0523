/*
 * Plays sounds in answer to game events, following a config whose rows tie an event type to a
 * sound and a way of playing it. An event goes from the bus to Play, which branches into
 * one-shots, loops kept by source, snapshots kept by id, and one music slot with a successor that
 * may be waiting. Every new sound passes through Create, which reads _config, so nothing can play
 * before InitializeAsync has succeeded. Two coroutines work beside the events: one clears out
 * ended sounds, the other starts the next music. Dispose takes all of it down, after which it can
 * be initialised again.
 */
#include "Core/Client/Engine/SoundSystem/SoundEventMapper.h"

#include "Core/Base/Guard.h"
#include "Kit/Audio/SoundListener.h"

namespace Core::Client::Engine::SoundSystem {

MEMBERS(SoundEventMapperConfig);
FIELDS(AudioEventMapConfig, AudioEventId, GameEventType, AudioEventType, HasPathPostfix);

using Kit::SoundState;

namespace {

/// Whoever listens on the map is the second listener; the first hears what is no place.
constexpr uint32_t Everywhere = 1, OnMap = 2;
/// Holds the mute flag, in spite of its name.
constexpr const char* MuteKey = "IsSoundOn";

struct Kind {
    bool IsOnMap, IsAttached, IsLoop;
};
// The default serves OneShot2D, for which all three flags are false. BackgroundMusic and Snapshot
// would get the same answer, so Play must deal with them before it asks.
Kind KindOf(AudioEventType type) {
    switch (type) {
        using enum AudioEventType;
    case OneShot3D: return {true, false, false};
    case OneShot3DAttached: return {true, true, false};
    case Loop2D: return {false, false, true};
    case Loop3D: return {true, false, true};
    case Loop3DAttached: return {true, true, true};
    default: return {};
    }
}

// Everything but Stopped counts, also a sound that is starting, sustaining or fading out. The
// change of music relies on this to wait for the end of the fade.
bool Sounds(const Ref<Kit::SoundInstance>& sound) {
    return sound && sound->IsValid() && sound->State() != SoundState::Stopped;
}

// The handle is given up here, so the caller must drop its own copy. Loops and snapshots pass
// false when their end event comes; teardown passes true.
void End(const Ref<Kit::SoundInstance>& sound, bool atOnce) {
    if (!sound) return;
    sound->Stop(atOnce);
    sound->Release();
}

} // namespace

SoundEventMapper::SoundEventMapper(Dep<Kit::Audio> audio, Dep<Coroutines::ICoroutineManager> coroutineManager,
                                   Dep<ResourceSystem::IResourceManager> resources,
                                   Dep<ILocalPlayerPrefs> preferences, Dep<ILogger> log)
    : _audio(std::move(audio))
    , _coroutineManager(coroutineManager)
    , _resources(std::move(resources))
    , _preferences(std::move(preferences))
    , _log(std::move(log)) {}

SoundEventMapper::~SoundEventMapper() {
    Dispose();
}

// While _group is set another call does nothing, and its callback isn't called. A failed load
// leaves _group set too, so a new try needs Dispose first.
void SoundEventMapper::InitializeAsync(std::function<void()> callback) {
    if (_group) return;
    _group = Make<Rx::CompositeDisposable>();
    _flows.emplace(_coroutineManager);
    const auto load = _resources->LoadAsync<SoundEventMapperConfig>(ConfigResourceId, _group);
    load->OnSuccess([this, callback](const auto& config) {
        // This must come before the subscriptions and Maintain, since both lead to code that reads
        // _config.
        _config = config;
        for (const auto& row : config->Events) Guarded("Sound map", [&] { Subscribe(row); });
        _flows->Run(Maintain());
        // Writes the stored flag back unchanged; the point is to bring _audio and _isMute in line
        // with it.
        Mute(_preferences->GetBool(MuteKey));
        if (callback) callback();
    });
    load->OnFail([this, callback] {
        _log->Error("Unable to load config for {0}", ConfigResourceId);
        if (callback) callback();
    });
}

void SoundEventMapper::Subscribe(const AudioEventMapConfig& row) {
    using namespace Client::GameEventSystem;
    const auto& type = GameEventType::Find(row.GameEventType);
    // The row is captured by value, so the listener doesn't depend on the config's list staying as
    // it is.
    const auto listen = [this, row](const PublishedEvent& event) {
        const auto* cue = event.Cue();
        Play(row, cue ? *cue : SoundCue());
    };
    GameEventSystemExtensions::Bus()->Subscribe(type, listen).AddTo(_group);
}

void SoundEventMapper::Play(const AudioEventMapConfig& row, const SoundCue& cue) {
    auto id = row.AudioEventId.String();
    // With the flag, the id "step_" and the postfix "grass" give "step_grass"; without it the
    // postfix is ignored.
    if (row.HasPathPostfix) id += cue.Postfix;
    if (row.AudioEventType == AudioEventType::BackgroundMusic) return PlayBackgroundMusic(id);
    if (row.AudioEventType == AudioEventType::Snapshot) return EnableSnapshot(id, cue);
    const auto kind = KindOf(row.AudioEventType);
    if (kind.IsLoop) return PlayLoop(id, kind.IsOnMap, kind.IsAttached, cue);
    if (const auto sound = Create(id, kind.IsOnMap, cue)) {
        if (kind.IsOnMap) Place(sound, cue, kind.IsAttached);
        sound->Start();
        // A one-shot is kept nowhere. Its handle is given up as soon as it has started, and it
        // ends by itself.
        sound->Release();
    }
}

SoundEventMapper::Sound SoundEventMapper::Create(const std::string& id, bool isOnMap, const SoundCue& cue) {
    const auto event = _audio->FindEvent(id);
    if (!event) {
        if (!_config->IgnoreMissingSounds) _log->Error("Invalid event path: {0}", id);
        return nullptr;
    }
    // An event with a Map is 3d. One without it, used by a Loop3D row, is logged as "2d" used like
    // "3d" and isn't played.
    if (event->Map.has_value() != isOnMap) {
        _log->Error("Audio event \"{0}\" is {1}. But is used like {2}!", id, isOnMap ? "2d" : "3d",
                    isOnMap ? "3d" : "2d");
        return nullptr;
    }
    // The one listener left is the first, which doesn't hear the map. This return isn't logged,
    // and a loop skipped here isn't remembered, so it takes a later start event to bring it in.
    if (isOnMap && Kit::SoundListener::AllEnabled().size() == 1) return nullptr; // nobody is on the map
    const auto sound = _audio->Create(event);
    sound->SetListeners(isOnMap ? OnMap : Everywhere);
    // Set before the caller starts the sound, so that it begins with the right values.
    for (const auto& [name, value] : cue.Parameters) sound->SetParameter(name, value);
    return sound;
}

// A Transform wins over a Position. With neither, the error is logged and the caller still starts
// the sound. Attaching needs the Transform: a sound with only a Position is placed once and
// follows nothing.
void SoundEventMapper::Place(const Sound& sound, const SoundCue& cue, bool isAttached) {
    if (cue.Transform)
        sound->SetPosition(cue.Transform->Position().Flat());
    else if (cue.Position)
        sound->SetPosition(cue.Position->Flat());
    else
        _log->Error("Unable to apply 3d attributes from event: {0}", sound->Event().Path);
    if (!isAttached) return;
    if (cue.Transform)
        sound->Attach(cue.Transform);
    else
        _log->Error("Game event doesn't support \"Attach mode\": \"{0}\"", sound->Event().Path);
}

// The key is the source, not the sound, so a source has one loop at a time. If source 7 starts, a
// sound is created; a second start from 7, even with another id, only sets parameters on the
// running one; a stop from 7 ends it, and a further stop finds nothing. Source 0 is refused
// because it can't be told apart later.
void SoundEventMapper::PlayLoop(const std::string& id, bool isOnMap, bool isAttached, const SoundCue& cue) {
    if (cue.SourceId == 0) return _log->Error("Trying to use loop event without source id: {0}", id);
    const auto running = _loops.find(cue.SourceId);
    const bool isRunning = running != _loops.end();
    if (!cue.IsStart) {
        if (!isRunning) return;
        End(running->second, false);
        _loops.erase(running);
    } else if (isRunning) {
        for (const auto& [name, value] : cue.Parameters) running->second->SetParameter(name, value);
        // The key-off lets a sound go on from the point where it is held, so it is sent only while
        // the sound is held there.
        if (cue.IsKeyOff && running->second->State() == SoundState::Sustaining) running->second->KeyOff();
    } else if (const auto sound = Create(id, isOnMap, cue)) {
        if (isOnMap) Place(sound, cue, isAttached);
        sound->Start();
        _loops.emplace(cue.SourceId, sound);
    }
}

// Snapshots are not counted: after two starts with the same id, a single stop ends it.
void SoundEventMapper::EnableSnapshot(const std::string& id, const SoundCue& cue) {
    const auto running = _snapshots.find(id);
    if (cue.IsStart) {
        if (running != _snapshots.end()) return;
        if (const auto sound = Create(id, false, cue)) {
            sound->Start();
            _snapshots.emplace(id, sound);
        }
    } else if (running != _snapshots.end()) {
        End(running->second, false);
        _snapshots.erase(running);
    }
}

// Suppose A plays and B is asked for: B waits in _nextMusic while A fades. If C comes during the
// fade, B is released unheard and C takes its place; the ChangeMusic already running then starts
// C.
void SoundEventMapper::PlayBackgroundMusic(const std::string& id) {
    const bool isPlaying =
        _music && (_music->State() == SoundState::Playing || _music->State() == SoundState::Starting);
    if (isPlaying && _audio->FindEvent(id).Get() == &_music->Event()) return;
    const auto sound = Create(id, false, {});
    // The new music is created before the old one is touched, so an id that can't be played leaves
    // the current music alone.
    if (!sound) return;
    if (_nextMusic) { // the change under way leads to another one
        _nextMusic->Release();
        _nextMusic = sound;
    } else if (Sounds(_music)) {
        // Must be set before ChangeMusic runs, which gives up when it finds no successor.
        _nextMusic = sound;
        _music->Stop(false);
        _flows->Run(ChangeMusic());
    } else {
        // The old music is empty or already stopped; this gives back its handle before the new one
        // overwrites it.
        End(_music, true);
        _music = sound;
        _music->Start();
    }
}

Coroutines::Coroutine SoundEventMapper::ChangeMusic() {
    while (_nextMusic && Sounds(_music)) co_yield 0;
    // StopBackgroundMusic has taken the successor away during the fade, so nothing follows.
    if (!_nextMusic) co_return;
    if (_music) _music->Release();
    _music = std::exchange(_nextMusic, nullptr);
    _music->Start();
}

void SoundEventMapper::StopBackgroundMusic(bool immediate) {
    // Dropped first, or ChangeMusic would start it once the current music has stopped. _music
    // keeps its handle, which the next change or Dispose releases.
    if (_nextMusic) std::exchange(_nextMusic, nullptr)->Release();
    if (_music) _music->Stop(immediate);
}

// Loops and snapshots can end without an end event, and their handles would then stay in the maps.
// With the default delay of 60 an entry may outlive its sound by about a minute.
Coroutines::Coroutine SoundEventMapper::Maintain() {
    const auto dropEnded = [](auto& sounds) {
        std::erase_if(sounds, [](const auto& entry) {
            if (Sounds(entry.second)) return false;
            entry.second->Release();
            return true;
        });
    };
    for (;;) {
        dropEnded(_loops);
        dropEnded(_snapshots);
        co_yield _config->MaintenanceDelay;
    }
}

void SoundEventMapper::Mute(bool muteSounds) {
    _preferences->SetBool(MuteKey, muteSounds);
    _audio->Mute(muteSounds);
    _isMute = muteSounds;
}

void SoundEventMapper::PauseAllSounds(bool value) {
    if (!_audio->IsValid()) return;
    _audio->Pause(value);
    _audio->Suspend(value);
}

// Without a config there is nothing to restart, since the load's success handler starts Maintain
// itself. A change of music must be taken up again, or the old one would fade out and the next
// would never start.
void SoundEventMapper::Resume() {
    if (!_config) return;
    _flows.emplace(_coroutineManager);
    _flows->Run(Maintain());
    if (_nextMusic) _flows->Run(ChangeMusic());
}

// The order matters: first the coroutines end, then the subscriptions, so nothing can start or
// touch a sound while the handles are released. Each member is emptied as it goes, and a second
// call, such as the destructor's, returns at once.
void SoundEventMapper::Dispose() {
    if (!_group) return;
    _flows.reset();
    std::exchange(_group, nullptr)->Dispose();
    End(std::exchange(_music, nullptr), true);
    // It has never been started, so there is nothing to stop.
    if (_nextMusic) std::exchange(_nextMusic, nullptr)->Release();
    for (const auto& [source, sound] : std::exchange(_loops, {})) End(sound, true);
    for (const auto& [id, sound] : std::exchange(_snapshots, {})) End(sound, true);
    // Only a load that has succeeded is matched by an unload.
    if (std::exchange(_config, nullptr)) _resources->Unload(ConfigResourceId);
}

} // namespace Core::Client::Engine::SoundSystem
