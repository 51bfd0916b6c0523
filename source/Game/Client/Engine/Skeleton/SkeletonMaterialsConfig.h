#pragma once

#include "Kit/Assets/DataAsset.h"
#include "Kit/Draw/Material.h"

namespace Game::Client::Engine::Skeleton {

/// With what skeletons on a canvas are drawn, by how their slots are blended. Without one it is the
/// skeleton's own.
class SkeletonMaterialsConfig : public Kit::DataAsset {
    CLASS(SkeletonMaterialsConfig, Kit::DataAsset)
    FIELD(GraphicDefault, Core::Ref<const Kit::Material>);
    FIELD(GraphicAdditive, Core::Ref<const Kit::Material>);
    FIELD(GraphicMultiply, Core::Ref<const Kit::Material>);
    FIELD(GraphicScreen, Core::Ref<const Kit::Material>);
};

} // namespace Game::Client::Engine::Skeleton
