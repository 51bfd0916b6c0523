#include "Kit/Ui/Image.h"

namespace Kit {

MEMBERS(Image);

namespace {

Rect PartOf(const Rect& whole, Vector2 from, Vector2 to) {
    return Rect::Between(whole.At(from), whole.At(to));
}

/// A tiny sprite on a large rectangle must not cost a million tiles.
constexpr float MostTiles = 100;

} // namespace

void Image::Build() {
    const auto& sprite = ShownSprite();
    const auto& picture = sprite ? sprite->Picture : Picture();
    const Rect uv = sprite ? sprite->Uv() : Rect{{0, 0}, {1, 1}};
    const Vector2 pixels = sprite ? sprite->Size() : picture ? picture->Size() : Vector2{1, 1};
    Mesh& mesh = MeshOf(picture);
    switch (Mode()) {
    case ImageMode::Stretched:
        if (sprite) return BuildStretched(mesh, *sprite, uv);
        break;
    case ImageMode::Tiled: return BuildTiled(mesh, pixels / PixelsPerUnit(), uv);
    case ImageMode::Filled: return BuildFilled(mesh, uv);
    case ImageMode::Simple: break;
    }
    mesh.AddQuad(Bounds(), uv, Color());
}

void Image::BuildStretched(Mesh& mesh, const Kit::Sprite& sprite, const Rect& uv) const {
    const Rect own = Bounds();
    const auto [left, bottom, right, top] = sprite.Border;
    // Borders that don't fit shrink together.
    const auto shrink = [](float borders, float room) {
        return borders > room && borders > 0 ? room / borders : 1;
    };
    const float x = shrink((left + right) / PixelsPerUnit(), own.Size.X) / PixelsPerUnit();
    const float y = shrink((bottom + top) / PixelsPerUnit(), own.Size.Y) / PixelsPerUnit();

    const Vector2 min = own.Min, max = own.Max(), size = sprite.Size();
    const float columns[] = {min.X, min.X + left * x, max.X - right * x, max.X};
    const float rows[] = {min.Y, min.Y + bottom * y, max.Y - top * y, max.Y};
    const float us[] = {0, left / size.X, 1 - right / size.X, 1};
    const float vs[] = {0, bottom / size.Y, 1 - top / size.Y, 1};
    for (size_t i = 0; i < 3; ++i)
        for (size_t k = 0; k < 3; ++k)
            if (columns[i] < columns[i + 1] && rows[k] < rows[k + 1])
                mesh.AddQuad(Rect::Between({columns[i], rows[k]}, {columns[i + 1], rows[k + 1]}),
                             PartOf(uv, {us[i], vs[k]}, {us[i + 1], vs[k + 1]}), Color());
}

void Image::BuildTiled(Mesh& mesh, Vector2 tile, const Rect& uv) const {
    const Rect own = Bounds();
    tile = {std::max(tile.X, own.Size.X / MostTiles), std::max(tile.Y, own.Size.Y / MostTiles)};
    if (tile.X <= 0 || tile.Y <= 0) return;
    for (float y = 0; y < own.Size.Y; y += tile.Y)
        for (float x = 0; x < own.Size.X; x += tile.X) {
            const Vector2 size = {std::min(tile.X, own.Size.X - x), std::min(tile.Y, own.Size.Y - y)};
            mesh.AddQuad({own.Min + Vector2{x, y}, size}, PartOf(uv, {0, 0}, size / tile), Color());
        }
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
    mesh.AddQuad(PartOf(Bounds(), from, to), PartOf(uv, from, to), Color());
}

} // namespace Kit
