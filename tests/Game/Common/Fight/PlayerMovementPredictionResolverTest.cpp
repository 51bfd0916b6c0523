/*
 * Checks that a predicting client is corrected only when the server's state differs from what it
 * foresaw. Tick steps two equal worlds, feeds the server late inputs, hands the resolver late
 * server states and notes the frames in which the client's position was changed. Frames must start
 * at 0 and rise by one, since they index the stored inputs and states.
 */
#include "Game/Common/Fight/PredictionDependent/PlayerMovementPredictionResolver.h"
#include "Game/Common/Fight/PhysicSystem/TarsWorldAdapter.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::PredictionDependent {

using Base::Vector2;
using PhysicSystem::LogicalBodyTypes;

/// One player in two worlds. The server gets each input and the client each state three ticks later.
class PredictionTest : public testing::Test {
protected:
    struct Side {
        // World must stand before Wall and Body, which are created from it.
        explicit Side(LogicalBodyTypes type)
            : World(Core::LogManager::GetLogger<Side>(), Core::TimeSpan::FromMilliseconds(50))
            , Wall(
                  World.CreateRectanglePhysicBody(nullptr, {1, 1}, {5, 0.4f}, 30, LogicalBodyTypes::Obstacle))
            , Body(World.CreateCirclePhysicBody(nullptr, 0.3f, {0, 0}, type)) {}

        PhysicSystem::TarsWorldAdapter World;
        Core::Ref<PhysicSystem::IPhysicBody> Wall, Body;
    };

    // Takes the state before the body moves, rounded alike on both sides so that they can be
    // compared.
    MovementState Begin(Side& side, int frame, Vector2 velocity) {
        side.Body->SetVelocity(velocity.Round());
        return {.FrameIdx = frame, .Position = side.Body->Position().Round(), .Velocity = velocity.Round()};
    }

    void Tick(int frame, Vector2 velocity) {
        constexpr int delay = 3;
        _inputs.push_back(velocity);
        // In frame 10 the server works on input 7 and the client hears of state 4. Before frame 6
        // there is none, which FrameIdx -1 stands for.
        if (frame >= delay) {
            _serverStates.push_back(Begin(Server, frame - delay, _inputs[frame - delay]));
            Server.Body->ForceSeparateBodyUpdate();
        }
        auto state = Begin(Client, frame, velocity);
        // Copied first, because the resolver changes the state in place.
        const auto predicted = state.Position;
        if (frame >= 2 * delay)
            Resolver.CorrectClientCurrentStates(state, _serverStates[frame - 2 * delay]);
        else
            Resolver.CorrectClientCurrentStates(state, {.FrameIdx = -1});
        if (!state.Position.Equals(predicted)) Corrections.push_back(frame);
        Client.Body->ForceSeparateBodyUpdate();
    }

    ::Core::RecordedLog& Log = World::Log();
    Side Server{LogicalBodyTypes::Player}, Client{LogicalBodyTypes::PlayerClient};
    PlayerMovementPredictionResolver Resolver{Client.Body};
    std::vector<int> Corrections;

private:
    std::vector<Vector2> _inputs;
    std::vector<MovementState> _serverStates;
};

TEST_F(PredictionTest, CorrectsOnceWhenOnlyTheServerMovedThePlayer) {
    int frame = 0;
    for (; frame < 60; ++frame) Tick(frame, {4, 0}); // along the wall too
    EXPECT_TRUE(Corrections.empty());

    // The server is about to work on frame 57; its state of that frame reaches the client in tick 63.
    Server.Body->ForceSetPosition(Server.Body->Position() + Vector2(0, -0.5f));
    // The walk turns round at frame 60, between the push and its arrival, so the correction must
    // allow for both directions or more would follow.
    for (; frame < 80; ++frame) Tick(frame, {-4, 0});
    EXPECT_EQ(Corrections, std::vector{63});

    // Ten frames of rest outlast the delay, so the server has finished the last movement.
    for (; frame < 90; ++frame) Tick(frame, {0, 0});
    EXPECT_LT(Vector2::Distance(Client.Body->Position(), Server.Body->Position()), 0.02f);
}

TEST_F(PredictionTest, ForgetsWhatCameBeforeAReset) {
    for (int frame = 0; frame < 10; ++frame) Tick(frame, {4, 0});
    Server.Body->ForceSetPosition({-3, 0});
    Resolver.Reset();
    // Ticks 10 to 15 bring states 4 to 9, from before the reset. Those from 7 on already hold the
    // new place but are ignored; frame 10 arrives in tick 16.
    for (int frame = 10; frame < 16; ++frame) Tick(frame, {4, 0});
    EXPECT_TRUE(Corrections.empty());
    Tick(16, {4, 0});
    EXPECT_EQ(Corrections, std::vector{16});
}

} // namespace Game::Common::Fight::PredictionDependent
