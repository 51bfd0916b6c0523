/*
 * Lets a region be written as a bare rectangle, with nothing cut off.
 */
#include "Kit/Skeleton/SkeletonRegions.h"

namespace Kit {

FIELDS(SkeletonRegion, At, Full, Offset);
FIELDS(SkeletonRegions, Size, Regions);

SkeletonRegion SkeletonRegion::ReadJson(const Core::Json& json) {
    return {Rect::ReadJson(json), {}, {}};
}

} // namespace Kit
