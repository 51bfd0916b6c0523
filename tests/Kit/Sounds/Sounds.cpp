/*
 * Makes WAV bytes and zipped sound banks as input for tests, and pulls and measures the sound that
 * comes out. Frames flow from the fill function given to Open, through Play, to the peak and
 * frequency of their left side. One PackBank gathers the files of a folder and hands them to the
 * other, which does the zipping.
 */
#include "tests/Kit/Sounds/Sounds.h"

#include "Core/Io/Files.h"
#include "Core/Io/Zip.h"
#include "tests/Core/Io/TempFolder.h"

#include <cmath>
#include <numbers>

namespace Kit {

std::vector<AudioFrame> AudioBuffer::Play(double seconds) {
    std::vector<AudioFrame> frames(static_cast<size_t>(std::lround(seconds * Rate())));
    // Asks for at most 1000 frames at a time: 0.05 seconds are 2400 frames and come as 1000, 1000
    // and 400. Open must come first, since calling an empty function throws.
    for (size_t at = 0; at < frames.size(); at += 1000)
        _fill(std::span(frames).subspan(at, std::min<size_t>(1000, frames.size() - at)));
    return frames;
}

float Peak(std::span<const AudioFrame> frames) {
    float peak = 0;
    for (const auto& frame : frames) peak = std::max(peak, std::abs(frame.Left));
    return peak;
}

double Frequency(std::span<const AudioFrame> frames) {
    std::vector<size_t> rises;
    for (size_t i = 1; i < frames.size(); ++i)
        if (frames[i - 1].Left < 0 && frames[i].Left >= 0) rises.push_back(i);
    if (rises.size() < 2) return 0;
    // N rises enclose N - 1 whole waves: rises at 100, 200 and 300 give 48000 * 2 / 200 = 480. The
    // 48000 has to agree with AudioBuffer::Rate.
    return 48000.0 * static_cast<double>(rises.size() - 1) /
           static_cast<double>(rises.back() - rises.front());
}

std::vector<std::byte> Tone(double frequency, double seconds) {
    // Copied out byte for byte, so the fields must keep this order and leave no padding between
    // them: 44 bytes.
    struct {
        char Riff[4] = {'R', 'I', 'F', 'F'};
        uint32_t Size;
        char Wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        uint32_t FormatSize = 16;
        uint16_t Coding = 1, Channels = 1;
        uint32_t Rate = 24000, BytesPerSecond = 48000;
        uint16_t FrameSize = 2, SampleBits = 16;
        char Data[4] = {'d', 'a', 't', 'a'};
        uint32_t DataSize;
    } heading;
    std::vector<int16_t> samples(static_cast<size_t>(std::lround(seconds * heading.Rate)));
    for (size_t i = 0; i < samples.size(); ++i)
        samples[i] = static_cast<int16_t>(
            32767 * std::sin(2 * std::numbers::pi * frequency * static_cast<double>(i) / heading.Rate));
    heading.DataSize = static_cast<uint32_t>(samples.size() * 2);
    // RIFF leaves its tag and this size, 8 bytes, out of the count.
    heading.Size = heading.DataSize + sizeof(heading) - 8;

    const auto first = std::as_bytes(std::span(&heading, 1)), rest = std::as_bytes(std::span(samples));
    std::vector<std::byte> file(first.begin(), first.end());
    file.insert(file.end(), rest.begin(), rest.end());
    return file;
}

std::vector<std::byte> PackBank(std::string_view text, SoundFiles waves) {
    const auto bytes = std::as_bytes(std::span(text));
    // Replaces the bank.json that the folder form has already gathered.
    waves["bank.json"].assign(bytes.begin(), bytes.end());
    const Core::TempFolder folder;
    const Core::Files files(folder.Path);
    Core::ZipWriter writer(files.PathOf("bank.zip"));
    for (const auto& [name, content] : waves) writer.Add(name, content);
    writer.Finish();
    return files.Read("bank.zip").value();
}

std::vector<std::byte> PackBank(const std::filesystem::path& folder) {
    const Core::Files files(folder);
    SoundFiles waves;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        waves[entry.path().filename()] = files.Read(entry.path().filename()).value();
    const auto text = files.ReadText("bank.json").value();
    return PackBank(text, std::move(waves));
}

} // namespace Kit
