/*
 * Loads the sound banks of the content into an audio system that plays into a buffer, and checks
 * that game events lead to sounds. Hear publishes an event and measures what the buffer then
 * receives, so it takes in the whole way from the event through the mapper to the samples. The
 * map's fixed paths are only looked up, not played. Errors are recorded from the start, and one
 * test compares the full list of them.
 */
#include "tests/Kit/Sounds/Sounds.h"
#include "Core/Client/Engine/SoundSystem/SoundEventMapper.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Client/Engine/Fight/ContentResources.h"

#include <gtest/gtest.h>

namespace Code {

using namespace Core::Client::Engine::SoundSystem;
using namespace Game::Client::Engine::GameViewEvents;
using Game::Client::Publish;

/// All sounds of the game, and the map that says when they are heard.
class SoundsTest : public testing::Test {
protected:
    SoundsTest() {
        for (const auto& entry : std::filesystem::recursive_directory_iterator("content/bundles"))
            if (entry.path().filename() == "bank.json") {
                const auto folder = entry.path().parent_path();
                // The name of a bank is its folder below the bundles with underscores for slashes:
                // a bank in content/bundles/a/b is loaded as a_b. The generic form has forward
                // slashes on each platform, which the replacement relies on.
                auto name = folder.lexically_relative("content/bundles").generic_string();
                std::ranges::replace(name, '/', '_');
                Sounds->LoadBank(name, Kit::PackBank(folder));
            }
        Mapper.InitializeAsync(nullptr);
    }
    /// Whether something is heard right after the event.
    template <class Event> bool Hear(const Event& event) {
        Device->Play(3); // whatever sounded before has ended
        Publish(event);
        // Only the first tenth of a second counts, and its peak has to pass 0.01. A sound that
        // begins later or is fainter is taken as silence.
        return Kit::Peak(Device->Play(0.1)) > 0.01f;
    }

    // It stands first, so it already records while the members below are being built.
    Core::RecordedLog Log{Core::LogLevel::Error};
    Core::TempFolder Folder;
    Core::Ref<Core::Coroutines::CoroutineManagerBase> Flows =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(8, 10, nullptr);
    const Core::Ref<Core::Client::GameEventSystem::RecordedEvents> Events =
        Core::Client::GameEventSystem::RecordedEvents::Begin();
    Core::Ref<Kit::AudioBuffer> Device = Core::Make<Kit::AudioBuffer>();
    Core::Ref<Kit::Audio> Sounds = Core::Make<Kit::Audio>(Core::Ref<Kit::AudioOutput>(Device));
    Core::Ref<Game::Client::Engine::Fight::ContentResources> Resources =
        Core::Make<Game::Client::Engine::Fight::ContentResources>();
    // The mapper takes Sounds, Flows, Resources and Folder, and members are built in the order
    // they are declared, so it has to stay below them.
    SoundEventMapper Mapper{
        Sounds, Core::Ref<Core::Coroutines::ICoroutineManager>(Flows),
        Core::Ref<Core::Client::Engine::ResourceSystem::IResourceManager>(Resources),
        Core::Ref<Core::ILocalPlayerPrefs>(Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path))),
        Core::LogManager::GetLogger("Sounds")};
};

TEST_F(SoundsTest, WhatTheMapNamesIsThere) {
    const auto map = Resources->PickFromCache<SoundEventMapperConfig>("core_system_sounds_eventmapperconfig");
    // Rows with a postfix hold only part of a path, the rest of which comes with the event. They
    // are tried in the next test.
    for (const auto& row : map->Events)
        if (!row.HasPathPostfix)
            EXPECT_TRUE(Sounds->FindEvent(row.AudioEventId.String())) << row.AudioEventId.String();
}

TEST_F(SoundsTest, PostfixesFindTheirSounds) {
    EXPECT_TRUE(Hear(FinalTimerTick(20)));
    EXPECT_TRUE(Hear(FinalTimerTick(-1)));
    for (int stage = 1; stage <= 5; ++stage) EXPECT_TRUE(Hear(FlagSpeedStageChanged(stage))) << stage;
    using Game::Common::Definitions::Enums::ResourceType;
    for (const char* size : {"Small", "Medium", "Big"})
        EXPECT_TRUE(Hear(ScoringFlyPointsSpawnResource(size, ResourceType::Vudovaz))) << size;
    EXPECT_TRUE(Hear(PromocodeSound(Game::Common::Protocol::ActivateBonusCodeStatus::Expired)));
    for (const char* step : {"SpawnRankMark", "Rank", "SpawnMultiplier", "Vudovaz", "Number"})
        EXPECT_TRUE(Hear(GameViewEventMatchResult({.Postfix = step}))) << step;
    // A step without a sound stays silent and leaves one error with the full path. As the whole
    // log is compared below, this also proves that no event before it logged an error.
    EXPECT_FALSE(Hear(GameViewEventMatchResult({.Postfix = "Nothing"})));
    for (const char* music : {"Win", "Lose"})
        EXPECT_TRUE(Sounds->FindEvent(std::string("event:/music/result/") + music)) << music;
    EXPECT_EQ(Log.Lines(),
              std::vector<std::string>{"Error Sounds: Invalid event path: event:/battle/result/Nothing"});
}

} // namespace Code
