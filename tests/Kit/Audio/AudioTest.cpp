/*
 * Plays sounds into a buffer in place of a real device and measures the frames that come out.
 * Banks are packed from JSON and waves, and sounds are created from their events.
 * Device->Play(seconds) mixes that stretch of time and returns it, so the sounds' time passes
 * through these calls and not by waiting. Peak and Frequency then tell loudness and pitch, while
 * State tells where a sound is in its life.
 */
#include "Kit/Audio/SoundListener.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Kit/Scene/TestStage.h"
#include "tests/Kit/Sounds/Sounds.h"

#include <atomic>
#include <gtest/gtest.h>
#include <thread>

namespace Kit {

struct AudioTest : TestStage {
    /// An event of the bank "test", which has a second of 440 Hz as "tone.wav".
    Core::Ref<SoundInstance> Create(std::string_view event) {
        // The argument lands inside the array, so it may be several events divided by commas; one
        // of them must have the path event:/it, which is the one returned.
        const auto text = fmt::format(R"({{"bank": "test", "events": [{}]}})", event);
        Sounds.LoadBank("test", PackBank(text, {{"tone.wav", Tone(440, 1)}}));
        return Sounds.Create(Sounds.FindEvent("event:/it"));
    }

    // Stands before Sounds, which takes it in its initializer: members are built in the order of
    // declaration.
    const Core::Ref<AudioBuffer> Device = Core::Make<AudioBuffer>();
    Audio Sounds = Audio(Device);
};

TEST_F(AudioTest, PlaysTheSampleBank) {
    Sounds.LoadBank("sample", PackBank("content/sample/sounds"));
    const std::pair<const char*, double> tones[] = {{"event:/ui/tick", 440}, {"event:/ui/tick_big", 880}};
    for (const auto& [path, frequency] : tones) {
        const auto instance = Sounds.Create(Sounds.FindEvent(path));
        instance->Start();
        // Releasing a sound that still plays doesn't cut it off; it becomes invalid once it has
        // ended.
        instance->Release();
        EXPECT_NEAR(Frequency(Device->Play(0.1)), frequency, 2) << path;
        EXPECT_TRUE(instance->IsValid());
        Device->Play(0.3);
        EXPECT_FALSE(instance->IsValid()) << path << " has ended";
    }
}

TEST_F(AudioTest, FadesInAndOut) {
    const auto sound = Create(
        R"({"path": "event:/it", "fade": [0.1, 0.2], "layers": [{"wave": "tone.wav", "loop": true}]})");
    EXPECT_EQ(sound->State(), SoundState::Stopped);
    sound->Start();
    EXPECT_EQ(sound->State(), SoundState::Starting);
    // Half of the 0.1 s fade gives a volume of 0.5, and the 5 ms measured next add up to 0.05
    // more, hence the tolerance of 0.06.
    Device->Play(0.05);
    EXPECT_NEAR(Peak(Device->Play(0.005)), 0.5, 0.06);
    EXPECT_EQ(sound->State(), SoundState::Playing);
    Device->Play(2);
    EXPECT_NEAR(Peak(Device->Play(0.005)), 1, 0.01) << "loops at full volume";

    sound->Stop(false);
    Device->Play(0.1);
    EXPECT_EQ(sound->State(), SoundState::Stopping);
    EXPECT_NEAR(Peak(Device->Play(0.005)), 0.5, 0.06);
    Device->Play(0.195);
    EXPECT_EQ(sound->State(), SoundState::Stopped);
    EXPECT_EQ(Peak(Device->Play(0.1)), 0);
    EXPECT_TRUE(sound->IsValid()) << "it can start again until it is released";
}

TEST_F(AudioTest, StereoKeepsItsSides) {
    auto wave = Tone(440, 1);
    wave[22] = std::byte{2}; // channels, of which every second sample makes the right one
    wave[32] = std::byte{4};
    // The samples begin at byte 44 and a frame is now two samples of 2 bytes, so the right ones
    // lie at 46, 50 and so on. Clearing them leaves sound on the left side alone.
    for (size_t at = 46; at < wave.size(); at += 4) wave[at] = wave[at + 1] = {};
    Sounds.LoadBank("test", PackBank(R"({"bank": "test", "events": [
        {"path": "event:/it", "layers": [{"wave": "tone.wav"}]}]})",
                                     {{"tone.wav", wave}}));
    const auto sound = Sounds.Create(Sounds.FindEvent("event:/it"));
    sound->Start();
    const auto frames = Device->Play(0.1);
    EXPECT_GT(Peak(frames), 0.9);
    EXPECT_EQ(std::ranges::max(frames, {}, &AudioFrame::Right).Right, 0);
}

