#pragma once

#include "Core/Base/Enum.h"
#include "Core/Base/Reference.h"
#include "Kit/Audio/SoundEvent.h"
#include "Kit/Audio/Voice.h"
#include "Kit/Base/Handle.h"
#include "Kit/Base/Vector2.h"

#include <mutex>

namespace Kit {

class Transform;

ENUM(SoundState, int, Playing, Sustaining, Stopped, Starting, Stopping);

/// One use of an event. Calls on an instance that is no longer valid do nothing.
class SoundInstance {
public:
    /// Everything is guarded by the lock of the `Audio` that makes it.
    SoundInstance(Core::Ref<const SoundEvent> event, std::shared_ptr<std::mutex> lock);

    const SoundEvent& Event() const { return *_event; }
    /// Until it has been released and has ended.
    bool IsValid() const;
    SoundState State() const;

    /// From the beginning, also while it plays.
    void Start();
    void Stop(bool atOnce);
    /// It plays to its end, and is not valid after that.
    void Release();
    /// Lets it go on from the point where it is sustaining. Loops that sound end with their pass.
    void KeyOff();
    /// False when the event has no such parameter.
    bool SetParameter(std::string_view name, float value);
    /// Bit n chooses listener n. All hear it at first.
    void SetListeners(uint32_t mask);
    void SetPosition(Vector2 position);
    /// It moves with an object from now on, as long as that is there.
    void Attach(const Handle<Transform>& to);

private:
    friend class Audio;

    /// Adds the sound to the frames. `listeners` are the places of those who hear.
    void Mix(std::span<AudioFrame> frames, int rate, float level, std::span<const Vector2> listeners);
    /// How far it is faded in, from 0 to 1.
    float Strength() const { return _state == SoundState::Stopped ? 0 : _fade; }
    void Advance(float seconds);
    void StartLayers(float seconds);
    /// How loud the event's place is for the nearest of its listeners.
    AudioFrame VolumeOnMap(std::span<const Vector2> listeners) const;
    void Follow();
    bool IsSustaining() const;
    bool IsSilent() const;

    const Core::Ref<const SoundEvent> _event;
    const std::shared_ptr<std::mutex> _lock;
    std::vector<Voice> _voices; // one for each layer
    std::vector<float> _parameters;
    std::vector<float> _wantedParameters;
    SoundState _state = SoundState::Stopped;
    bool _isReleased = false;
    bool _isKeyedOff = false;
    float _time = 0;
    float _fade = 0; // 1 when it is neither fading in nor out
    uint32_t _listeners = ~0u;
    Vector2 _position;
    Handle<Transform> _attachedTo;
};

} // namespace Kit
