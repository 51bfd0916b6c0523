/*
 * Runs a client and a server joined by two delayed wires and checks how the client foresees its
 * own player's walking and shooting and accepts what the server decides. The fixture's Tick
 * carries data round: the client hears what is due, ticks and sends its news, then the server does
 * the same. Tests move the stick on the client or change the player on the server, tick on and
 * compare both ends. The stick tests near the end instead feed an input entity and read the axes
 * and states it produces.
 */
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"
#include "tests/World/Server/Participant.h"

#include <gtest/gtest.h>

namespace World {
namespace {

/// A user at (0, 0) whose messages need some ticks, each way.
class OwnPlayer : public testing::Test {
protected:
    using Change = std::function<void(Game::Common::Definitions::Models::Dto::DefinitionsDto&)>;
    // The default change does nothing and lets TEST_F construct the fixture without arguments.
    explicit OwnPlayer(Change change = [](auto&) {}) : Definitions(std::move(change)) {}

    // A change on one side shows on the other after about three ticks and an answer takes twice
    // that, which is why tests wait 2 * Delay.
    static constexpr int Delay = 3;

    // Members are built in this order, and User is joined into Match.Core, so Match has to stand
    // before it.
    Content Definitions;
    Server Match;
    Client Guest;
    Wire ToServer{Delay}, ToClient{Delay};
    Participant User = Join(Match.Core, 1, {0, 0});
    Player<Side::Client>* Own = nullptr;
    Input::InputDTO* Stick = nullptr;
    std::map<int, Vector2> Predicted, Decided; // by frame

    // User joined while the fixture was built, so the snapshot holds him. It must be heard before
    // Mirror can find his client copy.
    void SetUp() override {
        Guest.Hear(Match.Snapshot(1));
        Own = &Guest.Mirror<Player<Side::Client>>(User.Player);
        Stick = Own->Profile()->Input().Get();
        Own->ConnectClientsWeapons();
    }

