#pragma once

#include "Kit/Skeleton/SkeletonRenderer.h"

namespace Game::Client::Engine::Fight::Animations {

struct PlayOptions {
    std::optional<float> MaxDuration = {}; // a longer animation plays faster, so that it ends by then
    std::optional<float> MixDuration = {};
    bool ReturnToSetupPose = true;     // afterwards the track fades out
    std::function<void()> OnStop = {}; // when it is over
};

struct QueueOptions {
    bool Loops = false;
    std::optional<float> MixDuration = {};
    std::optional<float> MaxDuration = {};
    std::optional<float> Duration = {}; // exactly, whatever else is said
    std::function<void()> OnStop = {};
};

/// Plays the animations of one skeleton by name. One that the skeleton lacks is logged and passed over, and
/// without a skeleton nothing happens.
class SkeletonAnimationController {
public:
    using Entry = Core::Ref<Kit::TrackEntry>;

    explicit SkeletonAnimationController(Kit::Handle<Kit::SkeletonRenderer> skeleton)
        : _skeleton(std::move(skeleton)) {}

    const Kit::Handle<Kit::SkeletonRenderer>& Skeleton() const { return _skeleton; }

    Entry PlayOnce(std::string_view animation, size_t track, PlayOptions how = {}) const;
    /// Behind what plays and waits on the track.
    Entry QueueAnimation(std::string_view animation, size_t track, QueueOptions how = {}) const;
    Entry PlayOnceIfNotPlaying(std::string_view animation, size_t track) const;
    /// Loops it; one that loops already only changes its speed.
    void SwitchTo(std::string_view animation, float timeScale = 1, size_t track = 0) const;

    bool HasAnimation(std::string_view animation) const;
    bool IsAnimationPlaying(size_t track, std::string_view animation) const;
    Entry GetCurrent(size_t track) const;
    /// Right before its end.
    void SetCurrentToEnd(size_t track) const;

    /// Only if that is what the track plays.
    void StopAnimation(std::string_view animation, size_t track, float mixDuration = 0) const;
    void StopAnimationOnTrack(size_t track, float mixDuration = 0) const;
    void ClearAllAnimations() const;
    void PauseAllAnimations() const { SetTimeScale(0); }
    void ResumeAllAnimations() const { SetTimeScale(1); }
    /// Back to the set-up pose, with nothing that plays.
    void Reset() const;
    void SetFlip(bool isFlipped) const;
    void SetAlpha(float alpha) const;

private:
    bool CheckIfAnimationExists(std::string_view animation) const;
    void SetTimeScale(float scale) const;

    Kit::Handle<Kit::SkeletonRenderer> _skeleton;
};

} // namespace Game::Client::Engine::Fight::Animations
