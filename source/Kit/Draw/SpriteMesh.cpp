/*
 * Cuts a rectangle into quads for a sprite, either as a grid of three by three around its borders
 * or as repeated tiles. Both add to the mesh and leave clearing it to the caller.
 */
#include "Kit/Draw/SpriteMesh.h"

namespace Kit {

void AddStretched(Mesh& mesh, const Sprite& sprite, const Rect& place, float unit, Color32 color) {
    const auto [left, bottom, right, top] = sprite.Border;
    // Borders that don't fit shrink together.
    const auto shrink = [&](float borders, float room) {
        // Borders of 8 and 8 pixels at a unit of 1 need 16; in a room of 8 the factor is 0.5, so
        // each gets 4. The middle then has no width and is skipped below.
        return borders * unit > room && borders > 0 ? room / borders : unit;
    };
    const float x = shrink(left + right, place.Size.X), y = shrink(bottom + top, place.Size.Y);
    const Vector2 min = place.Min, max = place.Max(), size = sprite.Size();
    const float columns[] = {min.X, min.X + left * x, max.X - right * x, max.X};
    const float rows[] = {min.Y, min.Y + bottom * y, max.Y - top * y, max.Y};
    // Measured in the sprite's own pixels, not the shrunk ones, so that a narrowed border still
    // shows its whole picture.
    const float us[] = {0, left / size.X, 1 - right / size.X, 1};
    const float vs[] = {0, bottom / size.Y, 1 - top / size.Y, 1};
    const Rect uv = sprite.Uv();
    for (size_t i = 0; i < 3; ++i)
        for (size_t k = 0; k < 3; ++k)
            if (columns[i] < columns[i + 1] && rows[k] < rows[k + 1])
                mesh.AddQuad(Rect::Between({columns[i], rows[k]}, {columns[i + 1], rows[k + 1]}),
                             Rect::Between(uv.At({us[i], vs[k]}), uv.At({us[i + 1], vs[k + 1]})), color);
}

void AddTiles(Mesh& mesh, const Rect& uv, const Rect& place, Vector2 tile, Color32 color) {
    // A tiny sprite on a large rectangle must not cost a million tiles.
    constexpr float Most = 100;
    // A rectangle 1000 wide with tiles of 1 gets tiles of 10.
    tile = {std::max(tile.X, place.Size.X / Most), std::max(tile.Y, place.Size.Y / Most)};
    if (tile.X <= 0 || tile.Y <= 0) return;
    for (float y = 0; y < place.Size.Y; y += tile.Y)
        for (float x = 0; x < place.Size.X; x += tile.X) {
            const Vector2 size = {std::min(tile.X, place.Size.X - x), std::min(tile.Y, place.Size.Y - y)};
            // The last tile is cut, not squeezed: on a width of 2.5 with tiles of 1, the third is
            // 0.5 wide and shows the left half.
            mesh.AddQuad({place.Min + Vector2{x, y}, size}, {uv.Min, uv.Size * (size / tile)}, color);
        }
}

} // namespace Kit
