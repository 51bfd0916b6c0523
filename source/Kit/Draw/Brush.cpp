#include "Kit/Draw/Brush.h"

namespace Kit {

void Brush::Fill(const DrawItem& item, Color tint, Look look) {
    Fill(item, *item.Mesh, tint, look, item.Material ? item.Material->Blend : Blend::Normal);
}

void Brush::Fill(const DrawItem& item, const Mesh& mesh, Color tint, Look look, Blend blend) {
    if (mesh.Triangles.empty() || (tint.A <= 0 && blend != Blend::Premultiplied)) return;
    const auto picture = item.Picture || !item.Material ? item.Picture : item.Material->Picture;
    if (_batch.Picture != picture || _batch.Look != look || _batch.Blend != blend) {
        Flush();
        _batch.Picture = picture;
        _batch.Look = look;
        _batch.Blend = blend;
    }

    const Matrix place = _toPixels * item.Place;
    if (!item.Clip) return Add(mesh, place, tint, _batch.Mesh);
    // The clip is in whole pixels, so that neighbours cut alike. Most of what it meets lies inside.
    const auto round = [](Vector2 v) { return Vector2{std::floor(v.X + 0.5f), std::floor(v.Y + 0.5f)}; };
    const Rect around = _toPixels.Around(*item.Clip), bounds = place.Around(mesh.Bounds());
    const Rect clip = Rect::Between(round(around.Min), round(around.Max()));
    if (!clip.Overlaps(bounds)) return;
    if (clip.Contains(bounds.Min) && clip.Contains(bounds.Max())) return Add(mesh, place, tint, _batch.Mesh);
    _whole.Clear();
    Add(mesh, place, tint, _whole);
    _batch.Mesh.AddPart(_whole, clip);
}

void Brush::Add(const Mesh& mesh, const Matrix& place, Color tint, Mesh& to) {
    const Vector2 x = place.X.Flat(), y = place.Y.Flat(), origin = place.Origin.Flat();
    const int first = static_cast<int>(to.Vertices.size());
    const bool isWhite = tint == Color::White;
    for (const Vertex& vertex : mesh.Vertices)
        to.Vertices.push_back({x * vertex.Position.X + y * vertex.Position.Y + origin,
                               isWhite ? vertex.Color : Color32(Color(vertex.Color) * tint), vertex.Uv});
    for (const int index : mesh.Triangles) to.Triangles.push_back(first + index);
}

void Brush::Flush() {
    if (!_batch.Mesh.Triangles.empty()) _screen.Draw(_batch);
    _batch.Mesh.Clear();
}

} // namespace Kit
