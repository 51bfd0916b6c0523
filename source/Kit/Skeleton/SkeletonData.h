#pragma once

#include "Kit/Skeleton/SkeletonAnimation.h"
#include "Kit/Skeleton/SkeletonAtlas.h"

#include <array>

namespace Kit {

/// Angles are degrees, counter-clockwise. A bone points along its x axis.
struct SkeletonBone {
    RECORD(SkeletonBone);
    Core::Text Name;
    Core::Text Parent; // one that comes before it
    Vector2 At;        // in the parent's space
    float Turn = 0;
    Vector2 Scale = {1, 1};
    float Length = 0;

    std::optional<size_t> ParentIndex;
};

/// A place for one drawing at a time. Slots are drawn in their order, the first behind all others.
struct SkeletonSlot {
    RECORD(SkeletonSlot);
    Core::Text Name;
    Core::Text Bone;
    Core::Text Shows; // an attachment
    Kit::Color Color = Color::White;
    Kit::Blend Blend = Kit::Blend::Normal;

    size_t BoneIndex = 0;
    std::vector<std::string> Attachments; // all that any skin has for it
};

/// A drawing as a skin puts it on a slot.
struct SkeletonAttachment {
    RECORD(SkeletonAttachment);
    Core::Text Region; // the attachment's own name unless it is given
    Vector2 At;        // of its middle, in the bone's space
    float Turn = 0;
    Vector2 Scale = {1, 1};
    std::optional<Vector2> Size; // that of the region unless it is given

    struct Corner {
        Vector2 At; // in the bone's space
        Vector2 Uv; // in the picture, from (0, 0) to (1, 1)
        friend bool operator==(const Corner&, const Corner&) = default;
    };
    std::array<Corner, 4> Corners; // in the order of QuadCorners
    float Reach = 0;               // of the farthest corner from the bone
};

/// What the slots show by the names of their attachments: a set of clothes. Where it has nothing, that of the
/// skin "default" is seen.
struct SkeletonSkin {
    std::string Name;
    std::vector<std::vector<std::optional<SkeletonAttachment>>> Slots; // by slot, then by attachment
};

/// Turns one or two bones, parent and child, so that the last one's end reaches for the target.
struct SkeletonIk {
    RECORD(SkeletonIk);
    Core::Text Name;
    Core::List<Core::Text> Bones;
    Core::Text Target;      // a bone
    bool Clockwise = false; // the way in which the second of two bones is bent
    float Mix = 1;

    std::vector<size_t> BoneIndexes;
    size_t TargetIndex = 0;
};

/// What all skeletons of one kind share. It never changes after loading.
class SkeletonData {
public:
    /// Lengths are multiplied by the scale. Whatever is wrong with the text is an invalid-data error.
    SkeletonData(std::string_view text, Core::Ref<const SkeletonAtlas> atlas, float scale = 1);

    const Core::Ref<const SkeletonAtlas>& Atlas() const { return _atlas; }

    const std::vector<SkeletonBone>& Bones() const { return _bones; }
    const std::vector<SkeletonSlot>& Slots() const { return _slots; }
    const std::vector<SkeletonIk>& Iks() const { return _iks; }
    /// In the order of the text.
    const std::vector<SkeletonSkin>& Skins() const { return _skins; }
    const SkeletonPose& SetUp() const { return _setUp; }

    /// A name that isn't there is an error.
    size_t IndexOfBone(std::string_view name) const;
    size_t IndexOfSlot(std::string_view name) const;
    /// Among those of the slot; -1, which shows nothing, for no name.
    int IndexOfAttachment(size_t slot, const Core::Text& name) const;
    /// Empty when there is none.
    Core::Ptr<const SkeletonSkin> FindSkin(std::string_view name) const;
    Core::Ptr<const SkeletonSkin> DefaultSkin() const { return FindSkin("default"); }
    Core::Ptr<const SkeletonAnimation> FindAnimation(std::string_view name) const;

private:
    using SkinText = Core::Map<Core::Text, Core::Map<Core::Text, SkeletonAttachment>>;

    void Add(SkeletonBone bone, float scale);
    void Add(SkeletonSlot slot);
    void Add(SkeletonIk ik);
    void AddSkin(const std::string& name, const SkinText& text, float scale);
    void AddAnimation(const std::string& name, SkeletonAnimation animation, float scale);
    void FillSkins();
    void MakeSetUpPose();

    Core::Ref<const SkeletonAtlas> _atlas;
    std::vector<SkeletonBone> _bones;
    std::vector<SkeletonSlot> _slots;
    std::vector<SkeletonIk> _iks;
    std::vector<SkeletonSkin> _skins;
    std::vector<SkeletonAnimation> _animations;
    SkeletonPose _setUp;
};

} // namespace Kit
