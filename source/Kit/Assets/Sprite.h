#pragma once

#include "Kit/Assets/Picture.h"
#include "Kit/Base/Rect.h"
#include "Kit/Base/Vector4.h"

namespace Kit {

/// A part of a picture that is shown as one thing. Its measures are pixels, from the lower left corner.
class Sprite : public Asset {
    CLASS(Sprite, Asset)
    FIELD(Picture, Core::Ref<const Kit::Picture>);
    FIELD(Rect, Kit::Rect); // within the picture
    FIELD(Pivot, Vector2);  // within the rectangle
    FIELD(PixelsPerUnit, float) = 100;
    FIELD(Border, Vector4); // what stays as it is when the rest is stretched
public:
    /// The whole picture, with its pivot at fractions of its sides.
    static Core::Ref<Sprite> Of(Core::Ref<const Kit::Picture> picture, Vector2 pivot = {0.5f, 0.5f});
    /// Without a rectangle it shows the whole picture; without a pivot it has that in its middle.
    static Core::Ref<Sprite> FromFile(std::span<const std::byte> file, AssetFinder find);

    Vector2 Size() const { return Rect.Size; }
    Vector2 SizeInUnits() const { return Rect.Size / PixelsPerUnit; }
    /// The rectangle as fractions of the picture.
    Kit::Rect Uv() const;
};

} // namespace Kit
