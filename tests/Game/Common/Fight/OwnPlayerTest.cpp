#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

/// A user at (0, 0) whose messages need some ticks, each way.
class OwnPlayer : public testing::Test {
protected:
    static constexpr int Delay = 3;

    Content Definitions;
    Server Match;
    Client Guest;
    Wire ToServer{Delay}, ToClient{Delay};
    Participant User = Match.Join(1, {0, 0});
    Player<Side::Client>* Own = nullptr;
    Input::InputDTO* Stick = nullptr;
    std::map<int, Vector2> Predicted, Decided; // by frame

    void SetUp() override {
        Guest.Hear(Match.Snapshot(1));
        Own = &Guest.Mirror<Player<Side::Client>>(User.Player);
        Stick = Own->Profile()->Input().Get();
        Own->ConnectClientsWeapons();
    }

    void Tick() {
        const int tick = Guest.Core.LoopProvider.CurrentTick() + 1;
        ToClient.Deliver(tick, [&](const Bytes& message) { Guest.Hear(message); });
        Guest.Tick();
        ToServer.Send(tick, Guest.News());
        Predicted[Own->ClientState->FrameIdx] = Own->ClientState->Position();
        ToServer.Deliver(tick, [&](const Bytes& message) {
            Match.Hear(1, message);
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
    int corrections = 0;
    for (int i = 0; i < 30; ++i) {
        const float before = Own->ClientPhysicBody->Position().y;
        Tick();
        if (Own->ClientPhysicBody->Position().y != before) ++corrections;
    }
    EXPECT_EQ(corrections, 1);
    EXPECT_EQ(Own->ClientPhysicBody->Position().y, 0.5f);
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
    for (; weapon.IsActing() && ticks < 100; ++ticks) Tick();
    EXPECT_EQ(ticks, 5 + 10);
    EXPECT_EQ(User.Main.Shots, 0);
}

class Zombie final : public Entity, public Impacts::IUniversalImpactApi {
    CLASS(Zombie, Entity, Impacts::IUniversalImpactApi)
public:
    Game::Common::Definitions::Enums::ActorType ActorType() const override { return Type; }
    Vector2 Position() const override { return Place; }
    float Radius() const override { return 0.3f; }
    bool CanReceiveDamage() const override { return true; }
    void Impact(const Impacts::ImpactData&) override {}

    Game::Common::Definitions::Enums::ActorType Type = Game::Common::Definitions::Enums::ActorType::Enemy;
    Vector2 Place;
};
MEMBERS(Zombie);

struct Fence : PhysicSystem::IBodyOwner, Actors::IObstacle {};

TEST_F(OwnPlayer, SticksBecomeInput) {
    Tick();
    auto& container = Guest.Core.Container;
    auto& sticks = container.Create<Input::InputManagerEntity>([&](auto& made) { made.SetPlayer(*Own); });
    container.Create<Zombie>([](Zombie& far) { far.Place = {0, 5}; });
    container.Create<Zombie>([](Zombie& near) { near.Place = {0, -3}; });
    container.Create<Zombie>([](Zombie& player) {
        player.Place = {1, 0};
        player.Type = Game::Common::Definitions::Enums::ActorType::Player;
    });
    sticks.SetMainWeaponAxisState(Input::InputAxisState::AutoShoot);
    sticks.SetMainWeaponAxisState(Input::InputAxisState::None); // waits for the calculation
    sticks.CalculateInput();
    EXPECT_EQ(Stick->AttackAxisState(), Input::InputAxisState::AutoShoot);
    EXPECT_EQ(Stick->AttackAxis(), Vector2(0, -1));
    sticks.CalculateInput();
    EXPECT_EQ(Stick->AttackAxisState(), Input::InputAxisState::None);

    Fence fence;
    Own->ClientMovementController->LastObstacleCollisionInfo = PhysicSystem::CollisionInfo{&fence, {1, 0}};
    sticks.SetWalkRawAxis({-1, 0.1f});
    sticks.CalculateInput();
    EXPECT_EQ(Stick->WalkAxis(), Vector2(-0.26f, 0.97f));
    Own->SetStatusEffectHolderBase(container.Create<StatusEffectHolder<Side::Client>>());
    Own->StatusEffectHolderBase()->StatusEffects()->Add(StatusEffectType::Ink,
                                                        container.Create<StatusEffect<Side::Client>>());
    sticks.CalculateInput();
    EXPECT_EQ(Stick->WalkAxis(), Vector2(0.26f, -0.97f));
}

} // namespace
} // namespace World
