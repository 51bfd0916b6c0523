#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Kit/Base/Curve.h"
#include "Kit/Base/Keyframes.h"
#include "Kit/Skeleton/SkeletonPose.h"

namespace Kit {

/// Values are relative to the set-up pose: turns and ways are added to it, scales multiply it.
struct BoneKeys {
    RECORD(BoneKeys);
    Curve Turn;
    Keyframes<Vector2> At;
    Keyframes<Vector2> Scale;

    size_t Bone = 0;
};

struct SlotKeys {
    RECORD(SlotKeys);
    Keyframes<Core::Text> Shows;
    Keyframes<Kit::Color> Color; // in place of that of the set-up pose

    size_t Slot = 0;
    Keyframes<int> Attachments; // what `Shows` names
};

struct IkKeys {
    RECORD(IkKeys);
    Curve Mix;

    size_t Ik = 0;
};

/// Something that happens while an animation plays; its listeners know the name.
struct SkeletonEvent {
    RECORD(SkeletonEvent);
    float Time = 0;
    Core::Text Name;
};

/// How some parts of a skeleton move. Parts without keys stay as they are.
struct SkeletonAnimation {
    RECORD(SkeletonAnimation);
    float Length = 0;
    Core::Map<Core::Text, BoneKeys> Bones;
    Core::Map<Core::Text, SlotKeys> Slots;
    Core::Map<Core::Text, IkKeys> Ik;
    Core::List<SkeletonEvent> Events;

    Core::Text Name;

    /// Puts what has keys into the pose of that time.
    void Apply(float time, const SkeletonPose& setUp, SkeletonPose& pose) const;
    /// Puts it back.
    void Undo(const SkeletonPose& setUp, SkeletonPose& pose) const;
};

} // namespace Kit
