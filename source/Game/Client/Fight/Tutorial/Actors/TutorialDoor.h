#pragma once

#include "Game/Common/Fight/Actors/Actor.h"

namespace Game::Client::Fight::Tutorial::Actors {

using namespace Common::Fight;

/// What one sees of a closed door.
class TutorialDoor final : public Common::Fight::Actors::Actor {
    CLASS(TutorialDoor, Common::Fight::Actors::Actor, Code<Protocol::EntityTypeCode::TutorialDoor>)
};

} // namespace Game::Client::Fight::Tutorial::Actors
