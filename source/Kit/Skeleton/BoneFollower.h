#pragma once

#include "Kit/Skeleton/SkeletonRenderer.h"

namespace Kit {

/// Keeps its object at a bone while it is enabled: at its place, turned as the bone is.
class BoneFollower : public Component {
    CLASS(BoneFollower, Component)
    FIELD(Skeleton, Handle<SkeletonRenderer>);
    FIELD(FollowsMirroring, bool) = true; // it is mirrored with the skeleton

public:
    static constexpr FrameStep AdvanceStep = FrameStep::Followers;

    const std::string& Bone() const { return _bone; }
    /// Of the skeleton that it has by then. A name that isn't there is an error.
    void SetBone(std::string name);

protected:
    void OnAdvance() override;

private:
    std::string _bone;
    size_t _index = 0;
    Core::Ref<const SkeletonData> _data; // in which it has that index
};

} // namespace Kit
