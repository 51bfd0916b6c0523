/*
 * Builds the mesh of an image in one of four ways. Build settles which sprite or picture is shown,
 * with its part of the texture and its size in pixels, and then hands these to the way that Mode
 * names.
 */
#include "Kit/Ui/Image.h"

#include "Kit/Draw/SpriteMesh.h"

namespace Kit {

MEMBERS(Image);

namespace {

Rect PartOf(const Rect& whole, Vector2 from, Vector2 to) {
    return Rect::Between(whole.At(from), whole.At(to));
}

} // namespace

void Image::Build() {
    const auto& sprite = ShownSprite();
    const auto& picture = sprite ? sprite->Picture : Picture();
    const Rect uv = sprite ? sprite->Uv() : Rect{{0, 0}, {1, 1}};
    // For tiles: 64 pixels at 2 pixels per unit repeat every 32 units.
    const Vector2 pixels = sprite ? sprite->Size() : picture ? picture->Size() : Vector2{1, 1};
    Mesh& mesh = MeshOf(picture);
    switch (Mode()) {
    case ImageMode::Stretched:
        // Without a sprite there are no borders to keep, so the plain quad below is drawn.
        if (sprite) return AddStretched(mesh, *sprite, Bounds(), 1 / PixelsPerUnit(), Color());
        break;
    case ImageMode::Tiled: return AddTiles(mesh, uv, Bounds(), pixels / PixelsPerUnit(), Color());
    case ImageMode::Filled: return BuildFilled(mesh, uv);
    case ImageMode::Simple: break;
    }
    mesh.AddQuad(Bounds(), uv, Color());
}

void Image::BuildFilled(Mesh& mesh, const Rect& uv) const {
    const float amount = Clamp01(FillAmount());
    if (amount == 0) return;
    Vector2 from = {0, 0}, to = {1, 1};
    switch (FillOrigin()) {
    case Kit::FillOrigin::Left: to.X = amount; break;
    case Kit::FillOrigin::Right: from.X = 1 - amount; break;
    case Kit::FillOrigin::Bottom: to.Y = amount; break;
    case Kit::FillOrigin::Top: from.Y = 1 - amount; break;
    }
    // Rectangle and texture are cut alike, so the picture is uncovered and not squeezed: 0.25 from
    // the right shows both from 0.75 to 1.
    mesh.AddQuad(PartOf(Bounds(), from, to), PartOf(uv, from, to), Color());
}

} // namespace Kit
