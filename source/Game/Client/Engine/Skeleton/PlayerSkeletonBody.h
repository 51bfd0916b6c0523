#pragma once

#include "Game/Client/Engine/Skeleton/SkeletonBuilderResult.h"

namespace Game::Client::Engine::Skeleton {

/// Both views of a player on the map.
class PlayerSkeletonBody {
public:
    explicit PlayerSkeletonBody(const PlayerSkeletonBuilderResult& result)
        : Front(result.Front)
        , Back(result.Back) {
        if (!Front || !Back) Core::Fail(Core::ErrorKind::InvalidOperation, "Invalid Skeleton Result");
    }

    const Kit::Handle<Kit::SkeletonRenderer> Front, Back;

    bool IsVisible() const { return Front->IsVisible() || Back->IsVisible(); }
    /// What no camera sees need not move.
    void CheckVisibility() const {
        for (const auto& view : {Front, Back}) view->SetEnabled(view->IsVisible());
    }
};

} // namespace Game::Client::Engine::Skeleton
