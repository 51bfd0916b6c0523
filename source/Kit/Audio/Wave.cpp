/*
 * Checks a WAV file once, in the constructor, and then decodes single blocks of it on demand.
 * `ReadFormat` settles how many frames a block has, and the constructor derives the sound's length
 * from that; `Unpack` relies on both and picks the decoder. An ADPCM block begins with its own
 * starting values, so blocks can be unpacked in any order and nothing is remembered between calls.
 */
#include "Kit/Audio/Wave.h"

#include "Core/Base/Error.h"

#include <algorithm>
#include <cstring>
#include <limits>
#include <optional>
#include <string_view>

namespace Kit {

namespace {

constexpr size_t PcmBlockLength = 1024;

[[noreturn]] void Refuse(std::string_view reason) {
    Core::Fail(Core::ErrorKind::InvalidData, "WAV file: {0}", reason);
}

/// WAV files are little-endian, as all our devices are.
template <class T> T Load(const std::byte* bytes) {
    T value;
    // A copy works at any address, while a field within the file may not be aligned for its type.
    std::memcpy(&value, bytes, sizeof(T));
    return value;
}

template <class T> T Load(std::span<const std::byte> chunk, size_t offset) {
    if (offset + sizeof(T) > chunk.size()) Refuse("a chunk is too short");
    return Load<T>(chunk.data() + offset);
}

/// A file is a list of named chunks. The first of that name; nothing when there is none.
std::optional<std::span<const std::byte>> FindChunk(std::span<const std::byte> file, std::string_view name) {
    constexpr size_t heading = 8;
    // The first 12 bytes are the file's own heading, which the constructor checks.
    for (size_t at = 12; at + heading <= file.size();) {
        const size_t size = Load<uint32_t>(file, at + 4);
        const std::string_view found(reinterpret_cast<const char*>(file.data() + at), 4);
        at += heading;
        if (size > file.size() - at) Refuse("it is cut off");
        if (found == name) return file.subspan(at, size);
        // Chunks begin at even offsets: one of 5 bytes is followed by a byte of padding.
        at += size + size % 2;
    }
    return std::nullopt;
}

int16_t Clamp16(int64_t value) {
    return static_cast<int16_t>(
        std::clamp<int64_t>(value, std::numeric_limits<int16_t>::min(), std::numeric_limits<int16_t>::max()));
}

constexpr int ImaSteps[] = {
    7,    8,     9,     10,    11,    12,    13,    14,    16,    17,    19,    21,    23,    25,   28,
    31,   34,    37,    41,    45,    50,    55,    60,    66,    73,    80,    88,    97,    107,  118,
    130,  143,   157,   173,   190,   209,   230,   253,   279,   307,   337,   371,   408,   449,  494,
    544,  598,   658,   724,   796,   876,   963,   1060,  1166,  1282,  1411,  1552,  1707,  1878, 2066,
    2272, 2499,  2749,  3024,  3327,  3660,  4026,  4428,  4871,  5358,  5894,  6484,  7132,  7845, 8630,
    9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086, 29794, 32767};
constexpr int ImaStepChanges[] = {-1, -1, -1, -1, 2, 4, 6, 8};
constexpr int MicrosoftStepChanges[] = {230, 230, 230, 230, 307, 409, 512, 614,
                                        768, 614, 512, 409, 307, 230, 230, 230};

} // namespace

Wave::Wave(std::span<const std::byte> file) {
    if (file.size() < 12 || std::memcmp(file.data(), "RIFF", 4) != 0 ||
        std::memcmp(file.data() + 8, "WAVE", 4) != 0)
        Refuse("it has no heading");
    const auto format = FindChunk(file, "fmt ");
    const auto data = FindChunk(file, "data");
    if (!format || !data) Refuse("it has no sound");
    // Must come before the length is worked out: it refuses the channel counts and block sizes
    // that would make the divisions below fail.
    ReadFormat(*format);
    _data.assign(data->begin(), data->end());

    // This is 0 for mono ADPCM, with 4 bits, but only the PCM branch divides by it. A frame or
    // block that is incomplete at the end is not counted.
    const size_t frameSize = _format.Channels * _format.SampleBits / 8;
    _length = _format.Coding == Coding::Pcm ? _data.size() / frameSize
                                            : _data.size() / _format.BlockSize * _blockLength;
    // ADPCM comes in whole blocks; this chunk tells where the sound ends in the last.
    if (const auto fact = FindChunk(file, "fact"); fact && _format.Coding != Coding::Pcm)
        _length = std::min<size_t>(_length, Load<uint32_t>(*fact, 0));
    if (_length == 0) Refuse("it has no sound");
}

void Wave::ReadFormat(std::span<const std::byte> chunk) {
    // Behind the 16 bytes of `Format` come 2 that give the size of the extra fields; they are
    // skipped.
    constexpr size_t extra = sizeof(Format) + 2;
    _format = Load<Format>(chunk, 0);
    const size_t channels = _format.Channels;
    if (channels < 1 || channels > 2) Refuse("only mono and stereo can be played");
    if (_format.Rate < 1000 || _format.Rate > 200'000) Refuse("no such rate can be played");

    if (_format.Coding == Coding::Pcm && (_format.SampleBits == 8 || _format.SampleBits == 16)) {
        // PCM has no blocks that must be decoded as a whole, so the length is chosen here, and
        // `Unpack` finds the bytes by counting frames.
        _blockLength = PcmBlockLength;
        return;
    }
    if ((_format.Coding != Coding::MicrosoftAdpcm && _format.Coding != Coding::ImaAdpcm) ||
        _format.SampleBits != 4)
        Refuse("only PCM of 8 or 16 bits and ADPCM can be played");

    const bool isIma = _format.Coding == Coding::ImaAdpcm;
    const size_t heading = (isIma ? 4 : 7) * channels;
    const size_t framesInHeading = isIma ? 1 : 2;
    if (_format.BlockSize <= heading) Refuse("its blocks are too small");
    // Ima writes eight samples of one channel, then eight of the other.
    const size_t unit = isIma ? 4 * channels : 1;
    // Two codes fit in a byte. An Ima block of 256 bytes in mono has room for 1 + 252 * 2 = 505
    // frames, a Microsoft one for 2 + 249 * 2 = 500. The decoders go by `_blockLength` alone, so
    // the check below is what keeps them inside the block.
    const size_t room = framesInHeading + (_format.BlockSize - heading) / unit * unit * 2 / channels;
    _blockLength = Load<uint16_t>(chunk, extra);
    if (_blockLength <= framesInHeading || _blockLength > room) Refuse("its blocks don't fit their size");

    if (isIma) return;
    const size_t count = Load<uint16_t>(chunk, extra + 2);
    for (size_t i = 0; i < count; ++i)
        _predictions.push_back(Load<Prediction>(chunk, extra + 4 + i * sizeof(Prediction)));
}

size_t Wave::Unpack(size_t block, std::span<int16_t> samples) const {
    const size_t first = block * _blockLength;
    const size_t channels = _format.Channels;
    // Room for a whole block is needed even for a short last one, since the ADPCM decoders write
    // all its frames; the count returned tells how many belong to the sound.
    if (first >= _length || samples.size() < _blockLength * channels) Core::FailOutOfRange("block");
    const size_t count = std::min(_blockLength, _length - first);
    const auto* packed = _data.data() + block * _format.BlockSize;
    switch (_format.Coding) {
    case Coding::Pcm:
        UnpackPcm(_data.data() + first * channels * _format.SampleBits / 8, samples.first(count * channels));
        break;
    case Coding::MicrosoftAdpcm:
        for (size_t i = 0; i < channels; ++i) UnpackMicrosoftAdpcm(packed, i, samples);
        break;
    case Coding::ImaAdpcm:
        for (size_t i = 0; i < channels; ++i) UnpackImaAdpcm(packed, i, samples);
        break;
    }
    return count;
}

void Wave::UnpackPcm(const std::byte* packed, std::span<int16_t> samples) const {
    if (_format.SampleBits == 16) {
        std::memcpy(samples.data(), packed, samples.size_bytes());
        return;
    }
    // Samples of 8 bits are unsigned with silence at 128: 0 becomes -32768 and 255 becomes 32512.
    for (auto& sample : samples) sample = static_cast<int16_t>((static_cast<int>(*packed++) - 128) * 256);
}

void Wave::UnpackMicrosoftAdpcm(const std::byte* block, size_t channel, std::span<int16_t> samples) const {
    const size_t channels = _format.Channels;
    const auto ruleIndex = static_cast<size_t>(block[channel]);
    const auto rule = ruleIndex < _predictions.size() ? _predictions[ruleIndex] : Prediction{};
    // The heading groups its values by kind, not by channel: a byte for each channel's rule, then
    // the steps, the last samples and those before them. In stereo, the second channel's step is
    // at byte 4.
    const auto* heading = block + channels + 2 * channel;
    int step = Load<int16_t>(heading);
    int last = Load<int16_t>(heading + 2 * channels);
    int lastButOne = Load<int16_t>(heading + 4 * channels);
    // The heading names the later sample first, so the two are put out in reverse.
    samples[channel] = static_cast<int16_t>(lastButOne);
    samples[channels + channel] = static_cast<int16_t>(last);

    const auto* codes = block + 7 * channels;
    for (size_t frame = 2; frame < _blockLength; ++frame) {
        // Channels take turns code by code, the high half of a byte first: in stereo one byte
        // holds one frame.
        const size_t nibble = (frame - 2) * channels + channel;
        const int code = static_cast<int>(codes[nibble / 2]) >> (nibble % 2 == 0 ? 4 : 0) & 15;
        // Two products of 16-bit values can add up to 2^31, one more than a 32-bit `int` holds.
        const int64_t expected = (int64_t{last} * rule.Last + int64_t{lastButOne} * rule.LastButOne) / 256;
        lastButOne = last;
        // Codes 8 to 15 stand for -8 to -1. The old step applies here; the code changes it only
        // for the next frame.
        last = Clamp16(expected + (code < 8 ? code : code - 16) * step);
        step = std::clamp(step * MicrosoftStepChanges[code] / 256, 16, 65535);
        samples[frame * channels + channel] = static_cast<int16_t>(last);
    }
}

void Wave::UnpackImaAdpcm(const std::byte* block, size_t channel, std::span<int16_t> samples) const {
    constexpr int lastStep = std::size(ImaSteps) - 1;
    const size_t channels = _format.Channels;
    const auto* heading = block + 4 * channel;
    int last = Load<int16_t>(heading);
    int step = std::min(static_cast<int>(heading[2]), lastStep);
    samples[channel] = static_cast<int16_t>(last);

    const auto* codes = block + 4 * channels;
    for (size_t frame = 1; frame < _blockLength; ++frame) {
        const size_t nibble = frame - 1;
        // Each channel has 4 bytes, or eight codes, in turn, the low half of a byte first. In
        // stereo, frame 10 of the second channel is code 9, in the high half of byte 12.
        const auto byte = codes[(nibble / 8 * channels + channel) * 4 + nibble % 8 / 2];
        const int code = static_cast<int>(byte) >> (nibble % 2 == 0 ? 0 : 4) & 15;
        const int size = ImaSteps[step];
        // With a size of 16, code 5 gives 2 + 4 + 16 = 22. Each part is rounded down by itself;
        // summing before dividing would give other values, and the error would carry on through
        // the block.
        const int change =
            size / 8 + (code & 1 ? size / 4 : 0) + (code & 2 ? size / 2 : 0) + (code & 4 ? size : 0);
        last = Clamp16(code & 8 ? last - change : last + change);
        step = std::clamp(step + ImaStepChanges[code & 7], 0, lastStep);
        samples[frame * channels + channel] = static_cast<int16_t>(last);
    }
}

} // namespace Kit
