/*
 * Plays a wave at any speed by interpolating between two neighbouring frames. `Mix` moves this
 * pair along and `Next` supplies the frames, unpacking another block whenever the present one is
 * used up.
 */
#include "Kit/Audio/Voice.h"

namespace Kit {

Voice::Voice(Core::Ref<const Wave> wave)
    : _wave(std::move(wave))
    , _samples(_wave->BlockLength() * _wave->Channels()) {}

void Voice::Start(bool loops) {
    _loops = loops;
    _isPlaying = true;
    _isNew = true;
    _frames = _place = _nextBlock = 0;
    _after = Next();
    // With 1, `Mix` begins by moving the first frame to `_before` and fetching the second.
    _between = 1;
}

void Voice::Mix(std::span<AudioFrame> frames, double speed, AudioFrame volume) {
    // A fresh start takes its volume at once rather than gliding from that of an earlier run.
    if (std::exchange(_isNew, false)) _volume = volume;
    const auto change = (volume - _volume) * (1.0f / static_cast<float>(frames.size()));
    for (auto& frame : frames) {
        for (; _between >= 1; _between -= 1) {
            _before = _after;
            _after = Next();
        }
        _volume += change;
        frame += (_before + (_after - _before) * static_cast<float>(_between)) * _volume;
        _between += speed;
    }
    _volume = volume;
}

AudioFrame Voice::Next() {
    if (_place == _frames) {
        if (_nextBlock * _wave->BlockLength() >= _wave->Length()) {
            if (!_loops) {
                _isPlaying = false;
                return {};
            }
            _nextBlock = 0;
        }
        _frames = _wave->Unpack(_nextBlock++, _samples);
        _place = 0;
    }
    const auto* sample = &_samples[_place++ * _wave->Channels()];
    // For mono both indices are 0, so both sides get the same sample.
    return AudioFrame{static_cast<float>(sample[0]), static_cast<float>(sample[_wave->Channels() - 1])} *
           (1.0f / 32768);
}

} // namespace Kit
