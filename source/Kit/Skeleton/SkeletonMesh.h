#pragma once

#include "Kit/Draw/DrawItem.h"
#include "Kit/Skeleton/Skeleton.h"

namespace Kit {

/// What a skeleton looks like now: a mesh for each run of slots that are blended alike.
class SkeletonMesh {
public:
    void Build(const Skeleton& skeleton);

    struct Run {
        Kit::Blend Blend;
        Kit::Mesh Mesh;
    };
    std::span<const Run> Runs() const { return std::span(_runs).first(_count); }
    /// The smallest rectangle around all of it.
    Rect Bounds() const;

private:
    std::vector<Run> _runs; // keep their memory
    size_t _count = 0;
};

} // namespace Kit
