/*
 * Maps the running time of an entry onto its animation: looping over a length of 2, Time 4.5 gives
 * 0.5, otherwise it stops at the length.
 */
#include "Kit/Skeleton/TrackEntry.h"

namespace Kit {

void TrackEntry::Apply(const SkeletonPose& setUp, SkeletonPose& pose) const {
    if (!_animation) return;
    const float length = _animation->Length;
    const double time =
        Loops && length > 0 ? Time - std::floor(Time / length) * length : std::min<double>(Time, length);
    _animation->Apply(static_cast<float>(time), setUp, pose);
}

void TrackEntry::Undo(const SkeletonPose& setUp, SkeletonPose& pose) const {
    if (_animation) _animation->Undo(setUp, pose);
}

} // namespace Kit
