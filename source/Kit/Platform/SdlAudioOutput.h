#pragma once

#include "Kit/Audio/AudioOutput.h"

#include <cstdint>

namespace Kit {

/// The sound device as SDL opens it.
class SdlAudioOutput : public AudioOutput {
public:
    ~SdlAudioOutput() override { Close(); }

    int Rate() const override { return 48000; }
    bool Open(std::function<void(std::span<AudioFrame>)> fill) override;
    void Close() override;
    void Suspend(bool isSuspended) override;

private:
    uint32_t _device = 0;
    std::function<void(std::span<AudioFrame>)> _fill;
};

} // namespace Kit
