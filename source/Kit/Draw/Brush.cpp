/*
 * Collects tinted triangles in target pixels and hands them to the screen as one batch. Fill picks
 * the picture, unrolls repeats and asks Joins whether the batch can go on; if not, it flushes and
 * starts a new one before AddWithin adds the corners. Meshes without a picture can share a batch
 * with a picture that has a white place, to which TakeWhite points their corners.
 */
#include "Kit/Draw/Brush.h"

#include "Core/Base/Guard.h"

namespace Kit {

namespace {

// Twice the triangle's area; the factor cancels out in the ratio that HalvingsOf takes.
float Area(Vector2 a, Vector2 b, Vector2 c) {
    return std::abs((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X));
}

/// How often to halve a picture that the mesh shows much smaller than it is. The first and the last triangle
/// stand for all: one of them may be a part that has nearly vanished.
int HalvingsOf(const Picture& picture, const Mesh& mesh, const Matrix& place) {
    if (picture.IsTarget()) return 0;           // only the device has its pixels
    const auto scaleOf = [&](size_t triangle) { // of its area
        const auto corner = [&](size_t i) -> const Vertex& {
            return mesh.Vertices[static_cast<size_t>(mesh.Triangles[triangle + i])];
        };
        const Vertex &a = corner(0), &b = corner(1), &c = corner(2);
        const auto at = [&](const Vertex& vertex) { return place.Point(vertex.Position).Flat(); };
        const float whole = Area(a.Uv, b.Uv, c.Uv) * picture.Size().X * picture.Size().Y;
        // A triangle without area in the picture counts as shown at full size, which also avoids
        // dividing by 0.
        return whole > 0 ? Area(at(a), at(b), at(c)) / whole : 1;
    };
    int halvings = 0;
    // Room is the share of the picture's pixels that is shown, times 3.5. A halving leaves a
    // quarter of them, hence the 4. At a quarter of the width it goes 0.22, 0.875, 3.5: two
    // halvings.
    for (float room = std::max(scaleOf(0), scaleOf(mesh.Triangles.size() - 3)) * 3.5f;
         room < 1 && halvings < MostHalvings; room *= 4)
        ++halvings;
    return halvings;
}

} // namespace

void Brush::Fill(const DrawItem& item, Color tint, Look look) {
    Fill(item, *item.Mesh, tint, look, item.Material ? item.Material->Blend : Blend::Normal);
}

void Brush::Fill(const DrawItem& item, const Mesh& whole, Color tint, Look look, Blend blend) {
    // Premultiplied colours can still add light at alpha 0, so they aren't skipped.
    if (whole.Triangles.empty() || (tint.A <= 0 && blend != Blend::Premultiplied)) return;
    const auto& picture = item.Picture || !item.Material ? item.Picture : item.Material->Picture;
    static Mesh repeating;
    repeating.Clear();
    if (picture && picture->Repeats) repeating.AddRepeating(whole);
    const Mesh& mesh = picture && picture->Repeats ? repeating : whole;
    const Matrix place = _toPixels * item.Place;
    const int halvings = picture ? HalvingsOf(*picture, mesh, place) : 0;
    if (!Joins(picture, look, blend, halvings)) {
        Flush();
        _batch.Picture = picture;
        _batch.Look = look;
        _batch.Blend = blend;
        _batch.Halvings = halvings;
    }

    const size_t first = _batch.Mesh.Vertices.size();
    AddWithin(item.Clip, mesh, place, tint);
    // Only the corners from first on are plain; those before already have their places.
    if (!picture && _batch.Picture) TakeWhite(first);
}

void Brush::AddWithin(const std::optional<Rect>& within, const Mesh& mesh, const Matrix& place, Color tint) {
    if (!within) return Add(mesh, place, tint, _batch.Mesh);
    // The clip is in whole pixels, so that neighbours cut alike. Most of what it meets lies inside.
    const auto round = [](Vector2 v) { return Vector2{std::floor(v.X + 0.5f), std::floor(v.Y + 0.5f)}; };
    const Rect around = _toPixels.Around(*within), bounds = place.Around(mesh.Bounds());
    const Rect clip = Rect::Between(round(around.Min), round(around.Max()));
    if (!clip.Overlaps(bounds)) return;
    // Contains leaves out the right and upper sides, so a mesh that just reaches them is cut as
    // well.
    if (clip.Contains(bounds.Min) && clip.Contains(bounds.Max())) return Add(mesh, place, tint, _batch.Mesh);
    _whole.Clear();
    Add(mesh, place, tint, _whole);
    _batch.Mesh.AddPart(_whole, clip);
}

// Can change the batch when it says true: one without a picture takes on that of the mesh, if it
// has a white place. A plain mesh joins such a picture whatever its halvings.
bool Brush::Joins(Core::Ptr<const Picture> picture, Look look, Blend blend, int halvings) {
    if (_batch.Look != look || _batch.Blend != blend) return false;
    if (_batch.Picture == picture) return _batch.Halvings == halvings;
    if (!picture) return _batch.Picture->WhitePlace().has_value();
    if (_batch.Picture || !picture->WhitePlace()) return false;
    _batch.Picture = picture;
    _batch.Halvings = halvings;
    // From 0, since all that the batch held until now was plain.
    TakeWhite(0);
    return true;
}

void Brush::TakeWhite(size_t first) {
    for (Vertex& vertex : std::span(_batch.Mesh.Vertices).subspan(first))
        vertex.Uv = *_batch.Picture->WhitePlace();
}

void Brush::Add(const Mesh& mesh, const Matrix& place, Color tint, Mesh& to) {
    const Vector2 x = place.X.Flat(), y = place.Y.Flat(), origin = place.Origin.Flat();
    const int first = static_cast<int>(to.Vertices.size());
    const bool isWhite = tint == Color::White;
    for (const Vertex& vertex : mesh.Vertices)
        to.Vertices.push_back({x * vertex.Position.X + y * vertex.Position.Y + origin,
                               isWhite ? vertex.Color : Color32(Color(vertex.Color) * tint), vertex.Uv});
    // Indices count from the mesh's own first corner: with 4 corners already there, 0 becomes 4.
    for (const int index : mesh.Triangles) to.Triangles.push_back(first + index);
}

void Brush::Flush() {
    // What the device can't take must not cost the whole frame.
    if (!_batch.Mesh.Triangles.empty()) Core::Guarded("drawing", [this] { _screen.Draw(_batch); });
    // Emptied whether or not drawing worked, so that the same triangles aren't sent again.
    _batch.Mesh.Clear();
    _batch.Picture = nullptr;
    _batch.Halvings = 0;
}

} // namespace Kit
