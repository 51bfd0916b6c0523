#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(ObstacleDef, Id, Name, Polygon, Pivot);

Base::Polygon ObstacleDef::Outline(Base::Vector2 scale, float rotation) const {
    Base::Polygon outline;
    for (const auto point : Polygon->Points)
        outline.Points.push_back(Base::Vector2::Rotate({point.x * scale.x, point.y * scale.y}, rotation));
    // The corners go round the same way as before they were mirrored.
    if (scale.x * scale.y < 0) std::ranges::reverse(outline.Points);
    return outline;
}

} // namespace Game::Common::Definitions::Models::Level
