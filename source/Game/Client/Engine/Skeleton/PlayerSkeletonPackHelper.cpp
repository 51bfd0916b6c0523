/*
 * Packs what one skin shows into a picture of its own, with a material for it. RepackSkin first
 * merges the skin with the chosen attachments and gathers the drawings they use. Sheet then finds
 * a place for each drawing, the pixels are copied there, and the corners' texture coordinates are
 * moved to match. The order matters: the coordinates can be converted only once the places and the
 * size of the sheet are known.
 */
#include "Game/Client/Engine/Skeleton/PlayerSkeletonPackHelper.h"

#include <bit>
#include <cmath>
#include <set>

namespace Game::Client::Engine::Skeleton {

using Kit::Picture;
using Kit::Rect;
using Kit::SkeletonAttachment;
using Kit::SkeletonData;
using Kit::SkeletonSkin;
using Kit::Vector2;

namespace {

/// Calls it for all that a skin shows, with the name of its drawing.
template <class Skin, class F> void ForEachAttachment(const SkeletonData& data, Skin& skin, F call) {
    // Empty entries are skipped. An attachment without a region name uses the drawing that is
    // called like the attachment itself.
    for (size_t slot = 0; slot < skin.Slots.size(); ++slot)
        for (size_t i = 0; i < skin.Slots[slot].size(); ++i)
            if (auto& shown = skin.Slots[slot][i])
                call(*shown,
                     shown->Region.IsNil() ? data.Slots()[slot].Attachments[i] : shown->Region.String());
}

// Takes the default skin's attachments out of the excluded slots, then puts the chosen ones in. As
// the choice comes second, it can fill an excluded slot again. What the skin itself has in an
// excluded slot stays.
SkeletonSkin Merge(const SkeletonData& data, const SkeletonSkin& skin,
                   const std::vector<std::string>& excludedSlotNames,
                   const std::vector<SlotAttachmentPair>& changeableAttachments) {
    std::set<size_t> excluded;
    for (const auto& name : excludedSlotNames) excluded.insert(data.IndexOfSlot(name));
    const auto common = data.DefaultSkin();
    auto merged = skin;
    // A skin of the data has the default one's attachments, too, where it has none of its own.
    if (common && skin.Name != common->Name)
        for (const size_t slot : excluded)
            for (size_t i = 0; i < merged.Slots[slot].size(); ++i)
                if (merged.Slots[slot][i] == common->Slots[slot][i]) merged.Slots[slot][i].reset();

    for (const auto& [slotName, name] : changeableAttachments) {
        // An empty name means no choice, so the slot stays as it is.
        if (name.empty()) continue;
        const size_t slot = data.IndexOfSlot(slotName);
        const auto& names = data.Slots()[slot].Attachments;
        const auto index = static_cast<size_t>(std::ranges::find(names, name) - names.begin());
        // The order of the tests matters: the index may be used only after it is known that there
        // is a default skin and that the name was found.
        if (!common || index == names.size() || !common->Slots[slot][index])
            Core::Fail(Core::ErrorKind::InvalidOperation, "Cannot find attachment {0} for slot {1} ({2})",
                       name, slotName, slot);
        merged.Slots[slot][index] = common->Slots[slot][index];
    }
    return merged;
}

/// Rows of drawings, the highest first. Counted from the lower left, as in atlases.
class Sheet {
public:
    // Drawings of 100 × 50, 60 × 40 and 30 × 20 need an area of 8612 with gaps, whose root is
    // about 93. The widest needs 104, so the width becomes 128. The first goes to (2, 2); the
    // second would end at 166 and starts a new row at (2, 54); the third fits beside it at (64,
    // 54). The height is 54 + 40 + 2 = 96.
    explicit Sheet(const std::map<std::string, Rect>& drawings) {
        float area = 0, widest = 0;
        std::vector<std::pair<std::string, Vector2>> sizes;
        for (const auto& [name, place] : drawings) {
            area += (place.Size.X + Gap) * (place.Size.Y + Gap);
            widest = std::max(widest, place.Size.X + 2 * Gap);
            sizes.emplace_back(name, place.Size);
        }
        // Similar heights share a row this way, which wastes less room. Equal heights stay in the
        // order of their names, so the same drawings get the same places.
        std::ranges::stable_sort(sizes, std::greater(), [](const auto& drawing) { return drawing.second.Y; });
        _size.X = static_cast<float>(std::bit_ceil(static_cast<unsigned>(std::max(std::sqrt(area), widest))));
        Vector2 next{Gap, Gap};
        float rowHeight = 0;
        for (const auto& [name, size] : sizes) {
            if (next.X + size.X + Gap > _size.X) next = {Gap, next.Y + std::exchange(rowHeight, 0.0f) + Gap};
            _places[name] = {next, size};
            next.X += size.X + Gap;
            rowHeight = std::max(rowHeight, size.Y);
        }
        // The height isn't rounded up to a power of two as the width is. Without drawings the
        // sheet is 1 × 4, so there is still a picture to create.
        _size.Y = next.Y + rowHeight + Gap;
        if (std::max(_size.X, _size.Y) > MaxSize)
            Core::Fail(Core::ErrorKind::InvalidOperation, "The skin needs a picture of {0} × {1}", _size.X,
                       _size.Y);
    }

