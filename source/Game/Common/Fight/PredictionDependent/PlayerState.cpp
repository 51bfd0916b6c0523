/*
 * Copies a player's synchronized state into a plain record, and resets his motion with the aim
 * along x, not zero.
 */
#include "Game/Common/Fight/PredictionDependent/PlayerState.h"

namespace Game::Common::Fight::PredictionDependent {

MEMBERS(PlayerState);

MovementState PlayerState::ToMovement() const {
    return {FrameIdx, Position(), Velocity(), Direction(), IsForwardRun()};
}

void PlayerState::Reset() {
    FrameIdx = 0;
    SetVelocity({});
    SetDirection({1, 0});
    SetIsForwardRun(false);
}

} // namespace Game::Common::Fight::PredictionDependent
