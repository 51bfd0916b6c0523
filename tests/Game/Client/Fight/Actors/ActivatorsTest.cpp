/*
 * Checks the parts that decide on the client when a map object is active: sectors that turn with
 * the game's clock, and a gate whose collider comes and goes with the object's state. The fixture
 * defines one location holding one object with two states, the first a bare sector and the second
 * a compound around another sector, with a gate. Activators find their configuration through the
 * owner, the state index and, inside a compound, the parent, so these must be set while the entity
 * is being made.
 */
#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"

#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"
#include "Game/Common/Definitions/Models/Level/LocationDef.h"
#include "tests/Core/Base/Raised.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Client::Fight::Actors::Activatables::Activator {

using Common::Definitions::Models::Level::InteractiveObjectSettings;
using Common::Definitions::Models::Level::LocationDef;
using Common::Definitions::Models::Level::Activatable::ActivatableObjectStateConfig;
using Common::Definitions::Models::Level::Activatable::Logic::LogicConfigCollider;

class ActivatorsTest : public testing::Test {
protected:
    static ActivatorConfigPlayerInRotatedSector Sector(float speed) {
        ActivatorConfigPlayerInRotatedSector config;
        config.SectorStartAngle360 = 90;
        config.SectorSpeedPerSecond = speed;
        return config;
    }
    static LocationDef Location() {
        ActivatorConfigCompound both;
        both.Configs = {Sector(-100)};
        LogicConfigCollider gate;
        gate.Size = {0.8f, 0.2f};
        ActivatableObjectConfig object;
        object.States = {ActivatableObjectStateConfig{.Activator = Sector(60)},
                         ActivatableObjectStateConfig{.Activator = both, .Logic = gate}};
        InteractiveObjectSettings settings;
        settings.ActivatableObjects = {object};
        return {.Id = 1201,
                .EnemySettings = Common::Definitions::Models::Enemies::EnemySettings{.EnemyTypes = Core::New},
                .InteractiveObjectSettings = settings};
    }

    Core::RecordedLog Log;
    // The order of the members matters: the location must be defined before the world is built,
    // the clock and the location id must be in the container before the object, and the object
    // looks up its configuration by them.
    World::Content Content{[](auto& definitions) { definitions.LocationDefs = {{1201, Location()}}; }};
    World::Client Guest;
    Container& Entities = Guest.Core.Container;
    TimersService& Clock = Entities.Create<TimersService>();
    MatchStaticParameters& Parameters =
        Entities.Create<MatchStaticParameters>([](auto& made) { made.SetLocationId(1201); });
    ActivatableObject& Object = Entities.Create<ActivatableObject>([](auto& made) { made.SetConfigId(0); });
};

TEST_F(ActivatorsTest, ASectorTurnsWithTheGamesTime) {
    auto& forwards =
        Entities.Create<ActivatorPlayerInRotatedSector>([&](auto& made) { made.SetOwner(Object); });
    auto& parent = Entities.Create<ActivatorCompound>([&](auto& made) {
        // Index 1 picks the second state, whose activator is the compound; the sector above sets
        // no index and gets the first state.
        made.SetOwner(Object);
        made.SetIndex(1);
    });
    auto& backwards = Entities.Create<ActivatorPlayerInRotatedSector>([&](auto& made) {
        made.SetOwner(Object);
        // With a parent the sector takes its configuration out of the compound, which is how it
        // gets the speed of -100.
        made.SetParent(parent);
    });
    Clock.SetGameTick(40); // 2 s
    // Both have run for 2 - 0.5 = 1.5 s from 90 degrees: 90 + 60 * 1.5 = 180, and 90 - 100 * 1.5 =
    // -60, which is brought into the full circle as 300.
    for (auto* sector : {&forwards, &backwards}) {
        sector->SetStartTime(Core::TimeSpan::FromSeconds(0.5));
        sector->ClientUpdate();
    }
    EXPECT_FLOAT_EQ(forwards.ClientSectorStartAngle(), 180);
    EXPECT_FLOAT_EQ(backwards.ClientSectorStartAngle(), 300);

    // Without a start time the update sets one 0.2 s ahead of the clock, at 2.2 s. Until then the
    // sector keeps the angle it had, so it neither jumps back to 90 nor turns backwards.
    forwards.SetStartTime({});
    forwards.ClientUpdate();
    EXPECT_EQ(forwards.StartTime(), Core::TimeSpan::FromSeconds(2.2));
    forwards.ClientUpdate();
    EXPECT_FLOAT_EQ(forwards.ClientSectorStartAngle(), 180) << "it doesn't turn yet";
}

TEST_F(ActivatorsTest, AGateIsInTheWayWhileItIsClosed) {
    // The ray runs up through the origin, where the gate lies, so no hit means that the way is
    // free.
    const auto isOpen = [&] { return Guest.Physics.Raycast({0, -5}, {0, 5}).empty(); };
    // Goes through the states twice, so that the collider is also seen to vanish and to come back.
    for (const int state : {0, 1, 0, 1}) {
        Object.SetStateIndex(state);
        EXPECT_EQ(isOpen(), state == 0);
    }
    // The loop ends with the gate closed, so its body must go together with the object.
    Entities.Destroy(Object);
    EXPECT_TRUE(isOpen());
}

TEST_F(ActivatorsTest, AStateOfAnotherKindIsRefused) {
    // State 0 is configured as a sector, so a timed activator must fail while it is made, with
    // both types in the message.
    EXPECT_EQ(
        Core::MessageOf([&] { Entities.Create<ActivatorTime>([&](auto& made) { made.SetOwner(Object); }); }),
        "Config should be of type: ActivatorConfigTime, but it's ActivatorConfigPlayerInRotatedSector");
}

} // namespace Game::Client::Fight::Actors::Activatables::Activator
