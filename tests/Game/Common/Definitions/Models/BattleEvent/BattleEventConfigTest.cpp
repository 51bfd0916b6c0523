/*
 * Fixes the exact hash codes of battle event configurations, so that a change to the hashed
 * fields, their order or the multiplier 397 is noticed. Two different events share a hash here,
 * which shows that equality cannot rest on the hash alone.
 */
#include "Game/Common/Definitions/Models/BattleEvent/BattleEventConfig.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Models::BattleEvent {

// Takes the event by value, so the flag is set on a copy before it is wrapped in the polymorphic
// holder.
template <class T> Core::Poly<BattleEventConfigBase> Event(bool isOneShot, T event) {
    event.IsOneShot = isOneShot;
    return event;
}

TEST(BattleEventConfig, HasTheHashOfItsFields) {
    PlayerHasNumberOfVudovazConfig carries;
    carries.AmountInPackMin = 12;
    OneHotSpotCollectorLeftForAnyTeamConfig oneLeft;
    oneLeft.AmountInLastCollectorMax = 10;
    CutScenePerkLaunchEventConfig perk;
    // Negative zero must hash like plain zero. Its sign bit would otherwise turn up in the
    // expected value for this event, where only 0x3f800000, the bits of the distance 1.0f, and the
    // count 2 appear.
    perk.EnemiesMaxDistanceToBot = -0.0f;
    perk.EnemiesAroundBot = 2;
    perk.PlayerMaxDistanceToBot = 1;
    const std::pair<Core::Poly<BattleEventConfigBase>, int> events[] = {
        {Event(false, carries), 7454},
        {Event(false, oneLeft), 7454},
        {Event(true, LeaderHasChangedConfig()), (397 ^ 5) * 397},
        {Event(false, perk), (100001 * 397) ^ ((2 * 397 * 397) ^ 0x3f800000)},
    };
    for (const auto& [event, hash] : events) EXPECT_EQ(event->GetHashCode(), hash) << event->Record().Name();
    // Both events hash to 7454.
    EXPECT_NE(events[0].first, events[1].first) << "different events stay apart whatever their hash";
}

} // namespace Game::Common::Definitions::Models::BattleEvent