TEST_F(AudioTest, WaitsAtItsSustainPointUntilKeyedOff) {
    const auto sound = Create(R"({"path": "event:/it", "sustain": 0.5, "layers": [
        {"wave": "tone.wav", "loop": true}, {"wave": "tone.wav", "from": 0.6, "pitch": 2}]})");
    sound->Start();
    Device->Play(0.4);
    // The sustain point at 0.5 s isn't reached yet, so this key-off has no effect and isn't
    // remembered.
    sound->KeyOff();
    EXPECT_EQ(sound->State(), SoundState::Playing);
    Device->Play(2.4);
    EXPECT_EQ(sound->State(), SoundState::Sustaining) << "too early a key-off is none";
    sound->KeyOff();
    EXPECT_EQ(sound->State(), SoundState::Playing);
    // The event's time waited at 0.5 and now gets to 0.75, past the second layer's start at 0.6.
    // The loop has then run for 3.05 s, so its third pass ended at 3. At double pitch the second
    // layer takes 0.5 s and lasts until 1.1.
    Device->Play(0.25);
    EXPECT_NEAR(Frequency(Device->Play(0.2)), 880, 5)
        << "the loop has ended its pass, the second layer sounds";
    Device->Play(0.5);
    EXPECT_EQ(sound->State(), SoundState::Stopped);
    sound->Start();
    Device->Play(1);
    EXPECT_EQ(sound->State(), SoundState::Sustaining) << "each time";
}

TEST_F(AudioTest, ParametersMoveAtTheirSpeed) {
    const auto sound = Create(
        R"({"path": "event:/it", "parameters": {"Other": {"start": 5}, "Speed": {"start": 0, "seek": 2}},
        "layers": [{"wave": "tone.wav", "loop": true, "pitch": {"Speed": [[0, 1], [1, 1.5]]}}]})");
    EXPECT_FALSE(sound->SetParameter("Sped", 1));
    sound->Start();
    EXPECT_NEAR(Frequency(Device->Play(0.1)), 440, 2);
    EXPECT_TRUE(sound->SetParameter("Speed", 1));
    // At 2 units a second the parameter gets to 0.4 here and to about 0.45 in the middle of the
    // next measurement: a pitch of 1 + 0.45 * 0.5 = 1.225.
    Device->Play(0.2);
    EXPECT_NEAR(Frequency(Device->Play(0.05)), 440 * 1.225, 10);
    Device->Play(0.3);
    EXPECT_NEAR(Frequency(Device->Play(0.1)), 660, 3);
    sound->SetParameter("Speed", 0);
    sound->Start();
    EXPECT_NEAR(Frequency(Device->Play(0.05)), 440, 3) << "a new start has nowhere to come from";
}

