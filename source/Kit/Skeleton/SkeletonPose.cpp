/*
 * Blends one pose towards another in place, matching parts by index, so the other must have at
 * least as many.
 */
#include "Kit/Skeleton/SkeletonPose.h"

namespace Kit {

float LerpTurn(float from, float to, float t) {
    // From 350 to 10 the remainder is 20, so halfway is 360; the result isn't wrapped.
    return from + std::remainder(to - from, 360.0f) * t;
}

void SkeletonPose::Approach(const SkeletonPose& other, float part) {
    for (size_t i = 0; i < Bones.size(); ++i) {
        auto& bone = Bones[i];
        const auto& to = other.Bones[i];
        bone = {Lerp(bone.At, to.At, part), LerpTurn(bone.Turn, to.Turn, part),
                Lerp(bone.Scale, to.Scale, part)};
    }
    for (size_t i = 0; i < Slots.size(); ++i)
        Slots[i] = {other.Slots[i].Attachment, Lerp(Slots[i].Color, other.Slots[i].Color, part)};
    for (size_t i = 0; i < IkMixes.size(); ++i) IkMixes[i] = Lerp(IkMixes[i], other.IkMixes[i], part);
}

} // namespace Kit
