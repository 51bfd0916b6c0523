#include "Kit/Audio/Wave.h"

#include <gtest/gtest.h>

namespace Kit {

namespace {

/// A file of one block: the format's numbers from the coding on, a note, and the bytes of the sound.
std::vector<std::byte> File(const std::vector<uint16_t>& format, uint32_t frames,
                            const std::vector<uint8_t>& data) {
    std::vector<std::byte> file;
    const auto put = [&](const void* from, size_t size) {
        const auto* bytes = static_cast<const std::byte*>(from);
        file.insert(file.end(), bytes, bytes + size);
    };
    const auto chunk = [&](const char* name, const void* from, size_t size) {
        const auto size32 = static_cast<uint32_t>(size);
        put(name, 4);
        put(&size32, 4);
        put(from, size);
        if (size % 2 != 0) put("", 1);
    };
    put("RIFF\0\0\0\0WAVE", 12);
    chunk("fmt ", format.data(), format.size() * 2);
    chunk("fact", &frames, 4);
    chunk("note", "odd", 3);
    chunk("data", data.data(), data.size());
    return file;
}

} // namespace

TEST(WaveTest, UnpacksEveryCoding) {
    const struct {
        const char* Name;
        std::vector<uint16_t> Format;
        std::vector<uint8_t> Data;
        std::vector<int16_t> Samples;
    } cases[] = {
        {"PCM of 8 bits", {1, 1, 8000, 0, 8000, 0, 1, 8}, {128, 255, 0}, {0, 127 * 256, -128 * 256}},
        {"PCM of 16 bits, stereo",
         {1, 2, 8000, 0, 32000, 0, 4, 16},
         {1, 0, 2, 0, 255, 255, 0, 128},
         {1, 2, -1, -32768}},
        // Steps 7, then 16 behind the code 7. A code of 4 adds the step and its eighth.
        {"IMA ADPCM, stereo",
         {0x11, 2, 8000, 0, 8000, 0, 24, 4, 2, 17},
         {100, 0, 0, 0, 200, 0, 0, 0, 0x47, 0, 0, 0, 0x0C, 0, 0, 0, 0x70, 0, 0, 0, 0, 0, 0, 0x04},
         {100, 200, 111, 193, 129, 194, 131, 195, 133, 195, 135, 195, 136, 195, 137, 195, 138,
          195, 139, 195, 157, 195, 159, 195, 161, 195, 163, 195, 165, 195, 166, 202, 167, 203}},
        // The second rule goes on in a straight line: twice the last sample less the one before.
        {"Microsoft ADPCM",
         {2, 1, 8000, 0, 8000, 0, 8, 4, 32, 4, 2, 256, 0, 512, static_cast<uint16_t>(-256)},
         {1, 16, 0, 100, 0, 90, 0, 0x1F},
         {90, 100, 126}}, // the last one only fills the block
    };
    for (const auto& [name, format, data, expected] : cases) {
        const Wave wave(File(format, static_cast<uint32_t>(expected.size() / format[1]), data));
        std::vector<int16_t> samples(wave.BlockLength() * wave.Channels());
        samples.resize(wave.Unpack(0, samples) * wave.Channels());
        EXPECT_EQ(samples, expected) << name;
    }
}

} // namespace Kit
