#pragma once

#include "Core/Base/Reference.h"
#include "Kit/Audio/AudioOutput.h"
#include "Kit/Audio/Wave.h"

namespace Kit {

/// One wave that sounds, at any speed, once or again and again. After its making it allocates nothing.
class Voice {
public:
    explicit Voice(Core::Ref<const Wave> wave);

    /// From the beginning.
    void Start(bool loops);
    /// The pass under way is the last.
    void EndLoop() { _loops = false; }
    void Stop() { _isPlaying = false; }
    bool IsPlaying() const { return _isPlaying; }

    /// Adds the sound to the frames. The speed is in frames of the wave for each of them. The volume passes
    /// evenly from the one of the last call to this one, so that no change is heard as a click.
    void Mix(std::span<AudioFrame> frames, double speed, AudioFrame volume);

private:
    AudioFrame Next();

    Core::Ref<const Wave> _wave;
    std::vector<int16_t> _samples; // of the present block
    size_t _frames = 0;            // in them
    size_t _place = 0;             // of the next frame in them
    size_t _nextBlock = 0;
    AudioFrame _before;
    AudioFrame _after;
    double _between = 0; // how far the sound is from the one to the other
    AudioFrame _volume;
    bool _loops = false;
    bool _isPlaying = false;
    bool _isNew = false;
};

} // namespace Kit
