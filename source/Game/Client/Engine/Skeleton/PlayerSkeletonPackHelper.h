#pragma once

#include "Kit/Skeleton/SkeletonData.h"

namespace Game::Client::Engine::Skeleton {

/// A skin whose drawings lie in a picture of their own.
struct SkinRepackResult {
    Core::Ref<const Kit::Material> Material;
    Core::Ref<const Kit::Picture> Texture;
    Kit::SkeletonSkin RepackedSkin;
};

struct SlotAttachmentPair {
    std::string SlotName;
    std::string AttachmentName;
};

struct PlayerSkeletonPackHelper {
    /// The skin over the default one, without what that has on the excluded slots. Of the changeable
    /// attachments the default skin's are taken.
    static SkinRepackResult RepackSkin(const Kit::SkeletonData& data, const Kit::SkeletonSkin& skin,
                                       const std::string& materialName = "repacked",
                                       const std::vector<std::string>& excludedSlotNames = {},
                                       const std::vector<SlotAttachmentPair>& changeableAttachments = {});
};

} // namespace Game::Client::Engine::Skeleton
