#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/Hundredths.h"
#include "Game/Common/Fight/PredictionDependent/MovementState.h"

namespace Game::Common::Fight::PredictionDependent {

/// How a player stands and moves. The server's is told to all; the one that a client predicts for its own
/// player is a plain object outside of the fight, and tells nobody.
class PlayerState final : public Entity {
    CLASS(PlayerState, Entity, Code<Protocol::EntityTypeCode::PlayerState>)
    PROPERTY(Position, Hundredths) = {};
    PROPERTY(Velocity, Hundredths) = {};
    PROPERTY(Direction, Hundredths) = {}; // where he aims
    PROPERTY(IsForwardRun, bool) = false;

public:
    int FrameIdx = 0; // of the input that it belongs to

    MovementState ToMovement() const;
    /// All but the position.
    void Reset();
};

} // namespace Game::Common::Fight::PredictionDependent
