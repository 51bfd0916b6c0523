/*
 * Checks that event types describe themselves at run time: a record seen through the common base
 * gives names and fields, and declared events show up in the list of records.
 */
#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"

#include <gtest/gtest.h>

namespace Demo {

GAME_VIEW_EVENTS(GameViewEventBattleStart, GameViewEventPlayerSpawn, GameViewEventWeaponAttackLoop);

struct AnalyticsEvent : Core::Client::GameEventSystem::IGameEvent {};

struct GameEventTreasuryUpgrade : AnalyticsEvent {
    GAME_EVENT(GameEventTreasuryUpgrade);
    static constexpr std::string_view EventName = "TreasuryUpgrade";
    int Level = 0;
    Core::Text Place;
};
FIELDS(GameEventTreasuryUpgrade, Level, Place);

// The event is a local copy, so the record returned by reference must not live inside it.
template <class T> const Core::RecordInfo& Publish(T event = T()) {
    const Core::Client::GameEventSystem::IGameEvent& published = event;
    return published.Record();
}

TEST(Events, HaveNames) {
    EXPECT_EQ(Publish<GameViewEventBattleStart>().ShortName(), "GameViewEventBattleStart");
    EXPECT_EQ(Publish(GameViewEventPlayerSpawn({.Position = Kit::Vector3{1, 2, 0}})).Name(),
              "Demo.GameViewEventPlayerSpawn");
    GameEventTreasuryUpgrade upgrade;
    upgrade.Level = 3;
    // EventName isn't listed in FIELDS, so Level and Place make two.
    EXPECT_EQ(Publish(upgrade).Fields().size(), 2u);
    int found = 0;
    // Nothing else here uses this event; being declared is enough to register it.
    for (auto* record : Core::AllRecords()) found += record().ShortName() == "GameViewEventWeaponAttackLoop";
    EXPECT_EQ(found, 1);
}

} // namespace Demo
