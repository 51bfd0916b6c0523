#pragma once

#include "Kit/Skeleton/BonePlace.h"
#include "Kit/Skeleton/SkeletonData.h"

namespace Kit {

/// One body: how its bones stand now and what its slots show.
class Skeleton {
public:
    explicit Skeleton(Core::Ref<const SkeletonData> data);

    const Core::Ref<const SkeletonData>& Data() const { return _data; }

    /// Stays as it is set until an animation or the set-up pose changes it; takes effect with `Solve`.
    SkeletonPose Pose;
    /// Of the whole body, on top of the colours of its slots.
    Kit::Color Color = Color::White;
    /// Left and right change places.
    bool IsMirrored = false;

    void SetToSetUpPose() { Pose = _data->SetUp(); }

    /// A name that isn't there is an error; so it is for slots, attachments and bones.
    void SetSkin(std::string_view name);
    void SetSkin(const SkeletonSkin& skin) { SetSkin(skin.Name); }
    /// By its name in the skin; absent for nothing.
    void SetAttachment(std::string_view slot, const Core::Text& attachment);
    /// What a slot shows now; null for nothing.
    const SkeletonAttachment* Shown(size_t slot) const;

    /// A rectangle that it doesn't reach out of.
    Rect Bounds() const;

    /// Brings all bones to their places, the chains that reach for a target last.
    void Solve();

    /// Where a bone stands, mirrored if the body is.
    BonePlace PlaceOf(size_t bone) const;
    Vector2 BonePosition(std::string_view bone) const { return PlaceOf(_data->IndexOfBone(bone)).Origin; }
    void SetBonePosition(std::string_view bone, Vector2 position);

private:
    void Place(size_t first);
    void Reach(const SkeletonIk& ik, float mix);
    /// Turns a bone about its origin so that what is seen in one direction comes to the other.
    void TurnBone(size_t bone, Vector2 from, Vector2 to);

    Core::Ref<const SkeletonData> _data;
    Core::Ptr<const SkeletonSkin> _skin;
    std::vector<float> _turns;      // of the pose, and as the chains want them
    std::vector<BonePlace> _places; // not mirrored
};

} // namespace Kit
