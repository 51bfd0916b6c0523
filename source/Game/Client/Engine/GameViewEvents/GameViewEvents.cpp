/*
 * Builds the events whose sound depends on a value, turning numbers, enums and animation names
 * into a postfix or parameters. The factories return an event and leave publishing to the caller,
 * while the two skeleton functions look their object up in a table and publish by themselves. What
 * no table lists stays silent, without an error.
 */
#define KNOWS_GAME_EVENTS
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

#include <algorithm>

namespace Game::Client::Engine::GameViewEvents {

using Common::Definitions::Enums::ResourceType;
using Common::Definitions::Models::Chests::ChestType;
using Common::Protocol::ActivateBonusCodeStatus;

namespace {

struct AnimationSound {
    std::string_view Object;
    std::string_view Animation;
    std::string_view Postfix;
};

constexpr AnimationSound AnimationSounds[] = {
    {"murblesign", "1", "Logo/Logo_move"},
    {"murblesign", "2", "Logo/Logo_fall"},
    {"exit_top", "exit", "Exit/Activated"},
    {"dislikescene", "appear", "Car/Dislike_Appear"},
    {"dislikescene", "cutscene", "Car/Dislike_Final"},
};

// Here the animation is the one during which the loop sounds; any other ends it.
constexpr AnimationSound LoopSounds[] = {
    {"dislikescene", "idle", "Car/Dislike_idle"},         {"carzombie", "idle", "Zombies/Zombie_Car"},
    {"poolzombie", "idle", "Zombies/Zombie_Pool"},        {"fatzombie", "idle", "Zombies/Zombie_Flowers"},
    {"fancezombie1", "idle", "Zombies/Zombie_Fance"},     {"topwindowzombie", "idle", "Zombies/Zombie_Top"},
    {"downwindowzombie1", "idle", "Zombies/Zombie_Down"},
};

// The enum goes out as its number, so renumbering ResourceType changes what the sounds receive.
std::vector<std::pair<std::string, float>> ResourceParameter(ResourceType resource) {
    return {{"ResourceType", static_cast<float>(resource)}};
}

} // namespace

GameViewEventFinalTimerTick FinalTimerTick(int secondsLeft) {
    // 40 gives "15" and -2 gives "0".
    return {{.Postfix = std::to_string(std::clamp(secondsLeft, 0, 15))}};
}

GameViewEventFlagSpeedStageChanged FlagSpeedStageChanged(int speedState) {
    // 0 gives "1" and 7 gives "5", so the postfix stays within the stages.
    return {{.Postfix = std::to_string(std::clamp(speedState, 1, 5))}};
}

GameViewEventPromocodeSound PromocodeSound(ActivateBonusCodeStatus status) {
    // Any status but success sounds like a refusal.
    return {{.Postfix = status == ActivateBonusCodeStatus::Success ? "Success" : "Denied"}};
}

std::string ChestSound(ChestType type, std::string_view animation) {
    return fmt::format("{}/{}", type, animation);
}

GameViewEventScoringFlyPointsSpawnResource ScoringFlyPointsSpawnResource(std::string size,
                                                                         ResourceType resource) {
    return {{.Postfix = std::move(size), .Parameters = ResourceParameter(resource)}};
}

GameViewEventScoringFlyPointsCountResource ScoringFlyPointsCountResource(ResourceType resource) {
    return {{.Parameters = ResourceParameter(resource)}};
}

void PublishSkeletonAnimation(Kit::Handle<Kit::Transform> transform, std::string_view object,
                              std::string_view animation) {
    // Both names have to match exactly. No pair occurs twice in the table, so one call publishes
    // at most one event.
    for (const auto& sound : AnimationSounds)
        if (sound.Object == object && sound.Animation == animation)
            Publish(GameViewEventInteractiveTutorialSkeletonAnimation(
                {.Postfix = std::string(sound.Postfix), .Transform = transform}));
}

// The end of a loop has to carry the same source id as its start.
void PublishSkeletonAnimationLoop(Kit::Handle<Kit::Transform> transform, std::string_view object,
                                  std::string_view animation, uint64_t sourceId, bool isKeyOff) {
    for (const auto& sound : LoopSounds)
        if (sound.Object == object)
            Publish(GameViewEventInteractiveTutorialSkeletonAnimationLoop(
                {.Postfix = std::string(sound.Postfix),
                 .Transform = transform,
                 .SourceId = sourceId,
                 .IsStart = animation == sound.Animation,
                 .IsKeyOff = isKeyOff}));
}

} // namespace Game::Client::Engine::GameViewEvents
