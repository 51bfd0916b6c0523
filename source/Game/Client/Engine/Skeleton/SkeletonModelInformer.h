#pragma once

#include "Kit/Assets/DataAsset.h"
#include "Kit/Assets/Picture.h"
#include "Kit/Assets/TextAsset.h"

namespace Game::Client::Engine::Skeleton {

/// The files of a skeleton that is seen from the front and, if it has such files, from behind.
class SkeletonModelInformer : public Kit::DataAsset {
    CLASS(SkeletonModelInformer, Kit::DataAsset)
    FIELD(JsonFront, Core::Ref<const Kit::TextAsset>);
    FIELD(JsonBack, Core::Ref<const Kit::TextAsset>);
    FIELD(TextureFront, Core::Ref<const Kit::Picture>);
    FIELD(TextureBack, Core::Ref<const Kit::Picture>);
    FIELD(AtlasFront, Core::Ref<const Kit::TextAsset>); // the regions of the picture
    FIELD(AtlasBack, Core::Ref<const Kit::TextAsset>);  // none when both views share one
};

} // namespace Game::Client::Engine::Skeleton
