/*
 * Replays the client's movement from a frame in which the server saw the player elsewhere. The
 * body is put at the server's position and stepped once for each remembered frame from there on,
 * with the velocities that were predicted then.
 */
#include "Game/Common/Fight/PredictionDependent/PlayerMovementPredictionResolver.h"

#include <algorithm>

namespace Game::Common::Fight::PredictionDependent {

constexpr size_t RememberStatesCount = 20;

void PlayerMovementPredictionResolver::CorrectClientCurrentStates(MovementState& newClientState,
                                                                  const MovementState& serverState) {
    auto state = std::ranges::find(_predictedStates, serverState.FrameIdx, &MovementState::FrameIdx);
    if (state != _predictedStates.end() && !state->IsEqual(serverState)) {
        _physicBody->ForceSetPosition(serverState.Position);
        // If frame 7 was wrong and 7, 8 and 9 are remembered, 7 takes the server's position and
        // three steps lead to the position for frame 10. Positions are noted before the step, as
        // they belong to the start of a frame.
        for (; state != _predictedStates.end(); ++state) {
            state->Position = _physicBody->Position().Round();
            _physicBody->SetVelocity(state->Velocity);
            _physicBody->ForceSeparateBodyUpdate();
        }
        newClientState.Position = _physicBody->Position().Round();
        // Not stepped here: the caller does that for the present frame.
        _physicBody->SetVelocity(newClientState.Velocity);
    }
    if (_predictedStates.size() == RememberStatesCount) _predictedStates.erase(_predictedStates.begin());
    _predictedStates.push_back(newClientState);
}

} // namespace Game::Common::Fight::PredictionDependent
