#pragma once

#include "Game/Client/PlayerDescriptor.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Client::Engine::Skeleton {

enum class SkeletonType { None = 0, Front = 1, Back = 2, FrontAndBack = 3 };

/// Which skeleton is wanted.
struct SkeletonDescriptor {
    std::string ResourceId;
    float Scale = 1; // of its data
    SkeletonType Views = SkeletonType::Front;
    bool FitInRect = false; // on a canvas: as large as its parent lets it be
};

/// Chests, effects, enemies and all else that isn't a player's character.
struct StaticSkeletonDescriptor {
    static SkeletonDescriptor FromResourceId(const std::string& resourceId, float scale,
                                             bool fitInRect = false);
};

struct PlayerSkeletonDescriptor {
    static SkeletonDescriptor FromDescription(const PlayerDescriptor& descriptor, SkeletonType views);
    /// For screens: seen from the front, and as large as it was drawn.
    static SkeletonDescriptor FromDescriptionUI(const PlayerDescriptor& descriptor) {
        return {descriptor.SkinDef->ResourceId.String()};
    }
};

} // namespace Game::Client::Engine::Skeleton