TEST_F(AudioTest, SoundsOfTheMapFadeWithDistance) {
    const auto sound =
        Create(R"({"path": "event:/it", "map": [2, 12], "layers": [{"wave": "tone.wav", "loop": true}]})");
    const auto other = SceneObject::Create("other"), ear = SceneObject::Create("ear"),
               source = SceneObject::Create("source");
    const auto first = other->Add<SoundListener>();
    ear->Add<SoundListener>();
    other->Transform().SetPosition({100, 0, 0});
    first->SetEnabled(false);
    first->SetEnabled(true); // the older one is still the first
    Sounds.Update();
    // The number is a set of bits, one for a listener in the order in which they were added: 2 is
    // the ear alone, 3 is both.
    sound->SetListeners(2);
    sound->Start();
    // Volume is full up to a distance of 2, gone from 12, and falls in a straight line between: 7
    // gives (12 - 7) / 10 = 0.5. Sideways the far side loses more: 7 to the right silences the
    // left, 1 to the left halves the right.
    struct {
        Vector2 At;
        float Left, Right;
    } const cases[] = {
        {{0, 1}, 1, 1}, {{0, 7}, 0.5, 0.5}, {{7, 0}, 0, 0.5}, {{-1, 0}, 1, 0.5}, {{100, 0}, 0, 0}};
    for (const auto& [at, left, right] : cases) {
        sound->SetPosition(at);
        // This stretch isn't measured, so that the change from the place before doesn't count.
        Device->Play(0.1);
        const auto frames = Device->Play(0.1);
        EXPECT_NEAR(Peak(frames), left, 0.01) << at.X << ' ' << at.Y;
        EXPECT_NEAR(std::ranges::max(frames, {}, &AudioFrame::Right).Right, right, 0.01)
            << at.X << ' ' << at.Y;
    }
    sound->SetListeners(3);
    Device->Play(0.1);
    EXPECT_NEAR(Peak(Device->Play(0.1)), 1, 0.01) << "the other listener is near";

    source->Transform().SetPosition({0, 7, 0});
    sound->Attach(source->Transform());
    Device->Play(0.1);
    EXPECT_NEAR(Peak(Device->Play(0.1)), 0.5, 0.01) << "at once";
    // The sound is brought to its object's new place by Update; a distance of 9.5 gives (12 - 9.5)
    // / 10 = 0.25.
    source->Transform().SetPosition({0, -9.5f, 0});
    Sounds.Update();
    Device->Play(0.1);
    EXPECT_NEAR(Peak(Device->Play(0.1)), 0.25, 0.01);
    source->DestroyNow();
    Sounds.Update();
    Device->Play(0.1);
    EXPECT_NEAR(Peak(Device->Play(0.1)), 0.25, 0.01) << "it stays where the object was last";
    ear->SetActive(false);
    EXPECT_EQ(SoundListener::AllEnabled().size(), 1);
}

TEST_F(AudioTest, SnapshotsLowerBusesWhileTheyRun) {
    const auto effect =
        Create(R"({"path": "event:/it", "bus": "sfx", "layers": [{"wave": "tone.wav", "loop": true}]},
        {"path": "event:/song", "bus": "music", "layers": [{"wave": "tone.wav", "loop": true}]},
        {"path": "snapshot:/pause", "levels": {"music": -12}, "fade": [0.2, 0.2]})");
    const auto song = Sounds.Create(Sounds.FindEvent("event:/song"));
    const auto pause = Sounds.Create(Sounds.FindEvent("snapshot:/pause"));
    song->Start();
    pause->Start();
    // Long enough for the snapshot's fade of 0.2 s; its -12 dB are a factor of about 0.25.
    Device->Play(0.5);
    EXPECT_NEAR(Peak(Device->Play(0.1)), 0.25, 0.01);
    EXPECT_EQ(pause->State(), SoundState::Playing);
    effect->Start();
    song->Stop(true);
    Device->Play(0.1);
    EXPECT_NEAR(Peak(Device->Play(0.1)), 1, 0.01) << "other buses keep their level";
    effect->Stop(true);
    song->Start();
    pause->Stop(false);
    Device->Play(0.3);
    EXPECT_NEAR(Peak(Device->Play(0.1)), 1, 0.01);
}

TEST_F(AudioTest, MutesPausesAndStops) {
    const auto sound = Create(R"({"path": "event:/it", "bus": "sfx", "layers": [{"wave": "tone.wav"}]})");
    sound->Start();
    Device->Play(0.5);
    Sounds.Pause(true);
    Device->Play(0.1);
    // Ten seconds would outlast the tone of one second, but a paused sound doesn't move on. A
    // muted one does, so the stretches played before and after the pause must stay below 1 s
    // together.
    EXPECT_EQ(Peak(Device->Play(10)), 0);
    Sounds.Pause(false);
    Sounds.Mute(true);
    Device->Play(0.1);
    EXPECT_EQ(Peak(Device->Play(0.1)), 0);
    EXPECT_EQ(sound->State(), SoundState::Playing);
    Sounds.Mute(false);
    Device->Play(0.1);
    EXPECT_GT(Peak(Device->Play(0.05)), 0.9);
    Sounds.StopBus("bus:/music");
    EXPECT_EQ(sound->State(), SoundState::Playing);
    Sounds.StopBus("bus:/sfx");
    EXPECT_EQ(sound->State(), SoundState::Stopped);
    sound->Start();
    Sounds.StopBus("bus:/");
    EXPECT_EQ(sound->State(), SoundState::Stopped);
}

