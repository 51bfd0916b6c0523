#pragma once

#include "Kit/Audio/SoundBank.h"
#include "Kit/Audio/SoundInstance.h"

#include <map>

namespace Kit {

/// Plays the events of sound banks. The device's thread mixes what the main thread has started.
class Audio {
public:
    /// Without an output everything is silent, and no instance valid.
    explicit Audio(Core::Ref<AudioOutput> output);
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;
    ~Audio();

    /// Each loading wants one unloading. What plays then goes on.
    void LoadBank(const std::string& name, std::span<const std::byte> archive);
    void UnloadBank(const std::string& name);
    bool HasBank(const std::string& name) const { return _banks.contains(name); }

    /// By path or id; empty when no bank has it.
    Core::Ref<const SoundEvent> FindEvent(std::string_view pathOrId) const;
    Core::Ref<SoundInstance> Create(const Core::Ref<const SoundEvent>& event);

    /// Once a frame: listeners and what sounds are attached to have moved.
    void Update();

    /// Stops at once what plays on "bus:/music", or everything on "bus:/".
    void StopBus(std::string_view path);
    void Mute(bool isMuted);
    /// Everything stands still.
    void Pause(bool isPaused);
    /// The device rests as well.
    void Suspend(bool isSuspended);
    /// False when there is no device.
    bool IsValid() const { return _isValid; }
    /// The paths of all that has begun and not ended.
    std::vector<std::string> Sounding() const;

private:
    struct LoadedBank {
        SoundBank Bank;
        int Holders = 1;
    };

    struct Bus {
        std::string Name;
        float Level = 1; // as the running snapshots want it
    };
    struct Playing {
        Core::Ref<SoundInstance> Instance;
        size_t Bus = 0;
        std::vector<std::pair<size_t, float>> Levels; // of a snapshot: buses and their factors
    };

    void Mix(std::span<AudioFrame> frames);
    void SetLevels();
    size_t IndexOfBus(std::string_view name);
    void DropEnded();

    const Core::Ref<AudioOutput> _output;
    std::map<std::string, LoadedBank> _banks;
    bool _isValid = false;

    const std::shared_ptr<std::mutex> _lock; // guards all below, and the instances
    std::vector<Playing> _playing;
    std::vector<Bus> _buses;
    std::vector<Vector2> _listeners;
    bool _isMuted = false;
    bool _isPaused = false;
    float _volume = 1; // on its way between 0 and 1 when muting or pausing
};

} // namespace Kit
