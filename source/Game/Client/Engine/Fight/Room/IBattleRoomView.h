#pragma once

#include "Game/Client/Engine/Skeleton/SkeletonBuilderResult.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"

namespace Game::Client::Engine::Fight::Room {

/// What the views of a match ask of the room's view.
class IBattleRoomView {
public:
    virtual ~IBattleRoomView() = default;
    virtual const Common::Definitions::Models::Level::LevelDef& LevelDef() const = 0;
    /// Front and back, built during the launch; none for somebody without one.
    virtual Core::Ref<Skeleton::PlayerSkeletonBuilderResult> TryGetPlayerSkeleton(int64_t playerId) const = 0;
};

} // namespace Game::Client::Engine::Fight::Room
