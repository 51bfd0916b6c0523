/*
 * Checks which sound postfix an event carries and which sounds a skeleton's animation starts or
 * ends. The second test installs a recorder as the event system, publishes into it and writes what
 * arrives as one line of text.
 */
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Logging/LogManager.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::GameViewEvents {

using Common::Definitions::Models::Chests::ChestType;

TEST(GameViewEvents, PostfixesChooseTheSound) {
    // Values beyond the known ones take the nearest end: 20 sounds as 15 and -1 as 0, while flag
    // stage 9 sounds as 5.
    EXPECT_EQ(FinalTimerTick(20).Cue.Postfix, "15");
    EXPECT_EQ(FinalTimerTick(-1).Cue.Postfix, "0");
    EXPECT_EQ(FlagSpeedStageChanged(0).Cue.Postfix, "1");
    EXPECT_EQ(FlagSpeedStageChanged(9).Cue.Postfix, "5");
    EXPECT_EQ(PromocodeSound(Common::Protocol::ActivateBonusCodeStatus::Expired).Cue.Postfix, "Denied");
    EXPECT_EQ(ChestSound(ChestType::Epic, "Open"), "Epic/Open");
}

TEST(GameViewEvents, ATutorialsFigureSoundsWhileItIsIdle) {
    using namespace Core::Client::GameEventSystem;
    const Core::RecordedLog log;
    const auto events = Core::Make<RecordedEvents>(
        Core::Make<Core::Coroutines::CoroutineManagerBase>(4, 10, Core::LogManager::GetLogger("Frames")));
    GameEventSystemExtensions::Initialize(events);
    std::string heard;
    const auto play = [&](std::string_view object, std::string_view animation) {
        // Clearing first keeps the sounds of the previous figure out of this one's part.
        events->All.clear();
        PublishSkeletonAnimation({}, object, animation);
        PublishSkeletonAnimationLoop({}, object, animation, 7);
        for (const auto& event : events->All)
            heard += event.Cue()->Postfix + (event.Cue()->IsStart ? " " : " ends ");
        heard += "| ";
    };
    // An idle figure starts its sound and an empty animation ends it. The cutscene does both: it
    // starts the final sound and ends the idle one. The last two figures leave their parts empty.
    play("carzombie", "idle");
    play("carzombie", "");
    play("dislikescene", "cutscene");
    play("murblesign", "3");
    play("lamp", "idle");
    EXPECT_EQ(
        heard,
        "Zombies/Zombie_Car | Zombies/Zombie_Car ends | Car/Dislike_Final Car/Dislike_idle ends | | | ");
}

} // namespace Game::Client::Engine::GameViewEvents
