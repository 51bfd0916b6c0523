#pragma once

#include "Kit/Audio/Audio.h"

#include <filesystem>
#include <map>

namespace Kit {

using SoundFiles = std::map<std::string, std::vector<std::byte>>;

/// Stands in for the device: plays when it is told to.
class AudioBuffer : public AudioOutput {
public:
    int Rate() const override { return 48000; }
    bool Open(std::function<void(std::span<AudioFrame>)> fill) override {
        _fill = std::move(fill);
        return true;
    }
    void Close() override { _fill = nullptr; }
    void Suspend(bool isSuspended) override { IsSuspended = isSuspended; }

    bool IsOpen() const { return _fill != nullptr; }
    bool IsSuspended = false;
    std::vector<AudioFrame> Play(double seconds);

private:
    std::function<void(std::span<AudioFrame>)> _fill;
};

/// The loudest sample of the left side.
float Peak(std::span<const AudioFrame> frames);
/// Of a pure tone on the left side.
double Frequency(std::span<const AudioFrame> frames);

/// A WAV file: a sine of full volume, mono, 16 bits.
std::vector<std::byte> Tone(double frequency, double seconds);

std::vector<std::byte> PackBank(std::string_view text, SoundFiles waves);
/// A bank as it lies in content.
std::vector<std::byte> PackBank(const std::filesystem::path& folder);

} // namespace Kit
