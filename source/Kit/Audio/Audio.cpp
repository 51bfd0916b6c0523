/*
 * Counts the holders of each loaded bank, and plays instances of the banks' events. The main
 * thread changes what plays under `_lock`, and Mix takes the same lock on the output's thread.
 * There the snapshots set the levels of the buses, the instances are mixed into the frames, and a
 * fading volume is laid over the sum. Update copies the listeners' positions, so that mixing
 * needn't ask the scene for them.
 */
#include "Kit/Audio/Audio.h"

#include "Kit/Audio/SoundListener.h"
#include "Kit/Scene/Transform.h"

#include <algorithm>
#include <cmath>

namespace Kit {

Audio::Audio(Core::Ref<AudioOutput> output)
    : _output(std::move(output))
    , _lock(std::make_shared<std::mutex>()) {
    // Opened when all members stand, because the output's thread may call Mix from then on.
    _isValid = _output && _output->Open([this](std::span<AudioFrame> frames) { Mix(frames); });
}

Audio::~Audio() {
    // The callback holds a bare `this`, so the output must stop asking before the members go.
    if (_output) _output->Close();
}

void Audio::LoadBank(const std::string& name, std::span<const std::byte> archive) {
    // A name that is already loaded only gains a holder; the archive isn't read again.
    if (const auto found = _banks.find(name); found != _banks.end())
        ++found->second.Holders;
    else
        _banks.emplace(name, LoadedBank{SoundBank(name, archive)});
}

void Audio::UnloadBank(const std::string& name) {
    const auto found = _banks.find(name);
    // After two loadings the first unloading leaves 1 holder and stops here, and the second goes
    // on to erase. An unknown name is ignored.
    if (found == _banks.end() || --found->second.Holders > 0) return;
    _banks.erase(found);
    DropEnded();
}

Core::Ref<const SoundEvent> Audio::FindEvent(std::string_view pathOrId) const {
    for (const auto& [_, loaded] : _banks)
        if (auto event = loaded.Bank.Find(pathOrId)) return event;
    return nullptr;
}

Core::Ref<SoundInstance> Audio::Create(const Core::Ref<const SoundEvent>& event) {
    // Before the guard below, since DropEnded takes the same lock and a std::mutex can't be locked
    // twice by one thread.
    DropEnded();
    auto instance = Core::Make<SoundInstance>(event, _lock);
    // Without a device the instance is released at once and never enters the list.
    if (!_isValid) {
        instance->Release();
        return instance;
    }
    const std::lock_guard guard(*_lock);
    Playing playing = {instance, IndexOfBus(event->Bus), {}};
    // Decibels become factors: -20 gives 0.1, and 0 gives 1.
    for (const auto& [bus, decibels] : event->Levels)
        playing.Levels.emplace_back(IndexOfBus(bus), std::pow(10.0f, decibels / 20));
    _playing.push_back(std::move(playing));
    return instance;
}

// Adds a bus at its first mention. Buses are only appended, so an index stays right for as long as
// an instance keeps it. The caller holds the lock.
size_t Audio::IndexOfBus(std::string_view name) {
    const auto found = std::ranges::find(_buses, name, &Bus::Name);
    if (found != _buses.end()) return static_cast<size_t>(found - _buses.begin());
    _buses.push_back({std::string(name)});
    return _buses.size() - 1;
}

void Audio::Update() {
    const std::lock_guard guard(*_lock);
    _listeners.clear();
    for (const auto* listener : SoundListener::AllEnabled())
        _listeners.push_back(listener->Transform()->Position().Flat());
    for (const auto& playing : _playing) playing.Instance->Follow();
}

void Audio::StopBus(std::string_view path) {
    constexpr std::string_view prefix = "bus:/";
    if (!path.starts_with(prefix)) return;
    const auto bus = path.substr(prefix.size());
    const std::lock_guard guard(*_lock);
    // "bus:/" leaves an empty name, which matches everything. The stopped instances stay in the
    // list until DropEnded finds them.
    for (const auto& playing : _playing)
        if (bus.empty() || _buses[playing.Bus].Name == bus) playing.Instance->_state = SoundState::Stopped;
}

void Audio::Mute(bool isMuted) {
    const std::lock_guard guard(*_lock);
    _isMuted = isMuted;
}

void Audio::Pause(bool isPaused) {
    const std::lock_guard guard(*_lock);
    _isPaused = isPaused;
}

void Audio::Suspend(bool isSuspended) {
    if (_isValid) _output->Suspend(isSuspended);
}

std::vector<std::string> Audio::Sounding() const {
    const std::lock_guard guard(*_lock);
    std::vector<std::string> paths;
    for (const auto& playing : _playing)
        if (playing.Instance->_state != SoundState::Stopped) paths.push_back(playing.Instance->Event().Path);
    return paths;
}

void Audio::Mix(std::span<AudioFrame> frames) {
    std::ranges::fill(frames, AudioFrame());
    const std::lock_guard guard(*_lock);
    // While a pause fades out the mixing goes on, and only at 0 does everything stand still. A
    // mute doesn't stop here, so muted sounds run on unheard.
    if (_isPaused && _volume == 0) return;
    SetLevels();
    for (const auto& playing : _playing)
        playing.Instance->Mix(frames, _output->Rate(), _buses[playing.Bus].Level, _listeners);

    constexpr float step = 1.0f / 256; // a sudden silence would click
    const float wanted = _isMuted || _isPaused ? 0 : 1;
    for (auto& frame : frames) {
        // Moves at most one step towards the goal, so going from 1 to 0 takes 256 frames, about 5
        // ms at 48000 a second. Once the goal is within reach the clamp yields it exactly, which
        // the test for 0 above relies on.
        _volume = std::clamp(wanted, _volume - step, _volume + step);
        frame = {std::clamp(frame.Left * _volume, -1.0f, 1.0f),
                 std::clamp(frame.Right * _volume, -1.0f, 1.0f)};
    }
}

void Audio::SetLevels() {
    for (auto& bus : _buses) bus.Level = 1;
    for (const auto& playing : _playing)
        for (const auto& [bus, factor] : playing.Levels)
            _buses[bus].Level *= Lerp(1, factor, playing.Instance->Strength());
}

void Audio::DropEnded() {
    const std::lock_guard guard(*_lock);
    std::erase_if(_playing, [](const Playing& playing) {
        const auto& instance = playing.Instance;
        // A count of 1 means that only this list still holds the instance, so nobody outside can
        // start it again.
        return instance->IsSilent() && (instance->_isReleased || instance.Shared().use_count() == 1);
    });
}

} // namespace Kit
