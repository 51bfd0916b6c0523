#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Kit/Base/Vector3.h"

namespace Game::Client::Engine::Fight {

// The fight has vectors of its own, since the server computes with them, too.

constexpr Kit::Vector2 ToEngine(Common::Base::Vector2 vector) {
    return {vector.x, vector.y};
}
constexpr Common::Base::Vector2 FromEngine(Kit::Vector2 vector) {
    return {vector.X, vector.Y};
}

} // namespace Game::Client::Engine::Fight
