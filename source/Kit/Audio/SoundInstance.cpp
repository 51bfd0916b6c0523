/*
 * Runs one use of an event in two halves that share a lock: the public calls note what is wanted,
 * and `Mix` carries it out in steps of at most 240 frames. Each step first moves time, parameters
 * and fade in `Advance`, which also starts the layers that are due, and then lets the voices add
 * their sound. The private methods take no lock themselves, so whoever calls them must hold it.
 */
#include "Kit/Audio/SoundInstance.h"

#include "Kit/Scene/Transform.h"

#include <algorithm>
#include <limits>

namespace Kit {

namespace {

/// Faders, parameters and layers move once in so many frames, 5 milliseconds.
constexpr size_t StepLength = 240;
/// Content can't make the mixer read a wave at any speed it likes.
constexpr float MaxPitch = 16;

float MoveTowards(float value, float target, float by) {
    return value < target ? std::min(value + by, target) : std::max(value - by, target);
}

} // namespace

SoundInstance::SoundInstance(Core::Ref<const SoundEvent> event, std::shared_ptr<std::mutex> lock)
    : _event(std::move(event))
    , _lock(std::move(lock)) {
    // `Voice` reads its wave at once, so each layer's `Sound` must be set before. Voices keep the
    // order of the layers, as `Mix` pairs them by index.
    for (const auto& layer : _event->Layers) _voices.emplace_back(layer.Sound);
    for (const auto& [_, parameter] : _event->Parameters) _wantedParameters.push_back(parameter.Start);
    _parameters = _wantedParameters;
}

bool SoundInstance::IsValid() const {
    const std::lock_guard guard(*_lock);
    return !_isReleased || _state != SoundState::Stopped;
}

SoundState SoundInstance::State() const {
    const std::lock_guard guard(*_lock);
    return IsSustaining() ? SoundState::Sustaining : _state;
}

void SoundInstance::Start() {
    const std::lock_guard guard(*_lock);
    // A released instance that has ended stays invalid; it can't be revived.
    if (_isReleased && _state == SoundState::Stopped) return;
    for (auto& voice : _voices) voice.Stop();
    _parameters = _wantedParameters;
    _state = SoundState::Starting;
    _isKeyedOff = false;
    _time = 0;
    _fade = _event->Fade.From > 0 ? 0 : 1;
}

void SoundInstance::Stop(bool atOnce) {
    const std::lock_guard guard(*_lock);
    // Even at once, the voices are left playing here: the next step of `Mix` takes their volume
    // down to zero and only then stops them, which avoids a click.
    if (_state != SoundState::Stopped) _state = atOnce ? SoundState::Stopped : SoundState::Stopping;
}

void SoundInstance::Release() {
    const std::lock_guard guard(*_lock);
    _isReleased = true;
}

void SoundInstance::KeyOff() {
    const std::lock_guard guard(*_lock);
    if (!IsSustaining()) return;
    _isKeyedOff = true;
    for (auto& voice : _voices) voice.EndLoop();
}

bool SoundInstance::SetParameter(std::string_view name, float value) {
    const std::lock_guard guard(*_lock);
    const auto index = _event->IndexOfParameter(name);
    if (index) _wantedParameters[*index] = value;
    return index.has_value();
}

void SoundInstance::SetListeners(uint32_t mask) {
    const std::lock_guard guard(*_lock);
    _listeners = mask;
}

void SoundInstance::SetPosition(Vector2 position) {
    const std::lock_guard guard(*_lock);
    _position = position;
}

void SoundInstance::Attach(const Handle<Transform>& to) {
    const std::lock_guard guard(*_lock);
    _attachedTo = to;
    Follow();
}

void SoundInstance::Follow() {
    // When the object is gone, the last position stays.
    if (_attachedTo) _position = _attachedTo->Position().Flat();
}

void SoundInstance::Mix(std::span<AudioFrame> frames, int rate, float level,
                        std::span<const Vector2> listeners) {
    while (!frames.empty() && !IsSilent()) {
        const auto step = frames.first(std::min(frames.size(), StepLength));
        frames = frames.subspan(step.size());
        Advance(static_cast<float>(step.size()) / static_cast<float>(rate));
        const bool isOver = _state == SoundState::Stopped;
        const auto volume = isOver ? AudioFrame() : VolumeOnMap(listeners) * (_fade * level);
        for (size_t i = 0; i < _voices.size(); ++i) {
            const auto& layer = _event->Layers[i];
            auto& voice = _voices[i];
            if (!voice.IsPlaying()) continue;
            const float pitch = std::clamp(layer.Pitch.At(_parameters), 0.0f, MaxPitch);
            // The speed is in wave frames for each output frame: at pitch 1, a wave of 44100
            // played at a rate of 48000 advances by 0.91875.
            voice.Mix(step, pitch * layer.Sound->Rate() / rate, volume * layer.Volume.At(_parameters));
            if (isOver) voice.Stop();
        }
    }
}

void SoundInstance::Advance(float seconds) {
    if (_state == SoundState::Stopped) return;
    if (_state == SoundState::Starting) _state = SoundState::Playing;

    size_t index = 0;
    for (const auto& [_, parameter] : _event->Parameters) {
        const float wanted = _wantedParameters[index];
        auto& value = _parameters[index++];
        value = parameter.Seek > 0 ? MoveTowards(value, wanted, parameter.Seek * seconds) : wanted;
    }

    const bool fadesOut = _state == SoundState::Stopping;
    const float duration = fadesOut ? _event->Fade.To : _event->Fade.From;
    // The fade covers the whole way from 0 to 1 in `duration`. Stopped at 0.5 with a fade-out of 2
    // seconds, the sound is gone after 1. Without a duration it gets there in one step.
    _fade = MoveTowards(_fade, fadesOut ? 0 : 1, duration > 0 ? seconds / duration : 1);

    // This has to come before the test for the end: it moves `_time`, by which `isWaiting` tells
    // the layers still to come from those already started.
    StartLayers(seconds);
    const auto isWaiting = [&](const SoundLayer& layer) { return layer.From >= _time; };
    // An event that adds levels to buses runs until it is stopped, even when no voice sounds.
    const bool goesOn = (_event->Sustain && !_isKeyedOff) || !_event->Levels.empty();
    const bool hasEnded = !goesOn && std::ranges::none_of(_voices, &Voice::IsPlaying) &&
                          std::ranges::none_of(_event->Layers, isWaiting);
    if (hasEnded || (fadesOut && _fade == 0)) _state = SoundState::Stopped;
}

void SoundInstance::StartLayers(float seconds) {
    float until = _time + seconds;
    // Time stands still at the sustain point until the key is off. The interval leaves out its
    // end, so a layer exactly at that point starts only after `KeyOff`, and none starts twice in a
    // run.
    if (_event->Sustain && !_isKeyedOff) until = std::min(until, *_event->Sustain);
    for (size_t i = 0; i < _voices.size(); ++i) {
        const auto& layer = _event->Layers[i];
        if (layer.From >= _time && layer.From < until) _voices[i].Start(layer.Loop);
    }
    _time = until;
}

AudioFrame SoundInstance::VolumeOnMap(std::span<const Vector2> listeners) const {
    if (!_event->Map) return {1, 1};
    // If no listener is chosen, the distance stays infinite and the event is silent.
    float distance = std::numeric_limits<float>::infinity();
    float toTheRight = 0;
    for (size_t i = 0; i < listeners.size(); ++i) {
        if (!(_listeners >> i & 1)) continue;
        const auto way = _position - listeners[i];
        if (Length(way) >= distance) continue;
        distance = Length(way);
        toTheRight = way.X;
    }
    const auto [near, far] = *_event->Map;
    if (distance >= far) return {};
    const float volume = distance <= near ? 1 : (far - distance) / (far - near);
    // With a range of 2 to 10 and a sound 6 to the right, the volume is 0.5 and `side` is 1, which
    // gives 0 and 0.5. Dividing by at least `near` lets the sound pass gradually from side to side
    // close to the listener, and the tiny minimum prevents a division by zero.
    const float side = toTheRight / std::max({distance, near, 1e-5f});
    return AudioFrame{std::min(1 - side, 1.0f), std::min(1 + side, 1.0f)} * volume;
}

bool SoundInstance::IsSustaining() const {
    return _state == SoundState::Playing && _event->Sustain && !_isKeyedOff && _time >= *_event->Sustain;
}

bool SoundInstance::IsSilent() const {
    return _state == SoundState::Stopped && std::ranges::none_of(_voices, &Voice::IsPlaying);
}

} // namespace Kit
