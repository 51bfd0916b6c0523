/*
 * Lets a seeded pilot play on a client that predicts its own movement and shots, while a slow
 * network separates it from the server. TickGuest moves the shared clock, delivers the server's
 * news and runs the client; TickServer then delivers the client's messages, moves the enemies,
 * runs the match and sends its news. The test compares what the client predicted with what it got,
 * and the frames in which weapons fired on both sides. In the end it lets the wires run empty and
 * expects both worlds to be equal.
 */
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Client/ClientSide/ClientGameSession.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"
#include "tests/World/Server/Participant.h"

#include <gtest/gtest.h>

namespace World {
namespace {

using Game::Common::Protocol::PlayerMessage;
using Input::InputAxisState;
using WeaponSystem::WeaponServerStates;

/// A mobile network. Its clock counts milliseconds.
class Network final : public Game::Client::ClientSide::Ether::IClientBattleNetwork {
public:
    void Send(PlayerMessage& message) override {
        // The cast throws for any message but a ReadyMsg. Formatting at once fixes the content as
        // it was when sent, and puts the real serialisation on the way.
        const Core::Poly<PlayerMessage> ready(dynamic_cast<Protocol::ReadyMsg&>(message));
        ToServer.Send(Now, Core::PlayerProto::Format(ready));
    }
    void Deliver() {
        ToClient.Deliver(Now, [this](const Bytes& bytes) {
            OnPlayerMessage.Invoke(
                Core::PlayerProto::Reader(bytes).Read<Core::Poly<PlayerMessage>>().Share());
        });
    }
    void Dispose() override {}

    int Now = 0;
    Wire ToServer{100, 30}, ToClient{100, 30};
};

/// Uses all sticks, by a seed.
class Pilot {
public:
    // The engine has a fixed seed and Below takes a plain remainder, so a run repeats the same
    // choices on every platform. The distributions of the standard library would not promise that.
    explicit Pilot(Input::IUserInputController& sticks) : _sticks(sticks) {}

    void Play(Vector2 position) {
        // Beyond 15 units he walks back to the origin, which keeps him among the obstacles. Closer
        // in he changes his mind in one tick of eight on average, and one such change in six makes
        // him stand still.
        if (position.Magnitude() > 15)
            _sticks.SetWalkRawAxis(-position.Normalized());
        else if (Below(8) == 0)
            _sticks.SetWalkRawAxis(Below(6) ? Direction() : Vector2());
        // The counter starts at 0, so the first call acts at once. A drawn 3 holds the sticks for
        // three more calls, and the fourth draws anew.
        if (_ticksLeft-- > 0) return;
        // Both weapons are released before one is chosen, so a change from one to the other never
        // leaves both held.
        ReleaseWeapons();
        _ticksLeft = Below(20);
        const auto state = static_cast<InputAxisState>(Below(7));
        if (Below(4)) {
            _sticks.SetMainWeaponRawAxis(Direction());
            _sticks.SetMainWeaponAxisState(state);
        } else {
            _sticks.SetRageWeaponRawAxis(Direction());
            _sticks.SetRageWeaponAxisState(state);
        }
    }
    void Rest() {
        ReleaseWeapons();
        _sticks.SetWalkRawAxis({});
    }

private:
    int Below(unsigned end) { return static_cast<int>(_engine() % end); }
    Vector2 Direction() { return Vector2::DegreeToVector2(static_cast<float>(Below(360))); }
    void ReleaseWeapons() {
        _sticks.SetMainWeaponAxisState(InputAxisState::None);
        _sticks.SetRageWeaponAxisState(InputAxisState::None);
    }

    Input::IUserInputController& _sticks;
    std::mt19937 _engine{1};
    int _ticksLeft = 0;
};

/// The frames in which a weapon began to shoot.
class Shots {
public:
    void Note(int frame, WeaponServerStates state) {
        // The exchange runs on every call, so the last state stays current even when nothing is
        // recorded. If frames 6 and 7 shoot, 8 doesn't and 9 does, the list gets 6 and 9.
        if (std::exchange(_last, state) != state && state == WeaponServerStates::Shoot)
            Frames.push_back(frame);
    }
    std::vector<int> Frames;

private:
    WeaponServerStates _last{};
};

struct Fence : PhysicSystem::IBodyOwner, Actors::IObstacle {};

/// A user among moving enemies and obstacles, whose client is far from the server.
class DistantPlayer : public testing::Test {
protected:
    static constexpr int RageEnergy = 60;

