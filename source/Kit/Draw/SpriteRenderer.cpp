#include "Kit/Draw/SpriteRenderer.h"

namespace Kit {

MEMBERS(SpriteRenderer);

Rect SpriteRenderer::Bounds() const {
    const Kit::Sprite* sprite = Sprite().Get();
    if (!sprite) return {};
    const bool isOwnSize = Mode() == SpriteMode::Simple || Size() == Vector2();
    const Vector2 size = isOwnSize ? sprite->SizeInUnits() : Size();
    return {-size * Vector2{sprite->Pivot.X / sprite->Size().X, sprite->Pivot.Y / sprite->Size().Y}, size};
}

void SpriteRenderer::Draw(std::vector<DrawItem>& items) {
    if (!Sprite()) return;
    if (std::exchange(_isChanged, false)) {
        _mesh.Clear();
        AddSprite(_mesh, *Sprite(), Bounds(), Mode(), 1 / Sprite()->PixelsPerUnit);
    }
    items.push_back(Item(_mesh));
    items.back().Picture = Sprite()->Picture;
    items.back().Color = Color;
}

} // namespace Kit
