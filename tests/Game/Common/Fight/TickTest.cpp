/*
 * Checks the order in which a server runs its tick systems, and that a client holds them back
 * until it knows the server's clock. The fake systems write their names into one shared string,
 * which each test empties once it has checked a run.
 */
#include "Game/Common/Fight/TickProviders.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

std::string steps;

struct System final : ITickable {
    explicit System(std::string name) : Name(std::move(name)) {}
    void Tick(const IGameTimeProvider& clock) override {
        steps += Name + " ";
        Clock = &clock;
    }
    const std::string Name;
    Core::Ptr<const IGameTimeProvider> Clock;
};

TEST(ServerTick, RunsItsSystemsInTheirOrder) {
    Server match;
    const auto add = [&]<class Provider>(std::string name) {
        match.Core.Container.Create<Provider>().Init({Core::Make<System>(std::move(name))});
    };
    // Registered in an order unlike the expected one, so the result can only come from the
    // providers. The type can't be deduced from the argument, hence the explicit operator() call.
    add.operator()<KillAssistanceSystemTickProvider>("credits");
    add.operator()<BattleEventSystemTickProvider>("events");
    add.operator()<BoostSystemTickProvider>("boosts");
    add.operator()<ServerAndClientPerkTickProvider>("perks");
    add.operator()<ServerAndClientWeaponTickProvider>("bullets");
    match.Tick();
    EXPECT_EQ(std::exchange(steps, ""), "bullets perks boosts events credits ");
}

TEST(ClientTick, RestsUntilItHasTheServersClock) {
    Server match;
    Client guest;
    const auto bullets = Core::Make<System>("bullets");
    guest.Core.Container.Create<ServerAndClientWeaponTickProvider>().Init({bullets});
    guest.Tick();
    EXPECT_EQ(steps, "");
    guest.Hear(match.Snapshot(1));
    guest.Tick();
    EXPECT_EQ(std::exchange(steps, ""), "bullets ");
    // The system gets the guest's own copy of the timers service, not the server's object.
    EXPECT_EQ(bullets->Clock.Get(), &guest.Mirror<TimersService>(match.Clock));
}

} // namespace
} // namespace World