    Content Definitions{[](auto& definitions) {
        using enum Game::Common::Definitions::Models::Attributes::AttributeType;
        auto& weapon = *definitions.Customization->WeaponDefs[Content::MainWeapon];
        weapon.AfterShootDelayMs = 300;
        weapon.HasDelayForAutoAim = true;
        weapon.AttributeBaseValues[WeaponBurstCount] = 3;
        weapon.AttributeBaseValues[WeaponBurstDelayMs] = 80;
        weapon.AttributeBaseValues[WeaponAimDelayMs] = 200;
        weapon.AttributeBaseValues[WeaponClipCells] = 3;
        weapon.AttributeBaseValues[WeaponClipCellRecoveryDelayMs] = 1000;
    }};
    Server Match;
    Participant User = Join(Match.Core, 1, {0, 0});

    RavuVeva Guest{Match.Core.LoopProvider.TickDuration, PlayersOfClient(1), Side::Client};
    // The client has a physics world of its own with the server's tick duration, because it works
    // out its collisions itself.
    PhysicSystem::TarsWorldAdapter GuestPhysics{Core::LogManager::GetLogger("World.Client"),
                                                Match.Core.LoopProvider.TickDuration};
    Core::Ref<Network> Air = Core::Make<Network>();
    Game::Client::ClientSide::ClientGameSession Session{Guest, Air};
    Player<Side::Client>* Own = nullptr;

    Fence Obstacle;
    std::vector<Core::Ref<PhysicSystem::IPhysicBody>> Obstacles;

    struct {
        Shots Main, Rage;
    } Shown, Fired;

    void SetUp() override {
        Guest.Container.AddService<PhysicSystem::IPhysicWorldAdapter>(GuestPhysics);
        for (int i = 0; i < 20; ++i) Match.Core.Container.Create<Enemy<Side::Server>>();
        for (int i = 0; i < 100; ++i) {
            // The obstacles wind outwards in a spiral, from 2 units to 2 + 99 * 0.2 = 21.8, past
            // the 15 at which the pilot turns back. Both worlds get the same ones, or the
            // prediction would collide differently from the server.
            const Vector2 place = Vector2::DegreeToVector2(i * 67.0f) * (2 + i * 0.2f);
            for (auto* world : {&Match.Physics, &GuestPhysics})
                Obstacles.push_back(world->CreateRectanglePhysicBody(
                    &Obstacle, {0.5f, 0.7f}, place, i * 25.0f, PhysicSystem::LogicalBodyTypes::Obstacle));
        }
        User.Profile.RageModel()->SetMaxEnergyCount(RageEnergy);

        // The snapshot needs time on the wire, so the client ticks alone until its player appears.
        // Own is still null during these ticks, and TickGuest then skips the weapons.
        Air->ToClient.Send(0, Match.Snapshot(1));
        while (Guest.Domain.All<Player<Side::Client>>().empty()) TickGuest();
        Own = Guest.Domain.Get<Player<Side::Client>>().Get();
        Own->ConnectClientsWeapons();
    }

    void TickServer() {
        Air->ToServer.Deliver(Air->Now, [this](const Bytes& message) {
            Match.Hear(1, message);
            // The frame is the client's own number, carried in its input. Shots on both sides are
            // therefore counted in the same frames, and the delay of the wire drops out of the
            // comparison.
            const int frame = User.Input.FrameIdx();
            Fired.Main.Note(frame, User.Main.CurrentServerState());
            Fired.Rage.Note(frame, User.Rage.CurrentServerState());
        });
        const int tick = Match.Core.LoopProvider.CurrentTick();
        for (const auto enemy : Match.Core.Domain.All<Enemy<Side::Server>>()) {
            // Each enemy circles the origin at 8 units, one degree per tick, and the ids spread
            // them over the circle.
            const auto way = Vector2::DegreeToVector2(static_cast<float>(tick + enemy->Node.Id * 40));
            enemy->SetSyncedKinematicsPv(
                Game::Common::Protocol::SyncOptimizations::SyncedKinematicsPv::FromVectors(way * 8, way));
        }
        auto& rage = *User.Profile.RageModel();
        // One unit of energy per tick refills an empty weapon in 60 ticks, so the rage weapon can
        // be used again and again.
        rage.SetCurrentEnergyCount(std::min(rage.CurrentEnergyCount() + 1, RageEnergy));
        Match.Tick();
        Air->ToClient.Send(Air->Now, Match.News(1));
    }

