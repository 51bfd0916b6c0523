/*
 * Each advance carries the bone's place from the skeleton's space into the world and gives it to
 * this object's transform.
 */
#include "Kit/Skeleton/BoneFollower.h"

#include "Kit/Scene/Transform.h"

namespace Kit {

MEMBERS(BoneFollower);

void BoneFollower::SetBone(std::string name) {
    const auto& data = Skeleton->Body().Data();
    _index = data->IndexOfBone(name);
    _data = data;
    _bone = std::move(name);
}

void BoneFollower::OnAdvance() {
    if (!Skeleton || _bone.empty()) return;
    const auto& body = Skeleton->Body();
    // An index holds only for the data it was looked up in.
    if (_data != body.Data()) SetBone(_bone);
    const auto bone = body.PlaceOf(_index);
    const auto& from = *Skeleton->Transform();
    auto& at = *Transform();
    at.SetPosition(from.ToWorld(bone.Origin));
    at.SetRotation(from.Rotation() * Quaternion::Turn(SignedAngle({1, 0}, bone.X)));
    auto scale = at.LocalScale();
    const bool isMirrored = FollowsMirroring && body.IsMirrored;
    // The sign is set, not flipped, so 2 becomes -2 and stays so on later frames.
    scale.Y = isMirrored ? -std::abs(scale.Y) : std::abs(scale.Y);
    at.SetLocalScale(scale);
}

} // namespace Kit
