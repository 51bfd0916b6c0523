#pragma once

#include <functional>
#include <span>

namespace Kit {

struct AudioFrame {
    float Left = 0;
    float Right = 0;

    friend AudioFrame operator+(AudioFrame a, AudioFrame b) { return {a.Left + b.Left, a.Right + b.Right}; }
    friend AudioFrame operator-(AudioFrame a, AudioFrame b) { return {a.Left - b.Left, a.Right - b.Right}; }
    friend AudioFrame operator*(AudioFrame a, AudioFrame b) { return {a.Left * b.Left, a.Right * b.Right}; }
    friend AudioFrame operator*(AudioFrame a, float by) { return {a.Left * by, a.Right * by}; }
    AudioFrame& operator+=(AudioFrame other) { return *this = *this + other; }
};

/// The device that sounds come out of.
class AudioOutput {
public:
    virtual ~AudioOutput() = default;

    /// Frames per second.
    virtual int Rate() const = 0;
    /// The device's own thread asks for frames, which lie between -1 and 1, until `Close` returns. False when
    /// there is no device.
    virtual bool Open(std::function<void(std::span<AudioFrame>)> fill) = 0;
    virtual void Close() = 0;
    /// While suspended it plays nothing and asks for nothing.
    virtual void Suspend(bool isSuspended) = 0;
};

} // namespace Kit
