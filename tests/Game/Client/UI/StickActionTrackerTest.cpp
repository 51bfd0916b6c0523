/*
 * Drives a StickActionTracker through simulated time and writes the counts it reports into Told.
 * Start begins a new round: it clears the text, initializes the tracker and then subscribes to
 * both streams. Idle spells last 20 seconds and spells without aiming 5.
 */
#include "Game/Client/UI/HUDSubSystems/StickActionTracker.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::UI::HUDSubSystems {

class StickActionTrackerTest : public ClientTest {
protected:
    void Start(bool trackNowShooting) {
        Told.clear();
        // Initialize ends the earlier subscriptions: after a second Start each count is still
        // written once.
        Tracker->Initialize(trackNowShooting);
        Tracker->NoAnyActionTooLongCount().Subscribe(
            [&](int count) { Told += fmt::format("idle{} ", count); });
        Tracker->NoAimingTooLongCount().Subscribe([&](int count) { Told += fmt::format("aim{} ", count); });
    }
    std::string Told;
    Core::Ref<StickActionTracker> Tracker = Services.Create<StickActionTracker>();
};

TEST_F(StickActionTrackerTest, CountsSpellsWithoutAction) {
    Start(false);
    Pass(20.5);
    EXPECT_EQ(Told, "idle1 ");
    Pass(20);
    EXPECT_EQ(Told, "idle1 idle2 ");
    Pass(19);
    Tracker->TrackStickAction(StickTypes::None, true);
    Tracker->TrackStickAction(StickTypes::Perk, true);
    Pass(5);
    // Idle time runs from this release. The 5 seconds of holding don't count, so 19 seconds later
    // nothing is told, and one more second completes the 20.
    Tracker->TrackStickAction(StickTypes::Perk, false);
    Pass(19);
    EXPECT_EQ(Told, "idle1 idle2 ");
    Pass(1);
    EXPECT_EQ(Told, "idle1 idle2 idle3 ");

    Start(true);
    Tracker->TrackStickAction(StickTypes::Moving, true);
    Pass(10.5);
    EXPECT_EQ(Told, "aim1 aim2 ");
    Tracker->Dispose();
    Pass(100);
    EXPECT_EQ(Told, "aim1 aim2 ");
}

TEST_F(StickActionTrackerTest, WhoHearsOfACountMayBeginAnew) {
    Tracker->Initialize(true);
    // Start runs inside the notification itself and replaces the streams being told. Counting then
    // begins again at 1.
    Tracker->NoAimingTooLongCount().Subscribe([&](int) { Start(true); });
    Pass(5.5);
    Pass(5);
    EXPECT_EQ(Told, "aim1 ");
}

} // namespace Game::Client::UI::HUDSubSystems
