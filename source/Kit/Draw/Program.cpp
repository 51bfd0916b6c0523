/*
 * Finds drawing functions by name and runs them for items. A Program is a pointer to an entry that
 * all programs of that name share, so a function registered later also reaches programs made
 * earlier. Draw calls the entry's function, which hands the item to the brush in one or more
 * fills, some with a mesh made for the purpose. A name without a function draws like a plain
 * picture.
 */
#include "Kit/Draw/Program.h"

#include "Core/Records/Json.h"
#include "Kit/Base/Say.h"
#include "Kit/Draw/Brush.h"

#include <deque>

namespace Kit {

namespace {

void PictureTimesColor(const DrawItem& item, Brush& brush) {
    brush.Fill(item, item.Tint());
}

void Grey(const DrawItem& item, Brush& brush) {
    brush.Fill(item, item.Tint(), Look::Grey);
}

/// Picture × "_Color" + (1 − picture) × "_Black".
void TwoColors(const DrawItem& item, Brush& brush) {
    static const PropertyId blackId("_Black");
    const Color light = item.Tint(), dark = item.ColorOf(blackId, {0, 0, 0, 0});
    // With a black "_Black", or none, its part of the sum is zero and one fill is enough.
    if (dark.R <= 0 && dark.G <= 0 && dark.B <= 0) return brush.Fill(item, light);
    // The formula is the same as dark + picture × (light - dark), which two fills can add up. For
    // picture 0.5, light 0.8 and dark 0.2 it is 0.2 + 0.5 × 0.6 = 0.5.
    brush.Fill(item, dark.WithAlpha(light.A), Look::Silhouette);
    brush.Fill(item, *item.Mesh, (light - dark).WithAlpha(light.A), Look::Plain, Blend::Add);
}

/// Repeats the picture over the mesh; one tile is "_ScaleX" × "_ScaleY" of it.
void Tiles(const DrawItem& item, Brush& brush) {
    static const PropertyId scaleX("_ScaleX"), scaleY("_ScaleY");
    const Rect bounds = item.Mesh->Bounds();
    // A tile of no size, or too small to be seen, would fill no end of meshes.
    const Vector2 scale{std::max(item.Number(scaleX, 1), 0.01f), std::max(item.Number(scaleY, 1), 0.01f)};
    static Mesh tiles;
    tiles.Clear();
    for (float y = 0; y < 1; y += scale.Y)
        for (float x = 0; x < 1; x += scale.X) {
            const Rect tile{bounds.At({x, y}), bounds.Size * scale};
            const size_t first = tiles.Vertices.size();
            // Tiles at the far edges are cut by the mesh: with a scale of 0.4 the third begins at
            // 0.8 and shows the picture up to 0.2 / 0.4 = 0.5.
            tiles.AddPart(*item.Mesh, tile);
            for (size_t i = first; i < tiles.Vertices.size(); ++i) {
                const Vector2 from = tiles.Vertices[i].Position - tile.Min;
                // Places in the picture are taken anew from the position in the tile; rounding
                // must not carry them over its edge.
                tiles.Vertices[i].Uv = {Clamp01(from.X / tile.Size.X), Clamp01(from.Y / tile.Size.Y)};
            }
        }
    brush.Fill(item, tiles, item.Tint(), Look::Plain, item.Material->Blend);
}

/// From "_Color1" below to "_Color2" above.
void Gradient(const DrawItem& item, Brush& brush) {
    static const PropertyId lower("_Color1"), upper("_Color2");
    static Mesh mesh;
    mesh = *item.Mesh;
    const Rect bounds = mesh.Bounds();
    // Without an upper colour the lower one is used throughout.
    const Color from = item.ColorOf(lower, Color::White), to = item.ColorOf(upper, from);
    for (Vertex& vertex : mesh.Vertices)
        vertex.Color = Lerp(from, to, (vertex.Position.Y - bounds.Min.Y) / std::max(bounds.Size.Y, 1e-5f));
    brush.Fill(item, mesh, item.Tint(), Look::Plain, item.Material->Blend);
}

/// A bar of clips, of which the first "_FilledClipsCount" are full. "_ClipsCount" counts quarters of clips.
void Clips(const DrawItem& item, Brush& brush) {
    static const PropertyId count("_ClipsCount"), filled("_FilledClipsCount"), full("_MainColor"),
        empty("_EmptyClipColor");
    // A count of 10 gives 2.5 clips, the last of them half as wide. Without a number of filled
    // ones the bar is full.
    const float clips = std::clamp(item.Number(count, 4) / 4, 1.0f, 64.0f), fill = item.Number(filled, clips);
    const Rect bounds = item.Mesh->Bounds();
    static Mesh part;
    const auto draw = [&](float from, float to, Color color) {
        // A clip that is wholly full or wholly empty has one part without width.
        if (from >= to) return;
        part.Clear();
        // Clips are the unit here; divided by their number they become fractions of the mesh.
        part.AddPart(*item.Mesh, Rect::Between(bounds.At({from / clips, 0}), bounds.At({to / clips, 1})));
        brush.Fill(item, part, item.Tint() * color, Look::Plain, item.Material->Blend);
    };
    const float gap = 0.04f;
    for (float clip = 0; clip < clips; ++clip) {
        const float from = clip + gap, to = std::min(clip + 1, clips) - gap;
        // With 1.5 of 2.5 clips filled, the edge is 0.96 in the first, 1.5 in the second and 2.04
        // in the third: full, divided, empty.
        const float edge = std::clamp(fill, from, to);
        draw(from, edge, item.ColorOf(full, Color::White));
        draw(edge, to, item.ColorOf(empty, Color::Clear));
    }
}

constexpr std::pair<std::string_view, Program::Function> Supplied[] = {
    {"Sprites/Default", &PictureTimesColor},
    {"UI/Default", &PictureTimesColor},
    {"UI/Grey", &Grey},
    {"Skeleton/Default", &PictureTimesColor},
    {"Skeleton/Tint", &TwoColors},
    {"Unlit/TilingShader", &Tiles},
    {"ShapeRenderer/FillLinearGradient", &Gradient},
    {"ShapeRenderer/Stroke", &PictureTimesColor},
    {"Unlit/Clips", &Clips},
};

} // namespace

Program::Entry& Program::Find(std::string_view name) {
    // Programs keep pointers to entries, and a deque leaves them in place when it grows at its
    // end; a vector would move them. It is filled at first use, so programs that are static
    // themselves find it ready.
    static std::deque<Entry> entries = [] {
        std::deque<Entry> supplied;
        for (const auto& [known, function] : Supplied) supplied.push_back({std::string(known), function});
        return supplied;
    }();
    const auto found = std::ranges::find(entries, name, &Entry::Name);
    // An unknown name gets an entry without a function, which Register can fill in later.
    return found != entries.end() ? *found : entries.emplace_back(Entry{std::string(name)});
}

Program::Program(std::string_view name) : _entry(&Find(name)) {}

void Program::Register(std::string_view name, Function function) {
    // Replaces the function of a name that has one already, supplied ones included.
    Find(name).Draw = function;
}

void Program::Draw(const DrawItem& item, Brush& brush) const {
    if (_entry->Draw) return _entry->Draw(item, brush);
    // The mark is in the shared entry, so the warning comes once for a name and not with each
    // item.
    if (!std::exchange(_entry->IsMissed, true))
        Say(Core::LogLevel::Warn, "There is no program \"" + Name() + "\"; it draws plain pictures");
    PictureTimesColor(item, brush);
}

Program Program::ReadJson(const Core::Json& json) {
    return Program(Core::FromJson<std::string>(json));
}

} // namespace Kit
