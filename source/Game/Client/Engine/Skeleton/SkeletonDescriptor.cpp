/*
 * Fills in descriptors for static skeletons and for players on the map.
 */
#include "Game/Client/Engine/Skeleton/SkeletonDescriptor.h"

#include "Core/Base/Ascii.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Client::Engine::Skeleton {

SkeletonDescriptor StaticSkeletonDescriptor::FromResourceId(const std::string& resourceId, float scale,
                                                            bool fitInRect) {
    // Lower case makes ids that differ only in case, such as "Chest" and "chest", share one key in
    // the manager.
    return {Core::ToLower(resourceId), scale, SkeletonType::Front, fitInRect};
}

SkeletonDescriptor PlayerSkeletonDescriptor::FromDescription(const PlayerDescriptor& descriptor,
                                                             SkeletonType views) {
    constexpr float SkeletonScale = 0.0033f;
    // FitInRect stays false, so no fitter is added.
    return {descriptor.SkinDef->ResourceId.String(), SkeletonScale, views};
}

} // namespace Game::Client::Engine::Skeleton
