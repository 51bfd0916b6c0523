#pragma once

#include "Game/Client/Engine/Fight/Animations/SkeletonAnimationController.h"
#include "Game/Client/Engine/Fight/MatchView/SortingExtensions.h"
#include "Game/Client/Engine/Skeleton/ISkeletonManager.h"

namespace Game::Client::Engine::Fight::MatchView {

/// A skeleton that a view is made of. It goes with its view, or with the object that it lies below. One that
/// can't be built is logged, and the view does without: the controller then does nothing.
class SkeletonPart {
public:
    SkeletonPart() : _controller(Kit::Handle<Kit::SkeletonRenderer>()) {}
    SkeletonPart(Skeleton::ISkeletonManager& skeletons, const Kit::Handle<Kit::SceneObject>& parent,
                 const std::string& resourceId);

    explicit operator bool() const { return static_cast<bool>(_controller.Skeleton()); }
    const Animations::SkeletonAnimationController* operator->() const { return &_controller; }
    /// None where there is no skeleton.
    Kit::Handle<Kit::SceneObject> Object() const {
        return *this ? _controller.Skeleton()->Object() : nullptr;
    }

private:
    Core::Ref<Skeleton::StaticSkeletonBuilderResult> _result;
    Animations::SkeletonAnimationController _controller;
};

} // namespace Game::Client::Engine::Fight::MatchView
