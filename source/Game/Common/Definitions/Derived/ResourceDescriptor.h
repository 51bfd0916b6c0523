#pragma once

#include "Game/Common/Definitions/Enums/ResourcesType.h"

namespace Game::Common::Definitions::Derived {

/// Which pool keeps the objects made from a resource.
ENUM(GraphicPoolType, int, None, ParticlesPoolableEffect, StraightforwardBullet, BallisticBullet,
     CumulativeBullet);

/// A resource to load before a match.
class ResourceDescriptor {
public:
    ResourceDescriptor(std::string resourceId, Enums::ResourcesType type, GraphicPoolType poolType,
                       int poolCount)
        : ResourceId(std::move(resourceId))
        , ResourceType(type)
        , PoolType(poolType)
        , PoolCount(poolCount) {}

    std::string ResourceId;
    Enums::ResourcesType ResourceType;
    GraphicPoolType PoolType;
    int PoolCount; // for each who uses it

    void InCountUsage() { ++_count; }
    /// The objects to make before the match.
    int PooledCount() const { return _count * PoolCount; }

    std::string ToString() const {
        return fmt::format("[{}] {} pool => {}:{} [{}]", ResourceType, ResourceId, PoolType, PoolCount,
                           PooledCount());
    }

private:
    int _count = 0;
};

} // namespace Game::Common::Definitions::Derived
