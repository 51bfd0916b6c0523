#pragma once

#include "Kit/Base/Color.h"
#include "Kit/Base/Vector2.h"

#include <vector>

namespace Kit {

/// How the parts of a skeleton stand, each in its parent's space.
struct SkeletonPose {
    struct Bone {
        Vector2 At;
        float Turn = 0;
        Vector2 Scale = {1, 1};
    };
    struct Slot {
        int Attachment = -1; // among those of the slot; -1 shows none
        Kit::Color Color = Color::White;
    };
    std::vector<Bone> Bones;
    std::vector<Slot> Slots;
    std::vector<float> IkMixes;

    /// Goes a part of the way to another pose of the same skeleton, and turns the short way. What a slot
    /// shows has nothing in between and changes at once.
    void Approach(const SkeletonPose& other, float part);
};

/// From 0 to 1 by the shorter way around.
float LerpTurn(float from, float to, float t);

} // namespace Kit
