/*
 * Builds a quad, tiles or a stretched grid from a sprite and hands it on as one item. The mesh is
 * kept between frames and built again only after a change was reported.
 */
#include "Kit/Draw/SpriteRenderer.h"

#include "Kit/Draw/SpriteMesh.h"

namespace Kit {

MEMBERS(SpriteRenderer);

Rect SpriteRenderer::Bounds() const {
    const Kit::Sprite* sprite = Sprite().Get();
    if (!sprite) return {};
    const bool isOwnSize = Mode() == SpriteMode::Simple || Size() == Vector2();
    const Vector2 size = isOwnSize ? sprite->SizeInUnits() : Size();
    // The pivot counts in pixels: at 8 of 32 pixels and a width of 2, the rectangle begins at
    // -0.5.
    return {-size * sprite->Pivot / sprite->Size(), size};
}

void SpriteRenderer::Build() {
    // Needs a sprite; Draw has checked that before.
    const Kit::Sprite& sprite = *Sprite();
    switch (Mode()) {
    case SpriteMode::Simple: return _mesh.AddQuad(Bounds(), sprite.Uv());
    case SpriteMode::Tiled:
        return AddTiles(_mesh, sprite.Uv(), Bounds(), sprite.SizeInUnits(), Kit::Color::White);
    case SpriteMode::Stretched:
        return AddStretched(_mesh, sprite, Bounds(), 1 / sprite.PixelsPerUnit, Kit::Color::White);
    }
}

void SpriteRenderer::Draw(std::vector<DrawItem>& items) {
    if (!Sprite()) return;
    if (std::exchange(_isChanged, false)) {
        _mesh.Clear();
        Build();
    }
    items.push_back(Item(_mesh));
    items.back().Picture = Sprite()->Picture;
    items.back().Color = Color;
}

} // namespace Kit
