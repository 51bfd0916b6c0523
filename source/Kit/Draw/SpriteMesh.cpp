#include "Kit/Draw/SpriteMesh.h"

namespace Kit {

namespace {

/// A stretch of one axis: where it lies, and what of the sprite it shows, from 0 to 1.
struct Stretch {
    float From, To;
    float UvFrom, UvTo;
};

/// Cuts an axis at the borders, and the middle into tiles where it repeats. Borders that don't fit shrink.
void Cut(std::vector<Stretch>& parts, float from, float size, float pixels, float low, float high, float unit,
         bool repeats) {
    parts.clear();
    const float scale = std::min(1.0f, size / std::max((low + high) * unit, 1e-5f)) * unit;
    const float start = from + low * scale, end = from + size - high * scale,
                tile = (pixels - low - high) * unit;
    const float uvLow = low / pixels, uvHigh = 1 - high / pixels;
    if (low > 0) parts.push_back({from, start, 0, uvLow});
    if (!repeats)
        parts.push_back({start, end, uvLow, uvHigh});
    else if (tile > 0 && (end - start) / tile < 1000) // beyond that nobody could tell the tiles apart
        for (float at = start; at < end - tile * 1e-3f; at += tile) {
            const float to = std::min(at + tile, end);
            parts.push_back({at, to, uvLow, uvLow + (uvHigh - uvLow) * (to - at) / tile});
        }
    if (high > 0) parts.push_back({end, from + size, uvHigh, 1});
}

} // namespace

void AddSprite(Mesh& mesh, const Sprite& sprite, const Rect& place, SpriteMode mode, float unit,
               Color32 color) {
    const Rect uv = sprite.Uv();
    if (mode == SpriteMode::Simple) return mesh.AddQuad(place, uv, color);
    static std::vector<Stretch> columns, rows;
    const Vector4 border = sprite.Border;
    const Vector2 size = sprite.Size();
    const bool repeats = mode == SpriteMode::Tiled;
    Cut(columns, place.Min.X, place.Size.X, size.X, border.X, border.Z, unit, repeats);
    Cut(rows, place.Min.Y, place.Size.Y, size.Y, border.Y, border.W, unit, repeats);
    for (const Stretch& row : rows)
        for (const Stretch& column : columns)
            mesh.AddQuad(Rect::Between({column.From, row.From}, {column.To, row.To}),
                         Rect::Between(uv.At({column.UvFrom, row.UvFrom}), uv.At({column.UvTo, row.UvTo})),
                         color);
}

} // namespace Kit
