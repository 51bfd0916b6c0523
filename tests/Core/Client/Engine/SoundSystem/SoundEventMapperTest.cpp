#include "Core/Client/Engine/SoundSystem/SoundEventMapper.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Kit/Scene/TestStage.h"
#include "tests/Kit/Sounds/Sounds.h"

namespace Core::Client::Engine::SoundSystem {

using namespace Client::GameEventSystem;

GAME_VIEW_EVENTS(GameViewEventTestClick, GameViewEventTestLoop, GameViewEventTestMusic);

/// Has one asset in memory.
struct OneResource : ResourceSystem::IResourceManager {
    void Initialize(const ResourceSystem::ResourceSource&, std::vector<ResourceSystem::PhysicalFile>,
                    std::vector<ResourceSystem::LogicalFile>) override {}
    const ResourceSystem::ResourceCatalogue& Catalogue() const override { return Empty; }
    Ref<ResourceSystem::Notifier<std::vector<std::string>>> PreloadAsync(const std::vector<std::string>&,
                                                                         const Group&) override {
        return nullptr;
    }
    void Unload(const std::string&) override { --Held; }
    bool IsCached(const std::string&) const override { return true; }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
    // Answers before it returns, with the asset or, if there is none, with a failure. The hold is
    // counted in both cases.
    void Load(const std::string&, const ClassInfo&, Ref<ResourceSystem::NotifierBase> notifier,
              std::function<void(const Ref<Kit::Asset>&)> succeed) override {
        ++Held;
        Asset ? succeed(Asset) : notifier->Fail();
    }
    Ref<Kit::Asset> Pick(const std::string&, const ClassInfo&) override { return Asset; }

    ResourceSystem::ResourceCatalogue Empty;
    Ref<Kit::Asset> Asset;
    // Loads less unloads; zero means that everything was given back.
    int Held = 0;
};

class SoundEventMapperTest : public Kit::TestStage {
protected:
    SoundEventMapperTest() {
        GameEventSystemExtensions::Initialize(Events);
        Events->Initialize();
        // Each event is a tone of its own; those of the music fade out for a second.
        const auto event = [](const char* path, const char* wave, const char* more) {
            // Doubled braces come out as single ones. The text in more is pasted between two
            // members, so it has to be empty or end with a comma.
            return fmt::format(R"({{"path": "event:/{}", {} "layers": [{{"wave": "{}", "loop": true}}]}})",
                               path, more, wave);
        };
        const char* music = R"("fade": [0, 1],)";
        // Unlike the others, click_b has no loop, so it ends with its wave.
        const auto text = fmt::format(
            R"({{"bank": "test", "events": [{}, {}, {}, {}, {{"path": "event:/click_b", "layers": [{{"wave": "a.wav"}}]}}]}})",
            event("music_a", "a.wav", music), event("music_b", "b.wav", music),
            event("music_c", "c.wav", music), event("loop", "a.wav", R"("sustain": 0.5,)"));
        // The tones lie an octave apart, at 400, 800 and 1600, so the limits of 600 and 1200 in
        // Hear tell them apart clearly.
        Sounds->LoadBank("test", Kit::PackBank(text, {{"a.wav", Kit::Tone(400, 1)},
                                                      {"b.wav", Kit::Tone(800, 1)},
                                                      {"c.wav", Kit::Tone(1600, 1)}}));
        // Short enough for the upkeep to come round while a test listens.
        Config->MaintenanceDelay = 1;
        // The paths are only beginnings: the postfix "_b" of an event turns "event:/click" into
        // "event:/click_b".
        Config->Events = {{"event:/click", "GameViewEventTestClick", AudioEventType::OneShot2D, true},
                          {"event:/loop", "GameViewEventTestLoop", AudioEventType::Loop2D, false},
                          {"event:/music", "GameViewEventTestMusic", AudioEventType::BackgroundMusic, true}};
        // Has to be set before the mapper starts, because Load hands the asset over at once.
        Resources->Asset = Config;
        Mapper.InitializeAsync([this] { IsReady = true; });
    }
    void PlayMusic(std::string which) { Publish(GameViewEventTestMusic{{.Postfix = "_" + which}}); }
    /// The pitch that is heard by then, as a letter; "-" for silence.
    std::string Hear(double seconds) {
        // Goes in steps of 0.1 seconds. The small margin absorbs what rounding leaves after the
        // subtractions, which could otherwise add a step.
        for (; seconds > 0.001; seconds -= 0.1) {
            Device->Play(0.1);
            Flows->Update(0.1f);
        }
        // The 0.05 seconds listened to also move the sound on, but not the coroutines.
        const auto frames = Device->Play(0.05);
        if (Kit::Peak(frames) < 0.001f) return "-";
        const double pitch = Kit::Frequency(frames);
        return pitch < 600 ? "a" : pitch < 1200 ? "b" : "c";
    }

