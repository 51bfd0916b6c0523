#pragma once

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"

namespace World {

using namespace Game::Common::Fight;

/// Does for a client's fight what it needs of the view of a match: gives the players their weapons, and the
/// own one his sticks.
class GameView final : public Entity, public IListener {
    CLASS(GameView, Entity, IListener)
public:
    /// The kind that the next own player gets.
    Core::Ptr<const Core::ClassInfo> Sticks = &Core::ClassOf<Input::InputManagerEntity>();

    void Rules(ListenerContext& context) override;
};

} // namespace World