    void TickGuest() {
        // The clock for both sides moves here and not in TickServer, so one TickBoth is one step
        // of time.
        Air->Now += TickMs;
        Air->Deliver();
        const int frame = Guest.Container.CurrentFrameId = Guest.LoopProvider.CurrentTick() + 1;
        Guest.LoopProvider.Update();
        if (!Own) return;
        const auto& weapons = *Own->CurrentClientWeaponsAdapter();
        Shown.Main.Note(frame, weapons.MainWeapon()->CurrentServerState());
        Shown.Rage.Note(frame, weapons.RageWeapon()->CurrentServerState());
    }

    struct Tick {
        float Correction; // of where he was about to be
        bool IsStopped;   // by an obstacle
    };
    Tick TickBoth() {
        // This must be read before the tick, which moves the body on. Rounding brings it to the
        // precision of the positions it is compared with.
        const Vector2 expected = Own->ClientPhysicBody->Position().Round();
        TickGuest();
        TickServer();
        return {Distance(Own->ClientState->Position(), expected),
                Own->ClientMovementController->LastObstacleCollisionInfo.has_value()};
    }
    /// Along the axis on which it is greater, like the prediction.
    static float Distance(Vector2 a, Vector2 b) { return std::max(std::abs(a.x - b.x), std::abs(a.y - b.y)); }
};

// One step of 0.01, with a little room for float errors.
constexpr float Hundredth = 0.0101f;

/// Each at its time, ahead of the server or when that has told of it.
void ExpectShown(const Shots& fired, const Shots& shown) {
    constexpr int RoundTrip = 10;
    auto next = shown.Frames.begin();
    for (const int frame : fired.Frames) {
        // Takes the first shown shot that isn't too early, and it must not be too late either.
        // With 12, 28 and 47 shown, a shot fired in frame 30 skips 12 and takes 28.
        next = std::find_if(next, shown.Frames.end(), [&](int each) { return each >= frame - RoundTrip; });
        ASSERT_TRUE(next != shown.Frames.end() && *next <= frame + RoundTrip) << "frame " << frame;
        // A shown shot may answer for one fired shot only.
        ++next;
    }
}

TEST_F(DistantPlayer, StaysInStepForTwoMinutes) {
    Pilot pilot(
        Guest.Container.Create<Input::InputManagerEntity>([&](auto& sticks) { sticks.SetPlayer(*Own); }));
    TickBoth(); // puts him at his start
    int collisions = 0;
    for (int time = 0; time < 2 * 60 * 1000; time += TickMs) {
        pilot.Play(Own->Position());
        const auto [correction, isStopped] = TickBoth();
        ASSERT_LE(correction, Hundredth) << "after " << time << " ms";
        collisions += isStopped;
    }
    // Without these counts the test could pass although he hardly met an obstacle or fired a
    // weapon.
    EXPECT_GT(collisions, 100);
    EXPECT_GT(Fired.Main.Frames.size(), 100u);
    EXPECT_GT(Fired.Rage.Frames.size(), 10u);
    ExpectShown(Fired.Main, Shown.Main);
    ExpectShown(Fired.Rage, Shown.Rage);

    // Somebody pushes him on the server, again and again.
    for (int tick = 0; tick < 400; ++tick) {
        // Ten pushes of half a unit, made on the server alone, so the client can't foresee them.
        // Corrections aren't checked meanwhile; he only has to be in the right place after he has
        // rested.
        if (auto& body = *User.Player.ServerPhysicBody; tick % 40 == 0)
            body.ForceSetPosition(body.Position() + Vector2(0, 0.5f));
        pilot.Play(Own->Position());
        TickBoth();
    }
    pilot.Rest();
    for (int tick = 0; tick < 20; ++tick) TickBoth();
    EXPECT_LE(Distance(Own->Position(), User.Player.ServerPosition()), Hundredth);

    for (int tick = 0; tick < 20; ++tick) TickGuest(); // hears the last of the server
    Air->Now += 1000;
    // The server doesn't tick any more. It only hears the input that was still on its way, which a
    // second later is all due, so nothing new arises that the client would miss.
    Air->ToServer.Deliver(Air->Now, [this](const Bytes& message) { Match.Hear(1, message); });
    EXPECT_EQ(Difference(Match.Core, Guest), "");
}

} // namespace
} // namespace World
