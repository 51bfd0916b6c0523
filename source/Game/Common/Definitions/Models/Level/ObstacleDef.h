#pragma once

#include "Game/Common/Base/Polygon.h"
#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Level {

struct ObstacleDef {
    RECORD(ObstacleDef);

    int Id = 0;
    Core::Text Name;
    Core::Box<Base::Polygon> Polygon = Base::Polygon::NewBox(1); // around the pivot
    Base::Vector2 Pivot;                                         // a share of the sprite's size

    /// Of one that stands in a level, around its position. A negative scale mirrors it; `rotation` is in
    /// degrees.
    Base::Polygon Outline(Base::Vector2 scale, float rotation) const;
};

} // namespace Game::Common::Definitions::Models::Level