    // One tick for both sides. What the client sends in tick 10 reaches the server in tick 13,
    // just before the server ticks; the server's answer leaves at the end of that tick and is
    // heard at the start of tick 16.
    void Tick() {
        const int tick = Guest.Core.LoopProvider.CurrentTick() + 1;
        ToClient.Deliver(tick, [&](const Bytes& message) { Guest.Hear(message); });
        Guest.Tick();
        ToServer.Send(tick, Guest.News());
        // Keyed by frame and not by tick, because the server reaches the same frame some ticks
        // later.
        Predicted[Own->ClientState->FrameIdx] = Own->ClientState->Position();
        ToServer.Deliver(tick, [&](const Bytes& message) {
            Match.Hear(1, message);
            // Noted after the message is heard but before Match.Tick moves the server on.
            Decided[User.Player.ServerState()->FrameIdx] = User.Player.ServerState()->Position();
        });
        Match.Tick();
        ToClient.Send(tick, Match.News(1));
    }
};

TEST_F(OwnPlayer, WalksAheadOfTheServerAndIsCorrectedOnce) {
    Tick(); // puts him at his start
    Stick->SetWalkAxis({1, 0});
    for (int i = 0; i < 60; ++i) Tick();
    EXPECT_GT(Decided.rbegin()->second.x, 10);
    // The count keeps the loop from passing without having compared anything.
    int compared = 0;
    for (const auto& [frame, position] : Decided)
        if (const auto predicted = Predicted.find(frame); frame > 0 && predicted != Predicted.end()) {
            ASSERT_EQ(position, predicted->second) << "frame " << frame;
            ++compared;
        }
    EXPECT_GT(compared, 50);

    // Somebody pushes him on the server.
    User.Player.ServerPhysicBody->ForceSetPosition(User.Player.ServerPhysicBody->Position() +
                                                   Vector2(0, 0.5f));
    // He walks along x, so y changes only when the client is corrected. One change to exactly 0.5
    // means that the whole shift came in a single step and later predictions agreed with the
    // server.
    int corrections = 0;
    for (int i = 0; i < 30; ++i) {
        const float before = Own->ClientPhysicBody->Position().y;
        Tick();
        if (Own->ClientPhysicBody->Position().y != before) ++corrections;
    }
    EXPECT_EQ(corrections, 1);
    EXPECT_EQ(Own->ClientPhysicBody->Position().y, 0.5f);
}

TEST_F(OwnPlayer, StandsWhileHeCantWalkAndComesBackAtHisStart) {
    Tick();
    Stick->SetWalkAxis({1, 0});
    Stick->SetAttackAxis({-1, 0});
    for (int i = 0; i < 20; ++i) Tick();
    // Two units in 20 ticks are 0.1 a tick, so the tolerance is two ticks of walking.
    EXPECT_NEAR(Own->Position().x, 2, 0.2f) << "backwards he has half his speed";

    // The stick still points right, so only the server's change can stop him. The first six ticks
    // let it reach the client and settle; the next five must not move him at all.
    const auto expectStanding = [this] {
        for (int i = 0; i < 2 * Delay; ++i) Tick();
        const auto place = Own->Position();
        for (int i = 0; i < 5; ++i) Tick();
        EXPECT_EQ(Own->Position(), place);
    };
    User.Player.SetCurrentCapabilities(Actors::Capabilities::UsePerk);
    expectStanding();
    User.Player.SetCurrentCapabilities(Actors::Capabilities::PlayerCapabilitySet);
    User.Player.SetIsDead(true);
    expectStanding();

    // The stick is released so that he doesn't walk off again, and both server positions are set
    // before he is revived.
    Stick->SetWalkAxis({});
    User.Player.SetStartPosition({5, 5});
    User.Player.ServerMovementController->ForceSetPosition({5, 5});
    User.Player.SetIsDead(false);
    for (int i = 0; i < 2 * Delay; ++i) Tick();
    EXPECT_EQ(Own->Position(), Vector2(5, 5));
    EXPECT_EQ(Own->ClientPhysicBody->Position(), Vector2(5, 5));
}

TEST_F(OwnPlayer, DropsAnAttackThatTheServerCancels) {
    Tick();
    Stick->SetAttackAxisCurrentType(Input::ActiveAttackAxis::Main);
    Stick->SetAttackAxisState(Input::InputAxisState::AutoShoot);
    // The stick fires in the first tick alone; the others let the server hear of the attack before
    // it is cancelled.
    for (int i = 0; i < Delay + 2; ++i) {
        Tick();
        Stick->SetAttackAxisState(Input::InputAxisState::None);
    }
    User.Main.ServerCancelActions();
    const auto& weapon =
        dynamic_cast<const WeaponSystem::ClientWeaponOwn&>(*Own->CurrentClientWeaponsAdapter()->MainWeapon());
    for (int i = 0; i < 20 && weapon.CurrentServerState() != WeaponSystem::WeaponServerStates::Canceled; ++i)
        Tick();
    EXPECT_FALSE(weapon.IsActing());

    const auto errors = Log().Lines(Core::LogLevel::Error).size();
    Stick->SetAttackAxisState(Input::InputAxisState::AutoShoot);
    // The guest ticks without the wires, so the new state can come only from its own prediction.
    Guest.Tick(); // the next message is late
    EXPECT_EQ(weapon.CurrentServerState(), WeaponSystem::WeaponServerStates::BeforeShootDelay);
    EXPECT_EQ(Log().Lines(Core::LogLevel::Error).size(), errors) << "he may shoot again at once";
}

/// His weapon aims for 200 ms and has two cells.
class Marksman : public OwnPlayer {
protected:
    Marksman()
        : OwnPlayer([](auto& definitions) {
            using enum Game::Common::Definitions::Models::Attributes::AttributeType;
            auto& weapon = *definitions.Customization->WeaponDefs[Content::MainWeapon];
            weapon.AttributeBaseValues[WeaponAimDelayMs] = 200;
            weapon.AttributeBaseValues[WeaponClipCells] = 2;
            // A spent cell needs 100 seconds to recover, so no refill blurs the count of shots.
            weapon.AttributeBaseValues[WeaponClipCellRecoveryDelayMs] = 100'000;
        }) {}

