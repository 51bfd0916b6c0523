#pragma once

#include "Core/Base/Reference.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicBody.h"
#include "Game/Common/Fight/PredictionDependent/MovementState.h"

#include <vector>

namespace Game::Common::Fight::PredictionDependent {

/// Remembers where the client thought its player was. When the server saw him elsewhere in one of these
/// frames, the body starts again from there and goes the same way.
class PlayerMovementPredictionResolver {
public:
    explicit PlayerMovementPredictionResolver(Core::Ref<PhysicSystem::IPhysicBody> physicBody)
        : _physicBody(std::move(physicBody)) {}

    /// `newClientState` is the present prediction, `serverState` the last frame that the server has told of.
    void CorrectClientCurrentStates(MovementState& newClientState, const MovementState& serverState);
    void Reset() { _predictedStates.clear(); }

private:
    Core::Ref<PhysicSystem::IPhysicBody> _physicBody;
    std::vector<MovementState> _predictedStates; // the oldest first
};

} // namespace Game::Common::Fight::PredictionDependent