TEST_F(AudioTest, TheDeviceMixesWhileSoundsComeAndGo) {
    const auto bank = PackBank("content/sample/sounds");
    std::atomic<bool> isOver = false;
    std::thread device([&] {
        while (!isOver) Device->Play(0.01);
    });
    // Nothing is checked but that the loop and the device thread get to their end. In round 1, for
    // example, the sound is released and its bank unloaded without a stop, while the other thread
    // may be mixing it.
    for (int i = 0; i < 300; ++i) {
        Sounds.LoadBank("sample", bank);
        const auto sound = Sounds.Create(Sounds.FindEvent("event:/ui/tick"));
        sound->Start();
        sound->SetPosition({1, 2});
        if (i % 3 == 0) sound->Stop(false);
        if (i % 5 == 0) Sounds.StopBus("bus:/");
        sound->Release();
        Sounds.Update();
        Sounds.UnloadBank("sample");
    }
    isOver = true;
    device.join();
}

TEST_F(AudioTest, ClosesItsDevice) {
    const auto device = Core::Make<AudioBuffer>();
    {
        Audio sounds(device);
        EXPECT_TRUE(device->IsOpen());
        sounds.Suspend(true);
        EXPECT_TRUE(device->IsSuspended);
    }
    EXPECT_FALSE(device->IsOpen());
}

TEST_F(AudioTest, IsSilentWithoutADevice) {
    Audio silent(nullptr);
    EXPECT_FALSE(silent.IsValid());
    silent.LoadBank("sample", PackBank("content/sample/sounds"));
    // Without a device the bank still loads and its events can be asked for, but the sound isn't
    // valid even after Start.
    const auto sound = silent.Create(silent.FindEvent("event:/ui/tick"));
    sound->Start();
    EXPECT_FALSE(sound->IsValid());
    EXPECT_EQ(sound->State(), SoundState::Stopped);
    silent.Suspend(true);
}

TEST_F(AudioTest, BanksGoWhenTheirLastHolderLetsGo) {
    const auto bank = PackBank("content/sample/sounds");
    Sounds.LoadBank("sample", bank);
    Sounds.LoadBank("sample", bank);
    Sounds.UnloadBank("sample");
    const auto event = Sounds.FindEvent("event:/ui/tick");
    ASSERT_TRUE(event);
    const auto id = event->Id.ToString();
    // The event is also found by its id, written in braces and with a dash after eight digits.
    EXPECT_EQ(Sounds.FindEvent(fmt::format("{{{}-{}}}", id.substr(0, 8), id.substr(8))), event);
    // The bank was loaded twice, so it takes this second unload to remove it; a further one does
    // nothing.
    Sounds.UnloadBank("sample");
    EXPECT_FALSE(Sounds.HasBank("sample"));
    EXPECT_FALSE(Sounds.FindEvent("event:/ui/tick"));
    Sounds.UnloadBank("sample");
}

TEST_F(AudioTest, SaysWhatIsWrongWithABank) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"path": "event:/it", "layers": [{"wav": "x"}]})",
         R"(Sound bank "test", bank.json: events[0].layers[0]: Kit.SoundLayer has no field "wav")"},
        {R"({"path": "event:/it", "layers": [{"wave": "no.wav"}]})",
         R"(Sound bank "test", event:/it, no.wav: there is no file "no.wav")"},
        {R"({"path": "event:/it", "layers": [{"wave": "bank.json"}]})",
         R"(Sound bank "test", event:/it, bank.json: WAV file: it has no heading)"},
        {R"({"path": "event:/it", "layers": [{"wave": "tone.wav", "volume": {"Speed": [[0, 1]]}}]})",
         R"(Sound bank "test", event:/it: it has no parameter "Speed")"},
    };
    for (const auto& [event, message] : cases) {
        EXPECT_EQ(Core::MessageOf([&] { Create(event); }), message);
        // A bank that failed leaves nothing under its name, so the next case loads "test" afresh.
        EXPECT_FALSE(Sounds.HasBank("test"));
    }
    const auto bank = PackBank("content/sample/sounds");
    EXPECT_EQ(Core::KindOf([&] { Sounds.LoadBank("cut", std::span(bank).first(100)); }),
              Core::ErrorKind::InvalidData);
}

} // namespace Kit