    void Hold(Input::ActiveAttackAxis axis, Input::InputAxisState state) {
        Stick->SetAttackAxisCurrentType(axis);
        Stick->SetAttackAxis({1, 0});
        Stick->SetAttackAxisState(state);
    }
    // The cast throws std::bad_cast for another kind of weapon. In Marksman this name hides the
    // map that Tick fills.
    WeaponSystem::ClientWeaponOwn& Predicted(Link<WeaponSystem::BaseWeaponSyncModel> weapon) {
        return dynamic_cast<WeaponSystem::ClientWeaponOwn&>(*weapon);
    }
};

TEST_F(Marksman, AimsOnceAndShootsUntilHisClipIsEmpty) {
    Tick();
    // The stick stays held, so it is the clip that must end the shooting: two cells give exactly
    // two shots in 40 ticks. Aiming keeps the first from coming before tick 4.
    Hold(Input::ActiveAttackAxis::Main, Input::InputAxisState::ManualShootHold);
    std::vector<int> shots;
    for (int tick = 1; tick <= 40; ++tick) {
        Tick();
        if (Stick->ShootWasMade()) shots.push_back(tick);
    }
    ASSERT_EQ(shots.size(), 2u);
    EXPECT_GE(shots[0], 4);
    EXPECT_LE(shots[1] - shots[0], 6) << "without aiming again";

    // He dies and revives on the server, with a round trip after each so that the client sees
    // both.
    for (const bool isDead : {true, false}) {
        User.Player.SetIsDead(isDead);
        for (int i = 0; i < 2 * Delay; ++i) Tick();
    }
    int more = 0;
    // The increment runs after each Tick, so the last tick's flag is counted too.
    for (int i = 0; i < 20; ++i, more += Stick->ShootWasMade()) Tick();
    EXPECT_GT(more, 0) << "he comes back with a full clip";
}

TEST_F(Marksman, LeavesAnAttackForHisRageOrWhenHeDies) {
    Tick();
    const auto& adapter = *Own->CurrentClientWeaponsAdapter();
    auto& main = Predicted(adapter.MainWeapon());
    auto& rage = Predicted(adapter.RageWeapon());
    Hold(Input::ActiveAttackAxis::Main, Input::InputAxisState::AutoShoot);
    Tick();
    EXPECT_TRUE(main.IsActing());
    // Changed on the client's copy and checked after one tick, sooner than the server could
    // answer, so the client itself must drop the attack.
    Own->PutCurrentCapabilities(Actors::Capabilities::UseRage);
    Tick();
    EXPECT_FALSE(main.IsActing());
    // The stick still asks for the main weapon, so its attack starts again once the capabilities
    // allow it.
    Own->PutCurrentCapabilities(Actors::Capabilities::PlayerCapabilitySet);
    Tick();
    EXPECT_EQ(adapter.GetShootingWeapon().ToEntity(), &main);
    Hold(Input::ActiveAttackAxis::Rage, Input::InputAxisState::AutoShoot);
    Tick();
    EXPECT_FALSE(main.IsActing());
    EXPECT_EQ(adapter.GetShootingWeapon().ToEntity(), &rage);
    Own->PutIsDead(true);
    Tick();
    EXPECT_FALSE(rage.IsActing());
    EXPECT_FALSE(Stick->ShootWasMade());
}

TEST_F(OwnPlayer, SeesHisShotAtOnce) {
    Tick();
    Stick->SetAttackAxisCurrentType(Input::ActiveAttackAxis::Main);
    Stick->SetAttackAxisState(Input::InputAxisState::AutoShoot);
    std::vector<std::string> client, server;
    const auto note = [](std::vector<std::string>& states, WeaponSystem::WeaponServerStates state) {
        states.push_back(Core::NameOf(state));
    };
    for (int i = 0; i < 14; ++i) {
        Tick();
        Stick->SetAttackAxisState(Input::InputAxisState::None);
        note(client, Own->CurrentClientWeaponsAdapter()->MainWeapon()->CurrentServerState());
        note(server, User.Main.CurrentServerState());
    }
    // The client starts in entry 0. The server hears of it three ticks later, so entries 3 to 7 of
    // its list must hold the same five states.
    const std::vector<std::string> attack{"BeforeShootDelay", "BeforeShootDelay", "Shoot", "Shoot", "Shoot"};
    EXPECT_TRUE(std::ranges::equal(std::span(client).first(5), attack)) << testing::PrintToString(client);
    EXPECT_TRUE(std::ranges::equal(std::span(server).subspan(Delay, 5), attack))
        << testing::PrintToString(server);
    EXPECT_EQ(client.back(), "Idle") << "the server has confirmed it";
    EXPECT_EQ(User.Main.Shots, 1);
}

TEST_F(OwnPlayer, GivesUpWhatTheServerRefuses) {
    Tick();
    User.Player.PutCurrentCapabilities(Actors::Capabilities::Movement); // the client hasn't heard of it
    Stick->SetAttackAxisCurrentType(Input::ActiveAttackAxis::Main);
    Stick->SetAttackAxisState(Input::InputAxisState::AutoShoot);
    auto& weapon =
        dynamic_cast<WeaponSystem::ClientWeaponOwn&>(*Own->CurrentClientWeaponsAdapter()->MainWeapon());
    Tick();
    Stick->SetAttackAxisState(Input::InputAxisState::None);
    ASSERT_TRUE(weapon.IsActing());
    int ticks = 0;
    // Counts how long the client holds on to its attack; the limit of 100 only keeps the test from
    // hanging.
    for (; weapon.IsActing() && ticks < 100; ++ticks) Tick();
    EXPECT_EQ(ticks, 5 + 10);
    EXPECT_EQ(User.Main.Shots, 0);
}

// Works without the fixture, which joins its user before the snapshot. Here the snapshot comes
// first, so the player must be built from the news alone.
TEST(LateUser, IsCompleteWhenHeComesByEvents) {
    const Content content;
    Server match;
    Client guest;
    guest.Hear(match.Snapshot(1));
    const auto user = Join(match.Core, 1, {2, 3});
    guest.Hear(match.News(1));
    const auto& own = guest.Mirror<Player<Side::Client>>(user.Player);
    ASSERT_TRUE(own.ClientState);
    EXPECT_EQ(own.Profile()->MoveSpeed(), 4);
    EXPECT_EQ(own.MaxHealth(), 100);
}

// A target for automatic aiming whose kind, place and vulnerability the test sets. Impacts leave
// it unchanged.
class Zombie final : public Entity, public Impacts::IUniversalImpactApi {
    CLASS(Zombie, Entity, Impacts::IUniversalImpactApi)
public:
    Game::Common::Definitions::Enums::ActorType ActorType() const override { return Type; }
    Vector2 Position() const override { return Place; }
    float Radius() const override { return 0.3f; }
    bool CanReceiveDamage() const override { return !IsSafe; }
    void Impact(const Impacts::ImpactData&) override {}

