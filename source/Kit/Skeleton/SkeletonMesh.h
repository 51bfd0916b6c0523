#pragma once

#include "Kit/Draw/DrawItem.h"
#include "Kit/Skeleton/Skeleton.h"

#include <deque>
#include <ranges>

namespace Kit {

/// What a skeleton looks like now: a mesh for each run of slots that are blended alike.
class SkeletonMesh {
public:
    void Build(const Skeleton& skeleton);

    struct Run {
        Kit::Blend Blend;
        Kit::Mesh Mesh;
    };
    auto Runs() const { return std::views::take(_runs, static_cast<ptrdiff_t>(_count)); }
    /// The smallest rectangle around all of it.
    Rect Bounds() const;

private:
    std::deque<Run> _runs; // keep their memory and their place: the draw list points to them
    size_t _count = 0;
};

} // namespace Kit
