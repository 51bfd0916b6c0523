#pragma once

#include "Game/Common/Fight/Input/InputDTO.h"
#include "Game/Common/Fight/PredictionDependent/PlayerMovementPredictionResolver.h"
#include "Game/Common/Fight/PredictionDependent/PlayerState.h"

namespace Game::Common::Fight::PredictionDependent {

/// Moves one player by his input. The server decides with it; his client runs the same ahead of the server,
/// and corrects itself when that has seen him elsewhere.
class PlayerMovementController {
public:
    /// Without a client state it is the server's.
    PlayerMovementController(Link<Input::InputDTO> input, Core::Ptr<PlayerState> clientState,
                             Link<PlayerState> serverState, Core::Ref<PhysicSystem::IPhysicBody> body,
                             float moveSpeed, bool isClient, bool isEmbeddedBot);
    ~PlayerMovementController();
    PlayerMovementController(const PlayerMovementController&) = delete;
    PlayerMovementController& operator=(const PlayerMovementController&) = delete;

    /// What stopped the player in the last tick.
    std::optional<PhysicSystem::CollisionInfo> LastObstacleCollisionInfo;

    /// Notes where he is at the start of the frame, and gives the body its velocity; the caller steps it.
    void Update(int frameIdx, bool canMove, bool wasTeleportedRecently);
    void StopMovement();
    void ForceSyncClientPositionWithServer();
    /// For spawning and teleports: what was predicted before doesn't count any more.
    void ForceSetPosition(Base::Vector2 position);

private:
    PlayerState& Current() const { return _isClient ? *_clientState : *_serverState; }
    Base::Vector2 VelocityFromInput(PlayerState& state) const;
    void CorrectByServer();

    Link<Input::InputDTO> _input;
    Core::Ptr<PlayerState> _clientState;
    Link<PlayerState> _serverState;
    Core::Ref<PhysicSystem::IPhysicBody> _physicBody;
    const float _moveSpeed; // later changes of the attribute don't reach it
    const bool _isClient;
    const bool _isEmbeddedBot;
    std::optional<PlayerMovementPredictionResolver> _playerMovementPredictionResolver;
    Core::EventBase::Token _collided;
};

} // namespace Game::Common::Fight::PredictionDependent
