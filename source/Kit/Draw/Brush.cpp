#include "Kit/Draw/Brush.h"

namespace Kit {

void Brush::Fill(const DrawItem& item, Color tint, Look look) {
    Fill(item, *item.Mesh, tint, look, item.Material ? item.Material->Blend : Blend::Normal);
}

void Brush::Fill(const DrawItem& item, const Mesh& mesh, Color tint, Look look, Blend blend) {
    if (mesh.Triangles.empty() || (tint.A <= 0 && blend != Blend::Premultiplied)) return;
    std::optional<Rect> clip;
    if (item.Clip) {
        // Whole pixels, so that neighbours cut alike.
        const auto round = [](float v) { return std::floor(v + 0.5f); };
        const Vector2 a = _toPixels.Point(item.Clip->Min).Flat(),
                      b = _toPixels.Point(item.Clip->Max()).Flat();
        clip = Rect::Between({round(std::min(a.X, b.X)), round(std::min(a.Y, b.Y))},
                             {round(std::max(a.X, b.X)), round(std::max(a.Y, b.Y))});
    }
    const auto picture = item.Picture || !item.Material ? item.Picture : item.Material->Picture;
    if (_batch.Picture != picture || _batch.Look != look || _batch.Blend != blend || _batch.Clip != clip) {
        Flush();
        _batch.Picture = picture;
        _batch.Look = look;
        _batch.Blend = blend;
        _batch.Clip = clip;
    }

    const Matrix place = _toPixels * item.Place;
    const Vector2 x = place.X.Flat(), y = place.Y.Flat(), origin = place.Origin.Flat();
    const int first = static_cast<int>(_batch.Mesh.Vertices.size());
    const bool isWhite = tint == Color::White;
    for (const Vertex& vertex : mesh.Vertices)
        _batch.Mesh.Vertices.push_back({x * vertex.Position.X + y * vertex.Position.Y + origin,
                                        isWhite ? vertex.Color : Color32(Color(vertex.Color) * tint),
                                        vertex.Uv});
    for (const int index : mesh.Triangles) _batch.Mesh.Triangles.push_back(first + index);
}

void Brush::Flush() {
    if (!_batch.Mesh.Triangles.empty()) _screen.Draw(_batch);
    _batch.Mesh.Clear();
}

} // namespace Kit