    RecordedLog Log;
    Core::TempFolder Folder;
    Ref<Kit::AudioBuffer> Device = Make<Kit::AudioBuffer>();
    Ref<Kit::Audio> Sounds = Make<Kit::Audio>(Ref<Kit::AudioOutput>(Device));
    Ref<Coroutines::CoroutineManagerBase> Flows = Make<Coroutines::CoroutineManagerBase>(8, 10, nullptr);
    Ref<RecordedEvents> Events = Make<RecordedEvents>(Flows);
    Ref<OneResource> Resources = Make<OneResource>();
    Ref<SoundEventMapperConfig> Config = Make<SoundEventMapperConfig>();
    Ref<LocalPlayerPrefs> Preferences = Make<LocalPlayerPrefs>(Files(Folder.Path));
    bool IsReady = false;
    // Comes last, since it is built from the members above and must be destroyed before they are.
    SoundEventMapper Mapper{Sounds, Ref<Coroutines::ICoroutineManager>(Flows),
                            Ref<ResourceSystem::IResourceManager>(Resources),
                            Ref<ILocalPlayerPrefs>(Preferences), LogManager::GetLogger("Sounds")};
};

TEST_F(SoundEventMapperTest, EventsSound) {
    EXPECT_TRUE(IsReady);
    Publish(GameViewEventTestClick{{.Postfix = "_b"}});
    EXPECT_EQ(Hear(0), "a");
    EXPECT_EQ(Hear(1.2), "-");
    // No such event is in the bank. That ends in the log and not in an exception.
    Publish(GameViewEventTestClick{{.Postfix = "_x"}});
    EXPECT_TRUE(Log.Contains("Invalid event path: event:/click_x"));
}

TEST_F(SoundEventMapperTest, MusicChangesWhenTheOldOneHasFaded) {
    PlayMusic("a");
    EXPECT_EQ(Hear(0.5), "a");
    // The old music takes a second to fade. After about half of it "a" is still heard, and 0.8
    // seconds later "b" has begun.
    PlayMusic("b");
    EXPECT_EQ(Hear(0.5), "a");
    EXPECT_EQ(Hear(0.8), "b");
    PlayMusic("a");
    EXPECT_EQ(Hear(0.3), "b");
    // Takes the place of "a", which was still waiting for "b" to fade.
    PlayMusic("c");
    EXPECT_EQ(Hear(1), "c") << "the one in between is never heard";
    PlayMusic("a");
    // Must also drop the "a" that is waiting, or it would start once "c" is silent.
    Mapper.StopBackgroundMusic(false);
    EXPECT_EQ(Hear(1.5), "-");
}

TEST_F(SoundEventMapperTest, ALoopWaitsUntilItIsKeyedOff) {
    // The SourceId ties the later events to this very loop, so key-off and stop reach the right
    // one.
    Publish(GameViewEventTestLoop{{.SourceId = 7}});
    EXPECT_EQ(Hear(3), "a") << "the upkeep leaves it alone";
    Publish(GameViewEventTestLoop{{.SourceId = 7, .IsKeyOff = true}});
    EXPECT_EQ(Hear(1.5), "-");
    Publish(GameViewEventTestLoop{{.SourceId = 8}});
    // Stops the loop before any time has passed, here without a key-off.
    Publish(GameViewEventTestLoop{{.SourceId = 8, .IsStart = false}});
    EXPECT_EQ(Hear(0.3), "-");
}

TEST_F(SoundEventMapperTest, SilenceIsRemembered) {
    PlayMusic("a");
    Mapper.Mute(true);
    EXPECT_EQ(Hear(0.5), "-");
    // Muting stores 1 under this key.
    EXPECT_EQ(Preferences->GetInt("IsSoundOn"), 1);
    Mapper.Dispose();
    EXPECT_EQ(Resources->Held, 0);
    // Turns the sound back on behind the mapper's back, so that the silence below can only come
    // from what was stored.
    Sounds->Mute(false);
    Mapper.InitializeAsync(nullptr);
    EXPECT_TRUE(Mapper.IsSoundMute());
    PlayMusic("a");
    EXPECT_EQ(Hear(0.5), "-");
}

} // namespace Core::Client::Engine::SoundSystem
