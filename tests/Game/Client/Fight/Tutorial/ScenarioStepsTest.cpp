/*
 * Runs the steps and goals of tutorial scenarios on a server core, without a room or a network. A
 * test passes its rows to Begin, which fills the container, joins one player and starts the mode.
 * GoOn then moves the match on by ticks of 0.05 seconds, while CurrentRow, counted from 1, shows
 * how far the scenario has come. The last row is often a stick step that nobody satisfies, which
 * keeps the mode from finishing before the checks.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/AnimationSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/EventGoals.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/GuiSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlainSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PositionGoals.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/SpawnSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/StickSteps.h"
#include "Game/Client/Fight/Tutorial/TutorialGameModes.h"
#include "Game/Client/Fight/Tutorial/TutorialSessions.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerTimedBullets.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/Join.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

#include <gmock/gmock.h>

namespace Game::Client::Fight::Tutorial {

using namespace ScenarioSteps;
using ScenarioStateMachine::Row;
using Server::Fight::Actors::Player;
using Server::Fight::Actors::Enemies::Enemy;
using Server::Fight::Actors::InteractiveObjects::Pickup;
using ::testing::ElementsAre;

namespace {

/// Follows the rows of a test.
class LessonMode final : public TutorialGameMode {
    CLASS(LessonMode, TutorialGameMode)
public:
    Rows Lesson;

private:
    Rows Script() const override { return Lesson; }
};

MEMBERS(LessonMode);

class ScenarioStepsTest : public testing::Test {
protected:
    ~ScenarioStepsTest() override {
        // The session works on the core and the mode, so it goes before the mode is disposed of.
        _session.reset();
        Mode->Dispose();
    }

    // The order counts: timers and match parameters are there before the mode, the mode has its
    // rows before it starts, and the player has joined before the first step may look for him.
    // Steps that needn't wait are already done when this returns.
    void Begin(std::vector<ScenarioStateMachine::ScenarioRow> rows) {
        auto& container = Fight.Container;
        container.Create<TimersService>();
        container.Create<MatchStaticParameters>([](auto& match) { match.SetLocationId(70001); });
        Mode = container.Create<LessonMode>([&](LessonMode& mode) { mode.Lesson = std::move(rows); });
        User = Server::Fight::Join(Fight, {.NetId = 1, .Describe = [](ProfileData& data) {
                                               data.SetSkinId(6101);
                                               data.SetMainWeaponDefId(2001);
                                               data.SetRageWeaponDefId(2002);
                                               data.SetPerkDefId(1001);
                                           }});
        _session = std::make_unique<TutorialServerGameSession>(Fight);
        Mode->Start({}, {});
    }
    // One tick moves the clock, lets the session take the client's events, of which there are
    // none, and then updates the loop. Sticks are therefore set directly on the player's input.
    void GoOn(int ticks = 1) {
        for (; ticks > 0; --ticks) {
            Clock.Advance(::Core::TimeSpan::FromSeconds(0.05));
            _session->ApplyEventsFromClient({});
            Fight.LoopProvider.Update();
        }
    }
    template <class T> T& Get() { return *Fight.Domain.Get<T>(); }
    Input::InputDTO& Sticks() { return *User->Profile()->Input(); }

    ::Core::RecordedLog Log;
    ::Core::TestClock Clock;
    Common::Definitions::TestDefinitions Definitions = Common::Definitions::SampleWorld();
    RavuVeva Fight{::Core::TimeSpan::FromSeconds(0.05), Players(), Side::Server, 1};
    Link<LessonMode> Mode;
    Link<Player> User;

private:
    // Static, because it is called to initialise Fight while the fixture is still being built. Net
    // id 1 is the one that Begin joins.
    static ::Core::Ref<NetPlayerManager> Players() {
        auto players = ::Core::Make<NetPlayerManager>();
        players->CreateNetPlayer(0, 0, true);
        players->CreateNetPlayer(1, 7001, false);
        return players;
    }

    std::unique_ptr<TutorialServerGameSession> _session;
};

} // namespace

TEST_F(ScenarioStepsTest, RunOneAfterAnotherAndEndTheMatch) {
    Begin({
        Row<DelayScenarioStep>([](auto& delay) { delay.SetupTargetDelay(0.2f); }),
        Row<AnalyticScenarioStep>(),
        Row<HintScenarioStep>([](auto& hint) { hint.SetUpHint("A", TutorialHints::UpperHint); }),
        Row<HintScenarioStep>([](auto& hint) { hint.SetUpHint("B", TutorialHints::MiddleHint); }),
        Row<DelayScenarioStep>([](auto& delay) { delay.SetupTargetDelay(0.1f); }),
    });
    // Starting without any rows is an error and not a scenario that ends at once.
    EXPECT_EQ(::Core::MessageOf([] { ScenarioStateMachine::LinerScenarioStateMachine().Start([] {}); }),
              "Scenario wasn't record");
    EXPECT_EQ(Mode->CurrentRow(), 1);
    // The delay of 0.2 seconds is 4 ticks long and ends with the one after them. That fifth tick
    // also runs through the analytics row and both hints, which don't wait, and stops at row 5.
    // The delay of 0.1 seconds likewise takes 2 ticks and one more.
    GoOn(4);
    EXPECT_EQ(Mode->CurrentRow(), 1);
    GoOn();
    EXPECT_EQ(Mode->CurrentRow(), 5);
    GoOn(2);
    EXPECT_FALSE(Mode->IsFinished());
    GoOn();
    EXPECT_TRUE(Mode->IsFinished());
}

TEST_F(ScenarioStepsTest, KillsBeyondTheGoalCountForTheNextOne) {
    const auto count = [](int kills) {
        return Row<EnemyKilledScenarioGoal>([=](auto& goal) { goal.SetMaxKillsToCount(kills); });
    };
    const auto wait = Row<EnemyKilledScenarioGoal>([](auto& goal) { goal.WaitGoalSucceeded(); });
    const Vector2 places[] = {{-25, 0}, {-25, 1}, {-25, -1}};
    // The rows are 1 to spawn, 2 and 3 to count and await one kill, 4 and 5 to count and await
    // two, and 6 to stay in.
    Begin({Row<SpawnEnemiesStep>([&](auto& step) { step.SetSpawnedEnemies(1, 1, places); }), count(1), wait,
           count(2), wait, Row<MovementStickStep>()});
    GoOn(20);
    std::vector<Link<Enemy>> enemies;
    for (const auto enemy : Fight.Domain.All<Enemy>()) enemies.push_back(enemy);
    ASSERT_EQ(enemies.size(), 3u);
    for (const auto enemy : enemies) {
        EXPECT_FALSE(enemy->HasTarget()) << "though the player is near";
        EXPECT_EQ(enemy->Direction, Vector2());
    }
    enemies[0]->OnAttackReceived(1, 1000, 0, true);
    enemies[1]->OnAttackReceived(1, 1000, 0, true);
    GoOn();
    // Two enemies fell in the same tick. The first meets the goal of one, and the second is
    // carried over to the goal of two, which still lacks one. If it were lost, two more kills
    // would be needed and only one enemy is left.
    EXPECT_EQ(Mode->CurrentRow(), 5);
    enemies[2]->OnAttackReceived(1, 1000, 0, true);
    GoOn();
    EXPECT_EQ(Mode->CurrentRow(), 6);
}

/// Whoever has fired isn't told that he has missed before his shot arrives, and isn't held for good.
TEST_F(ScenarioStepsTest, NoAdviceWhileTheBombFlies) {
    using Common::Fight::WeaponSystem::Bullets::ServerBallisticBullet;
    const auto count = Row<EnemyKilledScenarioGoal>([](auto& goal) { goal.SetMaxKillsToCount(1); });
    // Waits for the kill with the advice "Again" for a miss, and lets the player go on after three
    // misses.
    const auto wait = Row<EnemyKilledScenarioGoal>([](auto& goal) {
        goal.WaitGoalSucceeded("Again");
        goal.GiveUpAfter(3);
    });
    Begin({Row<HintScenarioStep>(), Row<DelayScenarioStep>([](auto& delay) { delay.SetupTargetDelay(0.2f); }),
           count, wait});
    std::string advice;
    // Listens to the hint step and keeps the newest upper hint. The context needs the mode, so it
    // comes after Begin.
    ListenerContext context(*Mode);
    context.For<HintScenarioStep>()
        .On([](const HintScenarioStep& step) { return step.UpdateHintModel(); })
        .Called([&](const HintShowContainer& hints) { advice = hints.UpperHint.String(); });
    auto& bomb = Fight.Container.Create<ServerBallisticBullet>([](auto& made) { made.SetIsActive(true); });
    // A full second goes by, long past the delay of 0.2, and the wait is reached. The active
    // bullet alone keeps the advice back.
    GoOn(20);
    EXPECT_EQ(advice, "");
    bomb.SetIsActive(false);
    GoOn(2);
    EXPECT_EQ(advice, "Again");
    for (int shot = 1; shot <= 3; ++shot) {
        EXPECT_FALSE(Mode->IsFinished());
        // A shot is the flag being set for one tick and cleared in the next. Nothing is hit, so
        // after the third shot the goal gives up and the scenario ends without a kill.
        for (const bool isFired : {true, false}) {
            Sticks().SetShootWasMade(isFired);
            GoOn();
        }
    }
    EXPECT_TRUE(Mode->IsFinished());
}

TEST_F(ScenarioStepsTest, MurblesAppearOneByOneTheLastFirst) {
    const Vector2 first[] = {{0, 0}, {1, 0}, {2, 0}}, second[] = {{3, 0}, {4, 0}};
    // Neither spawning row waits for its murbles, so both are entered at once and their places are
    // queued together.
    Begin({Row<SpawnVudovazStep>([&](auto& step) { step.SetVudovaSpawnPoints(first, true); }),
           Row<SpawnVudovazStep>([&](auto& step) { step.SetVudovaSpawnPoints(second, true); }),
           Row<MovementStickStep>()});
    std::vector<float> places;
    for (int tick = 1; tick <= 10; ++tick) {
        GoOn();
        int lying = 0;
        for (const auto pickup : Fight.Domain.All<Pickup>()) {
            // A dead pickup may still be in the domain, but it no longer lies on the ground.
            if (pickup->IsDead()) continue;
            ++lying;
            const float x = pickup->Position().x;
            if (std::ranges::find(places, x) == places.end()) places.push_back(x);
        }
        // One murble appears every second tick: none after tick 1, one after 2 and 3, and all five
        // after 10.
        EXPECT_EQ(lying, tick / 2);
    }
    // The later row comes first and its places from the end, 4 and 3, followed by 2, 1 and 0 of
    // the earlier row.
    EXPECT_THAT(places, ElementsAre(4, 3, 2, 1, 0));
}

TEST_F(ScenarioStepsTest, TheGoalCountsDownWhatIsCarriedAndDelivered) {
    Begin({Row<HintScenarioStep>([](auto& hint) { hint.SetUpGoalCount(25); }), Row<MovementStickStep>()});
    int shown = -1;
    ListenerContext context(*Mode);
    context.For<HintScenarioStep>()
        .On([](const HintScenarioStep& step) { return step.UpdateHintModel(); })
        .Called([&](const HintShowContainer& hints) { shown = hints.TutorialGoalCount; });
    User->SetVudovaz(10);
    // 25 less the 10 carried. The hint is told at once, without a tick.
    EXPECT_EQ(shown, 15);
    User->Profile()->Results()->SetTransferredVudovaz(20);
    // 25 less 10 carried and 20 delivered would be -5, so the count stops at zero.
    EXPECT_EQ(shown, 0);
}

TEST_F(ScenarioStepsTest, TheStickMustBePushedUpOrToTheRight) {
    Begin({Row<MovementStickStep>(), Row<DelayScenarioStep>([](auto& delay) { delay.SetupTargetDelay(9); })});
    Sticks().SetWalkAxis({-0.5f, -0.5f});
    GoOn();
    EXPECT_EQ(Mode->CurrentRow(), 1);
    // The stick points mostly down, but a positive x is enough to count as right.
    Sticks().SetWalkAxis({0.3f, -0.9f});
    GoOn();
    EXPECT_EQ(Mode->CurrentRow(), 2);
}

TEST_F(ScenarioStepsTest, AHeldPlayerIsPutAsideAfterAWhile) {
    Begin({Row<MoveAvailabilityStep>([](auto& step) {
               step.SetData(false, {0.02f, -0.02f}, 5);
           }),
           Row<MoveAvailabilityStep>([](auto& step) { step.SetData(true); }), Row<MovementStickStep>()});
    const auto before = User->Position();
    EXPECT_TRUE(User->IsBlocked(Common::Fight::Actors::Capabilities::Movement));
    // The player is still held after 5 ticks. The sixth moves him by the given offset and ends the
    // row, and the second row gives his movement back in the same tick, so row 3 is reached.
    GoOn(5);
    EXPECT_EQ(Mode->CurrentRow(), 1);
    GoOn();
    EXPECT_EQ(Mode->CurrentRow(), 3);
    EXPECT_EQ(User->Position(), before + Vector2(0.02f, -0.02f));
    EXPECT_FALSE(User->IsBlocked(Common::Fight::Actors::Capabilities::Movement));
}

TEST_F(ScenarioStepsTest, AClosedDoorHoldsThePlayerUntilItOpens) {
    const Vector2 wall[] = {{-35, 4}, {-34.5f, 4}, {-34.5f, -4}, {-35, -4}};
    Begin({Row<DoorSpawnStep>([&](auto& door) { door.SetData(std::array{Vector2(-35, 0)}, wall); }),
           Row<DelayScenarioStep>([](auto& delay) { delay.SetupTargetDelay(6); }), Row<DoorRemoveStep>(),
           Row<PlayerAtPositionScenarioGoal>([](auto& goal) { goal.SetVerticalLineLeftToRight(-34); }),
           Row<MovementStickStep>()});
    Sticks().SetWalkAxis({1, 0});
    // 115 ticks are 5.75 seconds, just less than the delay of 6, so the door is still closed. The
    // player has been walking right all the while and is stopped 0.3 to 0.33 before the near side
    // of the wall at -35.
    GoOn(115);
    EXPECT_GE(User->Position().x, -35.33f);
    EXPECT_LE(User->Position().x, -35.3f);
    // The delay ends within these ticks, the door goes, and the stick that is still pushed takes
    // him over the line at -34. Had the door stayed, the goal in row 4 would never be met.
    GoOn(40);
    EXPECT_EQ(Mode->CurrentRow(), 5);
}

TEST(TutorialMatch, HasAClassForEveryEntityOnBothSides) {
    // Goes through the enum itself, so a newly added entity code without a client class fails here
    // under its name, with no list to keep up to date.
    for (const auto& [name, code] : ::Core::EnumOf<Protocol::EntityTypeCode>().Members())
        EXPECT_NO_THROW(Metatype::Of(static_cast<Protocol::EntityTypeCode>(code), Side::Client)) << name;
    EXPECT_NO_THROW(Metatype::CheckAll());
}

} // namespace Game::Client::Fight::Tutorial
