#pragma once

#include "Kit/Skeleton/SkeletonActor.h"

#include <map>

namespace Game::Client::Engine::Skeleton {

/// Each is called once at most.
struct AnimationCallbacks {
    std::function<void()> OnStart = {};
    std::function<void()> OnStop = {}; // at the end of the first pass
    std::map<std::string, std::function<void()>> OnEvents = {};
};

/// Plays an animation on a track, and shows its first pose at once.
Core::Ref<Kit::TrackEntry> SetAnimation(Kit::SkeletonActor& actor, size_t track, std::string_view animation,
                                        bool loops, AnimationCallbacks callbacks = {});

} // namespace Game::Client::Engine::Skeleton
