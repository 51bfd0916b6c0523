/*
 * Tests a ray against a box by comparing the distances at which it enters and leaves the box's
 * extent on each axis.
 */
#include "TarselPhysics/TarsAABB.h"

namespace Tarsel {

bool TarsAABB::RayCast(const TarsRayCast& ray) const {
    const bool toLeft = ray.direction.x < 0, down = ray.direction.y < 0;
    const float enterX = ((toLeft ? Right : Left) - ray.origin.x) * ray.invDirection.x;
    const float exitX = ((toLeft ? Left : Right) - ray.origin.x) * ray.invDirection.x;
    const float enterY = ((down ? Top : Bottom) - ray.origin.y) * ray.invDirection.y;
    const float exitY = ((down ? Bottom : Top) - ray.origin.y) * ray.invDirection.y;
    if (enterX > exitY || enterY > exitX) return false;
    // An origin inside gives negative entry distances and still counts as a hit.
    return std::min(exitX, exitY) > 0 && std::max(enterX, enterY) < ray.distance;
}

} // namespace Tarsel
