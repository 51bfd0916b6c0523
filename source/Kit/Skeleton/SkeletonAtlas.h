#pragma once

#include "Kit/Draw/Material.h"
#include "Kit/Skeleton/SkeletonRegions.h"

namespace Kit {

/// The drawings of a skeleton and what shows them. Skeletons of several kinds may share one.
class SkeletonAtlas {
public:
    /// `regions` is the text that names them; the program is the material's.
    SkeletonAtlas(std::string_view regions, Core::Ref<const Kit::Picture> picture, std::string_view program);

    const SkeletonRegions& Regions() const { return _regions; }
    const Core::Ref<const Kit::Picture>& Picture() const { return _picture; }
    const Core::Ref<const Material>& MaterialOf(Blend blend) const {
        return _materials[static_cast<size_t>(blend)];
    }

private:
    SkeletonRegions _regions;
    Core::Ref<const Kit::Picture> _picture;
    std::vector<Core::Ref<const Material>> _materials; // by blend
};

} // namespace Kit
