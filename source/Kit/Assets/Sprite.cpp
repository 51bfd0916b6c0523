/*
 * Makes sprites from a whole picture or from a file of members, filling in what the file leaves
 * out and refusing what can't be drawn.
 */
#include "Kit/Assets/Sprite.h"

namespace Kit {

MEMBERS(Sprite);

Core::Ref<Sprite> Sprite::Of(Core::Ref<const Kit::Picture> picture, Vector2 pivot) {
    const auto sprite = Core::Make<Sprite>();
    sprite->Rect = {{}, picture->Size()};
    sprite->Pivot = sprite->Rect.At(pivot);
    sprite->Picture = std::move(picture);
    return sprite;
}

Core::Ref<Sprite> Sprite::FromFile(std::span<const std::byte> file, AssetFinder find) {
    constexpr float missing = std::numeric_limits<float>::quiet_NaN();
    const auto sprite = Core::Make<Sprite>();
    // NaN marks a value that the file doesn't set, since 0 could be meant.
    sprite->Rect.Size = sprite->Pivot = {missing, missing};
    ReadMembers(*sprite, file, find);
    if (!sprite->Picture) Core::Fail(Core::ErrorKind::InvalidData, "it has no picture");
    // Written as a negation so that NaN is refused too.
    if (!(sprite->PixelsPerUnit > 0)) Core::Fail(Core::ErrorKind::InvalidData, "its pixels have no size");
    if (std::isnan(sprite->Rect.Size.X)) sprite->Rect = {{}, sprite->Picture->Size()};
    // Needs the final rectangle, so it follows the line above: a size of 100 × 50 gives a pivot of
    // (50, 25).
    if (std::isnan(sprite->Pivot.X)) sprite->Pivot = sprite->Rect.Size * 0.5f;
    if (!Kit::Rect{{}, sprite->Picture->Size()}.Encloses(sprite->Rect))
        Core::Fail(Core::ErrorKind::InvalidData, "the rectangle lies outside the picture");
    return sprite;
}

Rect Sprite::Uv() const {
    return Kit::Rect::Between(Rect.Min / Picture->Size(), Rect.Max() / Picture->Size());
}

} // namespace Kit
