/*
 * Puts an animation's values at a given time into a pose and takes them out again. Both ways walk
 * the same maps by the indexes that SkeletonData filled in, so those must be set before Apply or
 * Undo runs. A bone's or slot's value without keys keeps what the pose has.
 */
#include "Kit/Skeleton/SkeletonAnimation.h"

namespace Kit {

FIELDS(BoneKeys, Turn, At, Scale);
FIELDS(SlotKeys, Shows, Color);
FIELDS(IkKeys, Mix);
FIELDS(SkeletonEvent, Time, Name);
FIELDS(SkeletonAnimation, Length, Bones, Slots, Ik, Events);

void SkeletonAnimation::Apply(float time, const SkeletonPose& setUp, SkeletonPose& pose) const {
    for (const auto& [_, keys] : Bones) {
        const auto& from = setUp.Bones[keys.Bone];
        auto& bone = pose.Bones[keys.Bone];
        // Counted from the set-up pose and not from the current one, so applying twice doesn't add
        // up: 30 set up and 15 keyed give 45 both times.
        if (!keys.Turn.Keys.empty()) bone.Turn = from.Turn + keys.Turn.Evaluate(time);
        if (!keys.At.Keys.empty()) bone.At = from.At + keys.At.Evaluate(time);
        if (!keys.Scale.Keys.empty()) bone.Scale = from.Scale * keys.Scale.Evaluate(time);
    }
    for (const auto& [_, keys] : Slots) {
        auto& slot = pose.Slots[keys.Slot];
        if (const int* attachment = keys.Attachments.Last(time)) slot.Attachment = *attachment;
        if (!keys.Color.Keys.empty()) slot.Color = keys.Color.Evaluate(time);
    }
    for (const auto& [_, keys] : Ik) pose.IkMixes[keys.Ik] = keys.Mix.Evaluate(time);
}

void SkeletonAnimation::Undo(const SkeletonPose& setUp, SkeletonPose& pose) const {
    for (const auto& [_, keys] : Bones) {
        const auto& from = setUp.Bones[keys.Bone];
        auto& bone = pose.Bones[keys.Bone];
        if (!keys.Turn.Keys.empty()) bone.Turn = from.Turn;
        if (!keys.At.Keys.empty()) bone.At = from.At;
        if (!keys.Scale.Keys.empty()) bone.Scale = from.Scale;
    }
    for (const auto& [_, keys] : Slots) {
        const auto& from = setUp.Slots[keys.Slot];
        auto& slot = pose.Slots[keys.Slot];
        // Attachments has a key for each one in Shows, so either tells whether Apply may have
        // touched the slot.
        if (!keys.Shows.Keys.empty()) slot.Attachment = from.Attachment;
        if (!keys.Color.Keys.empty()) slot.Color = from.Color;
    }
    for (const auto& [_, keys] : Ik) pose.IkMixes[keys.Ik] = setUp.IkMixes[keys.Ik];
}

} // namespace Kit
