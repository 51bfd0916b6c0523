#pragma once

#include "Core/Reflection/Event.h"
#include "Kit/Skeleton/SkeletonAnimation.h"

namespace Kit {

/// One use of an animation on a track, or an empty one, which lets go of the skeleton while it is mixed in.
/// Times are seconds.
class TrackEntry {
public:
    /// No animation makes an empty one.
    TrackEntry(Core::Ref<const SkeletonAnimation> animation, bool loops)
        : Loops(loops)
        , _animation(std::move(animation)) {}

    std::string_view Name() const { return _animation ? std::string_view(_animation->Name) : ""; }
    /// Of one pass. An empty entry lasts as long as its mix.
    float Duration() const { return _animation ? _animation->Length : MixTime; }
    bool IsComplete() const { return Time >= Duration(); }

    double Time = 0; // since its start, over all passes
    float Speed = 1;
    float MixTime = 0; // from the entry before to this one
    float Delay = 0;   // after the start of the entry before; 0 waits for its end, or for the end of its pass
    bool Loops;

    /// Raised when the pose is in place. They may start other animations and destroy the skeleton.
    Core::Event<> Started;
    Core::Event<> Completed; // each pass, unless the entry was replaced before
    Core::Event<std::string> Happened;

private:
    friend class SkeletonTracks;

    void Apply(const SkeletonPose& setUp, SkeletonPose& pose) const;
    void Undo(const SkeletonPose& setUp, SkeletonPose& pose) const;
    /// How far it is mixed in, from 0 to 1.
    float Weight() const { return _mixed < MixTime ? _mixed / MixTime : 1; }
    /// Nothing is seen of those before it. Not at its start: its mix time may be set after that.
    bool IsMixedIn() const { return _mixed > 0 && Weight() == 1; }

    Core::Ref<const SkeletonAnimation> _animation;
    float _mixed = 0;
    bool _isNew = true;
    bool _isReplaced = false;
};

} // namespace Kit
