#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace Kit {

/// A sound as its WAV file holds it: PCM of 8 or 16 bits, or ADPCM of either kind, mono or stereo. It is
/// unpacked block by block while it plays: a song then takes neither its full size nor time to load.
class Wave {
public:
    /// A damaged file, or one of another kind, is an invalid-data error.
    explicit Wave(std::span<const std::byte> file);

    int Channels() const { return _format.Channels; }
    /// Frames per second; a frame is one sample for each channel.
    int Rate() const { return static_cast<int>(_format.Rate); }
    size_t Length() const { return _length; }

    /// Frames in each block; the last may have fewer.
    size_t BlockLength() const { return _blockLength; }
    /// Puts the frames of a block there, channels side by side, and gives their number. A whole block must
    /// fit.
    size_t Unpack(size_t block, std::span<int16_t> samples) const;

private:
    enum class Coding : uint16_t { Pcm = 1, MicrosoftAdpcm = 2, ImaAdpcm = 0x11 };
    struct Format {
        Wave::Coding Coding;
        uint16_t Channels;
        uint32_t Rate;
        uint32_t BytesPerSecond;
        uint16_t BlockSize;
        uint16_t SampleBits;
    };
    /// How much a sample follows the two before it, in 256ths.
    struct Prediction {
        int16_t Last;
        int16_t LastButOne;
    };

    void ReadFormat(std::span<const std::byte> chunk);
    void UnpackPcm(const std::byte* packed, std::span<int16_t> samples) const;
    void UnpackMicrosoftAdpcm(const std::byte* block, size_t channel, std::span<int16_t> samples) const;
    void UnpackImaAdpcm(const std::byte* block, size_t channel, std::span<int16_t> samples) const;

    Format _format = {};
    std::vector<Prediction> _predictions;
    std::vector<std::byte> _data;
    size_t _blockLength = 0;
    size_t _length = 0;
};

} // namespace Kit
