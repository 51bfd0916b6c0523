/*
 * Starts an animation on an actor's track and hooks the callbacks to its entry, so that they fire
 * once at most.
 */
#include "Game/Client/Engine/Skeleton/SetAnimation.h"

namespace Game::Client::Engine::Skeleton {

namespace {

/// A listener that calls it the first time only.
auto Once(std::function<void()> call) {
    return [call = std::move(call)]() mutable {
        // Emptied before the call, so that a listener raised again from within finds nothing to
        // do.
        if (const auto now = std::exchange(call, nullptr)) now();
    };
}

} // namespace

Core::Ref<Kit::TrackEntry> SetAnimation(Kit::SkeletonActor& actor, size_t track, std::string_view animation,
                                        bool loops, AnimationCallbacks callbacks) {
    constexpr float Instant = 0.001f;
    const auto entry = actor.Tracks().Set(track, animation, loops);
    if (callbacks.OnStart) entry->Started.Add(Once(std::move(callbacks.OnStart)));
    if (callbacks.OnStop) entry->Completed.Add(Once(std::move(callbacks.OnStop)));
    if (!callbacks.OnEvents.empty())
        entry->Happened.Add([events = std::move(callbacks.OnEvents)](const std::string& event) mutable {
            // Taking the handler out of the map is what keeps it from a second call.
            if (const auto call = events.extract(event)) call.mapped()();
        });
    // Comes after the listeners are added, so that they hear what this step raises.
    actor.Advance(Instant);
    return entry;
}

} // namespace Game::Client::Engine::Skeleton
