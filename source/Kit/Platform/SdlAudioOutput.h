#pragma once

#include "Kit/Audio/AudioOutput.h"

#include <cstdint>
#include <string>

namespace Kit {

/// The sound device as SDL opens it.
class SdlAudioOutput : public AudioOutput {
public:
    /// On the system's device, or by one of SDL's other drivers: "dummy" plays to nobody.
    explicit SdlAudioOutput(std::string driver = "") : _driver(std::move(driver)) {}
    ~SdlAudioOutput() override { Close(); }

    int Rate() const override { return 48000; }
    bool Open(std::function<void(std::span<AudioFrame>)> fill) override;
    void Close() override;
    void Suspend(bool isSuspended) override;

private:
    const std::string _driver;
    uint32_t _device = 0;
    std::function<void(std::span<AudioFrame>)> _fill;
};

} // namespace Kit
