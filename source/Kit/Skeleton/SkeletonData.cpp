/*
 * Turns the text of a skeleton into tables that refer to each other by index. The constructor adds
 * bones, slots, chains and skins, then fills the skins' gaps, makes the set-up pose and adds the
 * animations; later steps look names up in what earlier ones stored, so the order matters.
 * Attachments are numbered per slot across all skins, which lets a number in a pose stand for the
 * same name whatever skin is worn. Lengths are scaled on the way in; turns and scale factors are
 * not.
 */
#include "Kit/Skeleton/SkeletonData.h"

#include "Kit/Assets/Asset.h"
#include "Kit/Draw/Mesh.h"
#include "Kit/Skeleton/BonePlace.h"

#include <nlohmann/json.hpp>

namespace Kit {

FIELDS(SkeletonBone, Name, Parent, At, Turn, Scale, Length);
FIELDS(SkeletonSlot, Name, Bone, Shows, Color, Blend);
FIELDS(SkeletonAttachment, Region, At, Turn, Scale, Size);
FIELDS(SkeletonIk, Name, Bones, Target, Clockwise, Mix);

namespace {

struct SkeletonText {
    RECORD(SkeletonText);
    Core::List<SkeletonBone> Bones;
    Core::List<SkeletonSlot> Slots;
    Core::Map<Core::Text, Core::Map<Core::Text, Core::Map<Core::Text, SkeletonAttachment>>> Skins;
    Core::List<SkeletonIk> Ik;
    Core::Map<Core::Text, SkeletonAnimation> Animations;
};
FIELDS(SkeletonText, Bones, Slots, Skins, Ik, Animations);

/// Tells of an error what it is about.
template <class F> void Within(std::string_view kind, std::string_view name, F read) {
    // A KeyNotFound from a lookup leaves here as InvalidData, with the kind and name put before
    // its message.
    try {
        read();
    } catch (const std::exception& error) {
        Core::Fail(Core::ErrorKind::InvalidData, "{0} \"{1}\": {2}", kind, name, error.what());
    }
}

// The first match wins where names repeat.
template <class Items> auto FindNamed(const Items& items, std::string_view name) {
    return std::ranges::find_if(items, [&](const auto& item) { return item.Name == name; });
}

template <class Items> size_t IndexOf(const Items& items, std::string_view name, std::string_view kind) {
    const auto found = FindNamed(items, name);
    if (found == items.end()) Core::Fail(Core::ErrorKind::KeyNotFound, "There is no {0} \"{1}\"", kind, name);
    return static_cast<size_t>(found - items.begin());
}

std::array<SkeletonAttachment::Corner, 4> CornersOf(const SkeletonAttachment& attachment,
                                                    const SkeletonRegion& region, Vector2 pictureSize,
                                                    float scale) {
    const auto full = region.FullSize();
    const auto size = attachment.Size.value_or(full) * scale;
    const auto place = BonePlace::Of(attachment.At * scale, attachment.Turn, attachment.Scale);
    std::array<SkeletonAttachment::Corner, 4> corners;
    for (size_t i = 0; i < corners.size(); ++i) {
        // Cut borders count: a 50 by 50 region at offset (50, 0) of a full 100 by 50 drawing has
        // its (0, 0) corner at (50, 0), which is (0, -25) from the middle when the scale is 1 and
        // no size is given.
        const auto inDrawing = region.Offset + region.At.Size * QuadCorners[i];
        corners[i].At = place.Point((inDrawing / full - Vector2{0.5f, 0.5f}) * size);
        corners[i].Uv = region.At.At(QuadCorners[i]) / pictureSize;
    }
    return corners;
}

} // namespace

SkeletonData::SkeletonData(std::string_view text, Core::Ref<const SkeletonAtlas> atlas, float scale)
    : _atlas(std::move(atlas)) {
    auto read =
        Core::FromJson<SkeletonText>(ParseJson(std::as_bytes(std::span(text))), Core::JsonKeys::AnyCase);
    for (auto& bone : read.Bones) Within("bone", bone.Name, [&] { Add(bone, scale); });
    for (auto& slot : read.Slots) Within("slot", slot.Name, [&] { Add(slot); });
    for (auto& ik : read.Ik) Within("ik", ik.Name, [&] { Add(ik); });
    for (auto& [name, skin] : read.Skins) Within("skin", name, [&] { AddSkin(name, skin, scale); });
    // Needs the names from every skin, as a later skin may have given a slot more attachments.
    FillSkins();
    MakeSetUpPose();
    for (auto& [name, animation] : read.Animations)
        Within("animation", name, [&] { AddAnimation(name, std::move(animation), scale); });
}

void SkeletonData::Add(SkeletonBone bone, float scale) {
    // The bone isn't stored yet, so its parent must be one that came before; Skeleton::Place
    // relies on that order.
    if (!bone.Parent.IsNil()) bone.ParentIndex = IndexOfBone(bone.Parent);
    bone.At *= scale;
    bone.Length *= scale;
    _bones.push_back(std::move(bone));
}

void SkeletonData::Add(SkeletonSlot slot) {
    slot.BoneIndex = IndexOfBone(slot.Bone);
    // The blend's value becomes an index into the atlas's materials.
    if (!Core::EnumOf<Blend>().Find(static_cast<int64_t>(slot.Blend)))
        Core::Fail(Core::ErrorKind::InvalidData, "there is no such blend");
    _slots.push_back(std::move(slot));
}

void SkeletonData::Add(SkeletonIk ik) {
    auto& bones = ik.BoneIndexes;
    for (const auto& bone : ik.Bones) bones.push_back(IndexOfBone(bone));
    // Skeleton::Reach takes the first and last index and treats two as shoulder and elbow, so an
    // empty or unconnected chain can't pass.
    if (bones.size() != 1 && (bones.size() != 2 || _bones[bones[1]].ParentIndex != bones[0]))
        Core::Fail(Core::ErrorKind::InvalidData, "one bone is wanted, or a bone and its child");
    ik.TargetIndex = IndexOfBone(ik.Target);
    _iks.push_back(std::move(ik));
}

void SkeletonData::AddSkin(const std::string& name, const SkinText& text, float scale) {
    const auto& regions = _atlas->Regions();
    SkeletonSkin skin{name, {}};
    skin.Slots.resize(_slots.size());
    for (const auto& [slotName, attachments] : text) {
        const auto slot = IndexOfSlot(slotName);
        auto& names = _slots[slot].Attachments;
        for (const auto& [attachmentName, attachment] : attachments) {
            const auto& regionName = attachment.Region.IsNil() ? attachmentName : attachment.Region;
            auto index =
                static_cast<size_t>(std::ranges::find(names, attachmentName.String()) - names.begin());
            // A name new to the slot goes to the end, so numbers given to earlier skins stay
            // valid. If one skin has just "cap" and the next just "hat", they are 0 and 1, and the
            // second skin has an empty place at 0.
            if (index == names.size()) names.push_back(attachmentName);
            auto& shown = skin.Slots[slot];
            shown.resize(names.size());
            auto& placed = shown[index].emplace(attachment);
            placed.Corners = CornersOf(attachment, regions.Regions.At(regionName), regions.Size, scale);
            // Kept for Skeleton::Bounds, which can then do without the corners.
            for (const auto& corner : placed.Corners)
                placed.Reach = std::max(placed.Reach, Length(corner.At));
        }
    }
    _skins.push_back(std::move(skin));
}

// Afterwards each skin has a place for each attachment of each slot, which Skeleton::Shown needs,
// as it indexes without a check.
void SkeletonData::FillSkins() {
    const auto common = DefaultSkin();
    for (auto& skin : _skins)
        for (size_t slot = 0; slot < _slots.size(); ++slot) {
            auto& shown = skin.Slots[slot];
            shown.resize(_slots[slot].Attachments.size());
            // The default skin may not have been lengthened yet when it comes later in the list,
            // hence its own size as the limit.
            for (size_t i = 0; common && i < common->Slots[slot].size(); ++i)
                if (!shown[i]) shown[i] = common->Slots[slot][i];
        }
}

// Pushed in the order of the bones, slots and chains, so their indexes fit the pose too.
void SkeletonData::MakeSetUpPose() {
    for (const auto& bone : _bones) _setUp.Bones.push_back({bone.At, bone.Turn, bone.Scale});
    for (size_t i = 0; i < _slots.size(); ++i)
        Within("slot", _slots[i].Name, [&] {
            _setUp.Slots.push_back({IndexOfAttachment(i, _slots[i].Shows), _slots[i].Color});
        });
    for (const auto& ik : _iks) _setUp.IkMixes.push_back(ik.Mix);
}

void SkeletonData::AddAnimation(const std::string& name, SkeletonAnimation animation, float scale) {
    animation.Name = name;
    for (auto& [bone, keys] : animation.Bones) {
        keys.Bone = IndexOfBone(bone);
        for (auto& key : keys.At.Keys) key.Value *= scale;
    }
    for (auto& [slot, keys] : animation.Slots) {
        keys.Slot = IndexOfSlot(slot);
        // Looked up once here, so Apply needs no names. A key without a name becomes -1 and hides
        // the slot's drawing.
        for (const auto& key : keys.Shows.Keys)
            keys.Attachments.Keys.push_back({key.Time, IndexOfAttachment(keys.Slot, key.Value)});
    }
    for (auto& [ik, keys] : animation.Ik) keys.Ik = IndexOf(_iks, ik, "ik");
    _animations.push_back(std::move(animation));
}

size_t SkeletonData::IndexOfBone(std::string_view name) const {
    return IndexOf(_bones, name, "bone");
}

size_t SkeletonData::IndexOfSlot(std::string_view name) const {
    return IndexOf(_slots, name, "slot");
}

// The number is shared by all skins, so it can stand for a place that is empty in the one worn;
// Skeleton::Shown then gives null.
int SkeletonData::IndexOfAttachment(size_t slot, const Core::Text& name) const {
    if (name.IsNil()) return -1;
    const auto& names = _slots[slot].Attachments;
    const auto found = std::ranges::find(names, name.String());
    if (found == names.end())
        Core::Fail(Core::ErrorKind::KeyNotFound, "No skin has an attachment \"{0}\"", name);
    return static_cast<int>(found - names.begin());
}

Core::Ptr<const SkeletonSkin> SkeletonData::FindSkin(std::string_view name) const {
    const auto found = FindNamed(_skins, name);
    // Points into the vector, which doesn't change after the constructor.
    return found != _skins.end() ? &*found : nullptr;
}

Core::Ptr<const SkeletonAnimation> SkeletonData::FindAnimation(std::string_view name) const {
    const auto found = FindNamed(_animations, name);
    return found != _animations.end() ? &*found : nullptr;
}

} // namespace Kit
