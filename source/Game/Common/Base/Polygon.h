#pragma once

#include "Game/Common/Base/Rect.h"

namespace Game::Common::Base {

/// Corners in clockwise order.
struct Polygon {
    RECORD(Polygon);

    Core::List<Vector2> Points = Core::New;

    static Polygon NewBox(float size);
    Polygon Transform(Vector2 position) const;
    bool PointIsConcave(size_t pointIndex) const;
    /// Moves every corner along its bisector, outwards for a positive distance. At a right angle the edges
    /// move by exactly that distance.
    Polygon Inflate(float distance) const;
    Rect GetBoundingBox() const;

private:
    Vector2 Previous(size_t pointIndex) const;
    Vector2 Next(size_t pointIndex) const;
};

} // namespace Game::Common::Base
