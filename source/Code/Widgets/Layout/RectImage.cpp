#include "Code/Widgets/Layout/RectImage.h"

namespace Code::Widgets {

MEMBERS(RectImage);

void RectImage::MarkMeshDirty() {
    Image::MarkMeshDirty();
    if (Object()) Fit();
}

void RectImage::Fit() {
    const auto place = Rectangle();
    if (!place) return;
    if (const auto& shown = ShownSprite(); AutoSize() && shown && PixelsPerUnit() > 0) {
        place->SetAnchorMax(place->AnchorMin());
        place->SetSize(shown->Size() * (AutoSizeMultiplier() / PixelsPerUnit()));
    }
    const auto& own = Sprite();
    place->SetPivot(own ? own->Pivot / own->Size() : Kit::Vector2{0.5f, 0.5f});
}

} // namespace Code::Widgets
