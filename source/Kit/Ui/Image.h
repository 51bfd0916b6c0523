#pragma once

#include "Kit/Assets/Sprite.h"
#include "Kit/Ui/Graphic.h"

namespace Kit {

ENUM(ImageMode, uint8_t,
     Simple,    // the whole sprite over the whole rectangle
     Stretched, // its borders keep their size, what is between them is stretched
     Tiled,     // repeated at its own size, from the lower left corner
     Filled);   // a part of it: see FillAmount

/// The side from which a bar fills.
ENUM(FillOrigin, uint8_t, Left, Right, Bottom, Top);

/// Shows a sprite or a picture; plain white without one.
class Image : public Graphic {
    CLASS(Image, Graphic)
    PROPERTY(Sprite, Core::Ref<const Kit::Sprite>);
    PROPERTY(OverrideSprite, Core::Ref<const Kit::Sprite>); // shown in its place, for a while
    PROPERTY(Picture, Core::Ref<const Kit::Picture>);       // shown when there is no sprite
    PROPERTY(Mode, ImageMode) = ImageMode::Simple;
    PROPERTY(PixelsPerUnit, float) = 1; // for borders and tiles
    PROPERTY(FillAmount, float) = 1;    // from 0 to 1
    PROPERTY(FillOrigin, Kit::FillOrigin) = Kit::FillOrigin::Left;

public:
    /// The one that is seen; none when it is a picture.
    const Core::Ref<const Kit::Sprite>& ShownSprite() const {
        return OverrideSprite() ? OverrideSprite() : Sprite();
    }

protected:
    void Build() override;

private:
    void BuildFilled(Mesh& mesh, const Rect& uv) const;
};

} // namespace Kit
