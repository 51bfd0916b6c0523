/*
 * Times the audio mixer without a sound card. PackBank builds a bank with one looping event, Mix
 * starts as many instances of it as asked, and Device hands over the function that fills the
 * buffers, so the benchmark itself decides when sound is made.
 */
#include "Core/Io/Files.h"
#include "Core/Io/Zip.h"
#include "Kit/Audio/Audio.h"

#include <benchmark/benchmark.h>

namespace Kit {

namespace {

class Device : public AudioOutput {
public:
    int Rate() const override { return 48000; }
    // Only keeps the function: no thread calls it, so mixing happens just within the timed loop.
    bool Open(std::function<void(std::span<AudioFrame>)> fill) override {
        Fill = std::move(fill);
        return true;
    }
    void Close() override {}
    void Suspend(bool) override {}

    std::function<void(std::span<AudioFrame>)> Fill;
};

std::vector<std::byte> PackBank(std::string_view wave) {
    const Core::Files files(std::filesystem::temp_directory_path());
    const auto text = fmt::format(
        R"({{"bank": "b", "events": [{{"path": "hum", "layers": [{{"wave": "{}", "loop": true}}]}}]}})",
        wave);
    const auto bytes = std::as_bytes(std::span(text));
    Core::ZipWriter writer(files.PathOf("bench_bank.zip"));
    writer.Add("bank.json", {bytes.begin(), bytes.end()});
    // A missing sound file throws here, before anything is measured.
    writer.Add(std::string(wave), Core::Files("content/sample/sounds").Read(wave).value());
    writer.Finish();
    return files.Read("bench_bank.zip").value();
}

/// A second of sound with so many voices; the counter tells how often that fits into a second.
void Mix(benchmark::State& state, std::string_view wave) {
    const auto device = Core::Make<Device>();
    Audio audio(device);
    audio.LoadBank("b", PackBank(wave));
    // Stays empty for the argument 0, which shows what the mixer costs without voices.
    std::vector<Core::Ref<SoundInstance>> sounds;
    for (int64_t i = 0; i < state.range(0); ++i) {
        sounds.push_back(audio.Create(audio.FindEvent("hum")));
        sounds.back()->Start();
    }
    // 48 buffers of 1000 frames make 48,000, one second at the device's rate.
    std::vector<AudioFrame> frames(1000);
    for (auto _ : state)
        for (int i = 0; i < 48; ++i) device->Fill(frames);
    state.counters["seconds"] = benchmark::Counter(1, benchmark::Counter::kIsIterationInvariantRate);
}
BENCHMARK_CAPTURE(Mix, Pcm, "tick.wav")->ArgName("sounds")->Arg(0)->Arg(32)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Mix, Adpcm, "tick_big.wav")->ArgName("sounds")->Arg(32)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace Kit