    Game::Common::Definitions::Enums::ActorType Type = Game::Common::Definitions::Enums::ActorType::Enemy;
    Vector2 Place;
    bool IsSafe = false;
};
MEMBERS(Zombie);

struct Hedge : PhysicSystem::IBodyOwner, Actors::IObstacle {};

TEST_F(OwnPlayer, SticksBecomeInput) {
    Tick();
    auto& container = Guest.Core.Container;
    auto& sticks = container.Create<Input::InputManagerEntity>([&](auto& made) { made.SetPlayer(*Own); });
    // Own stands at (0, 0). The two actors at distance 1 are no targets: one is a player, the
    // other can't be damaged. Of the rest, the one at distance 3 beats the one at 5, hence the
    // attack axis (0, -1).
    container.Create<Zombie>([](Zombie& far) { far.Place = {0, 5}; });
    container.Create<Zombie>([](Zombie& near) { near.Place = {0, -3}; });
    container.Create<Zombie>([](Zombie& player) {
        player.Place = {1, 0};
        player.Type = Game::Common::Definitions::Enums::ActorType::Player;
    });
    container.Create<Zombie>([](Zombie& safe) {
        safe.Place = {-1, 0};
        safe.IsSafe = true;
    });
    sticks.SetPerkRawAxis({0, 1});
    sticks.SetPerkAxisState(Input::InputAxisState::ManualShoot);
    sticks.SetMainWeaponAxisState(Input::InputAxisState::AutoShoot);
    sticks.SetMainWeaponAxisState(Input::InputAxisState::None); // waits for the calculation
    sticks.CalculateInput();
    EXPECT_EQ(Stick->AttackAxisState(), Input::InputAxisState::AutoShoot);
    EXPECT_EQ(Stick->AttackAxis(), Vector2(0, -1));
    EXPECT_EQ(Stick->PerkAxis(), Vector2(0, 1));
    EXPECT_EQ(Stick->PerkAxisState(), Input::InputAxisState::ManualShoot);
    // The release set before the first calculation shows only now, so a quick tap isn't lost. The
    // perk falls back to None without being released.
    sticks.CalculateInput();
    EXPECT_EQ(Stick->AttackAxisState(), Input::InputAxisState::None);
    EXPECT_EQ(Stick->PerkAxisState(), Input::InputAxisState::None);
    sticks.SetPerkRawAxis({0, 1});
    sticks.SetPerkAxisState(Input::InputAxisState::AutoShootHold);
    sticks.CalculateInput();
    EXPECT_EQ(Stick->PerkAxis(), Vector2()) << "it finds its aim itself";

    Hedge fence;
    // The normal points away from the fence and the stick leans into it. The axis comes out turned
    // along the fence, at about 105 degrees, on the side to which the raw y of 0.1 leans.
    Own->ClientMovementController->LastObstacleCollisionInfo = PhysicSystem::CollisionInfo{&fence, {1, 0}};
    sticks.SetWalkRawAxis({-1, 0.1f});
    sticks.CalculateInput();
    EXPECT_EQ(Stick->WalkAxis(), Vector2(-0.26f, 0.97f));
    Own->SetStatusEffectHolderBase(container.Create<StatusEffectHolder<Side::Client>>());
    // Ink reverses the axis after the fence has turned it: the result is the exact opposite of the
    // one above.
    Own->StatusEffectHolderBase()->StatusEffects()->Add(StatusEffectType::Ink,
                                                        container.Create<StatusEffect<Side::Client>>());
    sticks.CalculateInput();
    EXPECT_EQ(Stick->WalkAxis(), Vector2(0.26f, -0.97f));
}

TEST_F(OwnPlayer, TheTutorialTakesAWayOfShootingAway) {
    auto& sticks = Guest.Core.Container.Create<Input::InputManagerTutorialEntity>(
        [&](auto& made) { made.SetPlayer(*Own); });
    // The forbidden way of shooting becomes None at once, without a calculation, while automatic
    // shooting passes unchanged.
    sticks.IsManualShootDisabled = true;
    sticks.SetMainWeaponAxisState(Input::InputAxisState::ManualShootHold);
    EXPECT_EQ(sticks.AttackAxisState(), Input::InputAxisState::None);
    sticks.SetMainWeaponAxisState(Input::InputAxisState::AutoShootHold);
    EXPECT_EQ(sticks.AttackAxisState(), Input::InputAxisState::AutoShootHold);
}

} // namespace
} // namespace World
