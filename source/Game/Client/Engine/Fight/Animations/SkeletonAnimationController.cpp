/*
 * Turns requests by name into entries on the skeleton's tracks: playing replaces what is there,
 * queueing waits behind it. Both check the name first, then attach the end callback and adjust mix
 * and speed, so a null result means that nothing started and no callback will come. What plays is
 * not remembered here but asked of the tracks each time.
 */
#include "Game/Client/Engine/Fight/Animations/SkeletonAnimationController.h"

#include "Kit/Base/Say.h"

namespace Game::Client::Engine::Fight::Animations {

namespace {

constexpr float DefaultMix = 0.25f; // seconds

using Entry = SkeletonAnimationController::Entry;

// Speeds an entry up, never down: 3 seconds under a limit of 2 play at speed 1.5, while 1 second
// keeps its speed. An unset, zero or negative limit changes nothing.
void LimitDuration(const Entry& entry, std::optional<float> maxDuration) {
    if (maxDuration && *maxDuration > 0 && entry->Duration() > *maxDuration)
        entry->Speed = entry->Duration() / *maxDuration;
}

/// Of a looping animation only the first end is told.
void TellEnd(const Entry& entry, std::function<void()> onStop) {
    if (!onStop) return;
    // The callback is taken out before it is called, so later rounds of a loop find it empty.
    entry->Completed.Add([onStop = std::move(onStop)]() mutable {
        if (const auto call = std::exchange(onStop, nullptr)) call();
    });
}

} // namespace

bool SkeletonAnimationController::HasAnimation(std::string_view animation) const {
    return _skeleton && _skeleton->Body().Data()->FindAnimation(animation);
}

bool SkeletonAnimationController::CheckIfAnimationExists(std::string_view animation) const {
    // Has to come before the log line, which dereferences the skeleton.
    if (!_skeleton) return false;
    if (HasAnimation(animation)) return true;
    Kit::Say(Core::LogLevel::Info,
             fmt::format("Animation {} does not exist. Bad animation naming", animation), *_skeleton);
    return false;
}

Entry SkeletonAnimationController::PlayOnce(std::string_view animation, size_t track, PlayOptions how) const {
    if (!CheckIfAnimationExists(animation)) return nullptr;
    auto& tracks = _skeleton->Tracks();
    const auto entry = tracks.Set(track, animation, false);
    TellEnd(entry, std::move(how.OnStop));
    LimitDuration(entry, how.MaxDuration);
    if (how.MixDuration) entry->MixTime = *how.MixDuration;
    // The empty animation waits behind the one just set, so the fade begins after it and not in
    // its place.
    if (how.ReturnToSetupPose) tracks.QueueEmpty(track, how.MixDuration.value_or(DefaultMix));
    return entry;
}

Entry SkeletonAnimationController::QueueAnimation(std::string_view animation, size_t track,
                                                  QueueOptions how) const {
    if (!CheckIfAnimationExists(animation)) return nullptr;
    const auto entry = _skeleton->Tracks().Queue(track, animation, how.Loops);
    TellEnd(entry, std::move(how.OnStop));
    if (how.MixDuration) entry->MixTime = *how.MixDuration;
    LimitDuration(entry, how.MaxDuration);
    // Comes last because it overwrites the speed from MaxDuration: 2 seconds with a limit of 1 get
    // speed 2, and a Duration of 4 then makes it 0.5.
    if (how.Duration && *how.Duration > 0) entry->Speed = entry->Duration() / *how.Duration;
    return entry;
}

// The name alone decides: an entry that is complete but still current is returned, not restarted.
Entry SkeletonAnimationController::PlayOnceIfNotPlaying(std::string_view animation, size_t track) const {
    const auto current = GetCurrent(track);
    return current && current->Name() == animation ? current : PlayOnce(animation, track);
}

void SkeletonAnimationController::SwitchTo(std::string_view animation, float timeScale, size_t track) const {
    auto entry = GetCurrent(track);
    if (!entry || entry->Name() != animation) {
        if (!CheckIfAnimationExists(animation)) return;
        entry = _skeleton->Tracks().Set(track, animation, true);
    }
    // Reached by a running animation as well as a new one, so the speed can change without a
    // restart.
    entry->Speed = timeScale;
}

Entry SkeletonAnimationController::GetCurrent(size_t track) const {
    return _skeleton ? _skeleton->Tracks().Current(track) : nullptr;
}

bool SkeletonAnimationController::IsAnimationPlaying(size_t track, std::string_view animation) const {
    const auto current = GetCurrent(track);
    return current && current->Name() == animation && !current->IsComplete();
}

void SkeletonAnimationController::SetCurrentToEnd(size_t track) const {
    // A hundredth of a second is left, so the end is still ahead of the entry.
    if (const auto current = GetCurrent(track)) current->Time = current->Duration() - 0.01;
}

void SkeletonAnimationController::StopAnimation(std::string_view animation, size_t track,
                                                float mixDuration) const {
    const auto current = GetCurrent(track);
    if (current && current->Name() == animation) StopAnimationOnTrack(track, mixDuration);
}

void SkeletonAnimationController::StopAnimationOnTrack(size_t track, float mixDuration) const {
    if (_skeleton) _skeleton->Tracks().SetEmpty(track, mixDuration);
}

void SkeletonAnimationController::ClearAllAnimations() const {
    if (_skeleton) _skeleton->Tracks().ClearAll();
}

void SkeletonAnimationController::SetTimeScale(float scale) const {
    // Scales the whole skeleton and leaves the speeds of the entries alone, so they still hold
    // after a pause.
    if (_skeleton) _skeleton->TimeScale = scale;
}

void SkeletonAnimationController::Reset() const {
    ClearAllAnimations();
    if (_skeleton) _skeleton->Body().SetToSetUpPose();
}

void SkeletonAnimationController::SetFlip(bool isFlipped) const {
    if (_skeleton) _skeleton->Body().IsMirrored = isFlipped;
}

void SkeletonAnimationController::SetAlpha(float alpha) const {
    if (_skeleton) _skeleton->Body().Color.A = alpha;
}

} // namespace Game::Client::Engine::Fight::Animations
