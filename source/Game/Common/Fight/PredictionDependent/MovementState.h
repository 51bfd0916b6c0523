#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Fight::PredictionDependent {

/// How a player stood and moved at the start of a frame. Vectors are kept in hundredths, as they travel.
struct MovementState {
    int FrameIdx = 0;
    Base::Vector2 Position;
    Base::Vector2 Velocity;
    Base::Vector2 Direction;
    bool IsForwardRun = false;

    /// Whether both put the player in the same place.
    bool IsEqual(const MovementState& other) const {
        constexpr float precision = 0.01f;
        return Base::Mathf::Abs(Position.x - other.Position.x) < precision &&
               Base::Mathf::Abs(Position.y - other.Position.y) < precision;
    }
};

} // namespace Game::Common::Fight::PredictionDependent
