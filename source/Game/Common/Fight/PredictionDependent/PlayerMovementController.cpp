/*
 * Turns a player's input into the velocity of a body and records in the player's state where that
 * body stands. Update is called for each frame but doesn't move the body itself: it sets the
 * velocity and stores the position reached so far. On a client that isn't an embedded bot, the
 * result is then corrected against the server's state.
 */
#include "Game/Common/Fight/PredictionDependent/PlayerMovementController.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"

namespace Game::Common::Fight::PredictionDependent {

using Base::Mathf;
using Base::Vector2;

PlayerMovementController::PlayerMovementController(Link<Input::InputDTO> input,
                                                   Core::Ptr<PlayerState> clientState,
                                                   Link<PlayerState> serverState,
                                                   Core::Ref<PhysicSystem::IPhysicBody> body, float moveSpeed,
                                                   bool isClient, bool isEmbeddedBot)
    : _input(input)
    , _clientState(clientState)
    , _serverState(serverState)
    , _physicBody(std::move(body))
    , _moveSpeed(moveSpeed)
    , _isClient(isClient)
    , _isEmbeddedBot(isEmbeddedBot)
    , _collided(_physicBody->OnStaticObjectCollision.Add(
          [this](const PhysicSystem::CollisionInfo& collision) { LastObstacleCollisionInfo = collision; })) {
    // Only a client with a real player predicts, so elsewhere the resolver stays empty and each
    // use checks for it.
    if (isClient && !isEmbeddedBot) _playerMovementPredictionResolver.emplace(_physicBody);
}

PlayerMovementController::~PlayerMovementController() {
    // The body is shared and may outlive this controller, whose address the listener holds.
    _physicBody->OnStaticObjectCollision.Remove(_collided);
}

void PlayerMovementController::Update(int frameIdx, bool canMove, bool wasTeleportedRecently) {
    if (!canMove) {
        StopMovement();
        if (_isClient && wasTeleportedRecently) ForceSyncClientPositionWithServer();
        return;
    }
    // On the server an embedded bot isn't driven by this input, so its state and body are left
    // alone.
    if (!_isClient && _isEmbeddedBot) return;

    auto& state = Current();
    // Has to come before the velocity, which compares the walk with this direction.
    state.SetDirection(_input->AttackAxis());
    state.SetVelocity(VelocityFromInput(state));
    _physicBody->SetVelocity(state.Velocity());
    state.FrameIdx = frameIdx;
    state.SetPosition(_physicBody->Position());
    if (_playerMovementPredictionResolver) CorrectByServer();
    // A collision lasts until the end of the next full update; the early returns above keep it.
    LastObstacleCollisionInfo.reset();
}

Vector2 PlayerMovementController::VelocityFromInput(PlayerState& state) const {
    const Vector2 walk = _input->WalkAxis();
    // Standing still leaves IsForwardRun as it was.
    if (Mathf::Approximately(walk.SqrMagnitude(), 0)) return {};
    const auto& player = *Definitions::BaseDataFacade::Instance().PlayerDef();
    // Who turns round still has the speed of before.
    const float speed = state.IsForwardRun() ? _moveSpeed : _moveSpeed * player.BackwardsSpeed;
    // Only the way of the stick counts, not how far it is pushed: (0.3, 0.4) becomes (0.6, 0.8),
    // which at speed 5 gives (3, 4). Walking exactly sideways has a dot product of 0 and counts as
    // forward.
    const Vector2 direction = walk.Normalized();
    state.SetIsForwardRun(Vector2::Dot(state.Direction(), direction) >= 0);
    return direction * speed;
}

void PlayerMovementController::CorrectByServer() {
    auto predicted = _clientState->ToMovement();
    _playerMovementPredictionResolver->CorrectClientCurrentStates(predicted, _serverState->ToMovement());
    // Only the position is taken back from the corrected copy.
    _clientState->SetPosition(predicted.Position);
}

void PlayerMovementController::StopMovement() {
    auto& state = Current();
    // Puts the body back to the recorded position, undoing any movement since.
    _physicBody->ForceSetPosition(state.Position());
    _physicBody->SetVelocity({});
    state.SetVelocity({});
}

void PlayerMovementController::ForceSyncClientPositionWithServer() {
    // Changes the state alone; the body is not moved here.
    if (_isClient && _clientState && _serverState) _clientState->SetPosition(_serverState->Position());
}

void PlayerMovementController::ForceSetPosition(Vector2 position) {
    auto& state = Current();
    state.SetPosition(position);
    // Reads the position back from the state, so that both hold the same value.
    _physicBody->ForceSetPosition(state.Position());
    _physicBody->SetVelocity({});
    if (_playerMovementPredictionResolver) _playerMovementPredictionResolver->Reset();
}

} // namespace Game::Common::Fight::PredictionDependent
