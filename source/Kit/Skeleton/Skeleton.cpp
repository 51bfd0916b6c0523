/*
 * Works out where the bones stand from the pose. Solve copies the pose's turns, places the bones
 * from parent to child and then lets the chains turn theirs towards their targets; the results
 * stay in _turns and _places, and the pose is left alone. A bone changed in Pose is therefore seen
 * in PlaceOf and Bounds after the next Solve, while Shown reads the pose at once. Mirroring is
 * added in PlaceOf.
 */
#include "Kit/Skeleton/Skeleton.h"

namespace Kit {

// Pose is declared before _data, so it is copied from the parameter before that is moved from.
Skeleton::Skeleton(Core::Ref<const SkeletonData> data)
    : Pose(data->SetUp())
    , _data(std::move(data))
    , _skin(_data->DefaultSkin())
    , _turns(_data->Bones().size())
    , _places(_data->Bones().size()) {
    Solve();
}

void Skeleton::SetSkin(std::string_view name) {
    const auto skin = _data->FindSkin(name);
    if (!skin) Core::Fail(Core::ErrorKind::KeyNotFound, "There is no skin \"{0}\"", name);
    _skin = skin;
}

void Skeleton::SetAttachment(std::string_view slot, const Core::Text& attachment) {
    const auto index = _data->IndexOfSlot(slot);
    Pose.Slots[index].Attachment = _data->IndexOfAttachment(index, attachment);
}

const SkeletonAttachment* Skeleton::Shown(size_t slot) const {
    const int attachment = Pose.Slots[slot].Attachment;
    if (attachment < 0 || !_skin) return nullptr;
    const auto& shown = _skin->Slots[slot][static_cast<size_t>(attachment)];
    return shown ? &*shown : nullptr;
}

Rect Skeleton::Bounds() const {
    std::optional<Rect> bounds;
    for (size_t i = 0; i < _data->Slots().size(); ++i) {
        const auto* shown = Shown(i);
        if (!shown) continue;
        const auto place = PlaceOf(_data->Slots()[i].BoneIndex);
        // A reach of 5 on a bone whose axes are 2 and 1 long gives a square of side 20 around the
        // bone's origin.
        const float reach = shown->Reach * std::max(Length(place.X), Length(place.Y));
        const Rect around = {place.Origin - Vector2{reach, reach}, Vector2{reach, reach} * 2};
        bounds = bounds ? bounds->With(around) : around;
    }
    return bounds.value_or(Rect());
}

void Skeleton::Solve() {
    // TurnBone adds to these, so they start afresh from the pose; otherwise the chains' turns
    // would pile up from one Solve to the next.
    for (size_t i = 0; i < _turns.size(); ++i) _turns[i] = Pose.Bones[i].Turn;
    Place(0);
    const auto& iks = _data->Iks();
    for (size_t i = 0; i < iks.size(); ++i)
        if (Pose.IkMixes[i] > 0) Reach(iks[i], Pose.IkMixes[i]);
}

// One pass forward is enough, as a parent's index is lower than its child's; bones before the
// first can't depend on it.
void Skeleton::Place(size_t first) {
    const auto& bones = _data->Bones();
    for (size_t i = first; i < bones.size(); ++i) {
        const auto& bone = Pose.Bones[i];
        const auto place = BonePlace::Of(bone.At, _turns[i], bone.Scale);
        _places[i] = bones[i].ParentIndex ? _places[*bones[i].ParentIndex] * place : place;
    }
}

void Skeleton::Reach(const SkeletonIk& ik, float mix) {
    const auto first = ik.BoneIndexes.front(), last = ik.BoneIndexes.back();
    const auto target = _places[ik.TargetIndex].Origin;
    if (first != last) {
        // The elbow is where circles of the two lengths about the shoulder and the target meet.
        const auto shoulder = _places[first].Origin, elbow = _places[last].Origin;
        const float upper = Distance(shoulder, elbow);
        const float lower = Length(_places[last].X) * _data->Bones()[last].Length;
        const float way = std::max(Distance(shoulder, target), 1e-5f);
        // Lengths 3 and 4 with the target 5 away give (25 + 9 - 16) / 30 = 0.6. For a target out
        // of reach the clamp to 1 stretches the arm straight towards it.
        const float cosine = std::clamp(
            (way * way + upper * upper - lower * lower) / (2 * way * std::max(upper, 1e-5f)), -1.0f, 1.0f);
        const float sine = std::sqrt(1 - cosine * cosine) * (ik.Clockwise ? 1.0f : -1.0f);
        const auto ahead = target - shoulder;
        const Vector2 toElbow = {ahead.X * cosine - ahead.Y * sine, ahead.X * sine + ahead.Y * cosine};
        TurnBone(first, elbow - shoulder, toElbow);
    }
    // In a chain of two, TurnBone has placed the last bone anew by now, so this starts from the
    // moved elbow.
    TurnBone(last, _places[last].X, target - _places[last].Origin);
    if (mix == 1) return;
    for (const auto bone : ik.BoneIndexes) _turns[bone] = LerpTurn(Pose.Bones[bone].Turn, _turns[bone], mix);
    Place(first);
}

void Skeleton::TurnBone(size_t bone, Vector2 from, Vector2 to) {
    const auto parent = _data->Bones()[bone].ParentIndex;
    // Under a mirrored parent a turn runs the other way round in the body's space.
    const bool isMirrored = parent && _places[*parent].Area() < 0;
    const float turn = SignedAngle(from, to);
    _turns[bone] += isMirrored ? -turn : turn;
    Place(bone);
}

BonePlace Skeleton::PlaceOf(size_t bone) const {
    constexpr BonePlace mirror = {{-1, 0}, {0, 1}, {}};
    return IsMirrored ? mirror * _places[bone] : _places[bone];
}

void Skeleton::SetBonePosition(std::string_view bone, Vector2 position) {
    const auto index = _data->IndexOfBone(bone);
    if (IsMirrored) position.X = -position.X;
    const auto parent = _data->Bones()[index].ParentIndex;
    Pose.Bones[index].At = parent ? _places[*parent].ToLocal(position) : position;
    // Lets the new position be read back at once; the bone's children follow with the next Solve.
    _places[index].Origin = position;
}

} // namespace Kit