    Vector2 Size() const { return _size; }
    const Rect& PlaceOf(const std::string& drawing) const { return _places.at(drawing); }

private:
    static constexpr float Gap = 2, MaxSize = 4096;

    Vector2 _size;
    std::map<std::string, Rect> _places;
};

void CopyPixels(const Picture& source, const Rect& from, Picture& target, const Rect& to) {
    const auto width = static_cast<int>(from.Size.X), left = static_cast<int>(from.Min.X);
    // Places count from below but rows of pixels from above, so the top row comes from the upper
    // edge. In a picture 256 high, a drawing from 10 to 30 starts at row 226.
    const int top = source.Height() - static_cast<int>(from.Max().Y);
    const int targetTop = target.Height() - static_cast<int>(to.Max().Y);
    for (int row = 0; row < static_cast<int>(from.Size.Y); ++row)
        target.Write(static_cast<int>(to.Min.X), targetTop + row, width,
                     source.Pixels().subspan(static_cast<size_t>((top + row) * source.Width() + left),
                                             static_cast<size_t>(width)));
}

} // namespace

SkinRepackResult
PlayerSkeletonPackHelper::RepackSkin(const SkeletonData& data, const SkeletonSkin& skin,
                                     const std::string& materialName,
                                     const std::vector<std::string>& excludedSlotNames,
                                     const std::vector<SlotAttachmentPair>& changeableAttachments) {
    const auto& atlas = *data.Atlas();
    const auto& source = *atlas.Picture();
    // The regions are in pixels of the atlas, so in a picture of another size they would cut out
    // the wrong parts.
    if (source.Size() != atlas.Regions().Size)
        Core::Fail(Core::ErrorKind::InvalidData, "The atlas is that of another picture");
    auto repacked = Merge(data, skin, excludedSlotNames, changeableAttachments);
    repacked.Name = materialName;

    std::map<std::string, Rect> drawings;
    // Keyed by name, so a drawing that several attachments share is packed only once.
    ForEachAttachment(data, repacked, [&](const SkeletonAttachment&, const std::string& drawing) {
        drawings[drawing] = atlas.Regions().Regions.At(drawing).At;
    });
    const Sheet sheet(drawings);
    const auto texture = Picture::Blank(static_cast<int>(sheet.Size().X), static_cast<int>(sheet.Size().Y));
    for (const auto& [name, place] : drawings) CopyPixels(source, place, *texture, sheet.PlaceOf(name));
    ForEachAttachment(data, repacked, [&](SkeletonAttachment& shown, const std::string& drawing) {
        const auto way = sheet.PlaceOf(drawing).Min - drawings[drawing].Min;
        // From shares of the old picture to pixels, along the way, and to shares of the sheet. In
        // a source of 256 × 256, a drawing moved from (98, 18) to (2, 2) goes by (-96, -16); a
        // corner at (0.5, 0.25) is pixel (128, 64), lands on (32, 48), and on a sheet of 128 × 96
        // becomes (0.25, 0.5).
        for (auto& corner : shown.Corners) corner.Uv = (corner.Uv * source.Size() + way) / sheet.Size();
    });

    // A copy of the atlas's material, so that the new name and picture don't change the one that
    // other skins use.
    const auto material = Core::Make<Kit::Material>(*atlas.MaterialOf(Kit::Blend::Normal));
    material->SetName(materialName);
    material->Picture = texture;
    return {material, texture, std::move(repacked)};
}

} // namespace Game::Client::Engine::Skeleton
