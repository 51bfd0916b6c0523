#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Kit/Base/Rect.h"

namespace Kit {

/// Where a drawing lies in the picture that a skeleton shares among all its parts. Empty borders may have
/// been cut off; `Full` and `Offset` then tell of the drawing as it was made. All in pixels from the lower
/// left.
struct SkeletonRegion {
    RECORD(SkeletonRegion);
    Rect At;
    std::optional<Vector2> Full;
    Vector2 Offset;

    Vector2 FullSize() const { return Full.value_or(At.Size); }
    static SkeletonRegion ReadJson(const Core::Json& json); // [x, y, width, height] when nothing was cut off
};

/// The drawings of a skeleton by name.
struct SkeletonRegions {
    RECORD(SkeletonRegions);
    Vector2 Size; // of the whole picture
    Core::Map<Core::Text, SkeletonRegion> Regions;
};

} // namespace Kit
