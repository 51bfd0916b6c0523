#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/ActiveNode/Roles.h"

namespace Game::Client::Fight::Tutorial {

using namespace Common::Fight;

/// All users run at the tutorial's speed, whatever their character can do. Each side has one, before any
/// profile is there.
class PlayerSpeedBooster final : public Entity, public IListener {
    CLASS(PlayerSpeedBooster, Entity, IListener)
public:
    void Rules(ListenerContext& context) override;
};

} // namespace Game::Client::Fight::Tutorial
