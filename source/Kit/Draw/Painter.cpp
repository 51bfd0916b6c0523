/*
 * Paints the items of a view in order onto its target, or onto a frame picture that Show later
 * copies to the screen. Neighbouring items with the same masking form a run. A plain run is drawn
 * straight away; a masked one is painted onto a copy of the target and mixed back through a black
 * and white mask, made from items that came before it. The brush gathers what it draws, so it is
 * flushed before the target changes and at the end of a view.
 */
#include "Kit/Draw/Painter.h"

#include "Kit/Assets/Picture.h"
#include "Kit/Base/Say.h"
#include "Kit/Draw/Renderer.h"

namespace Kit {

namespace {

/// What the items may touch of the target, in whole pixels.
Rect AreaOf(std::span<const DrawItem> items, const Matrix& toPixels, Vector2 size) {
    // Begins the wrong way round, so that the first item sets both. Items wholly outside end with
    // an area of no size, which PaintThrough skips.
    Vector2 min = size, max;
    for (const DrawItem& item : items) {
        const Rect bounds = (toPixels * item.Place).Around(item.Mesh->Bounds());
        min = Least(min, bounds.Min);
        max = Greatest(max, bounds.Max());
    }
    min = Greatest(min, Vector2());
    max = Least(max, size);
    // Rounded outwards, so that pixels touched in part belong to it.
    return Rect::Between({std::floor(min.X), std::floor(min.Y)}, {std::ceil(max.X), std::ceil(max.Y)});
}

} // namespace

void Painter::Paint(const DrawView& view) {
    _view = &view;
    // Begins at zero again even if an earlier view was broken off before it gave its pictures
    // back.
    _scratchInUse = 0;
    Target target = view.Target;
    if (!target) {
        // Views without a target share this picture, so a later one paints over those before it.
        if (!_frame || _frame->Size() != _screen.Size()) _frame = Picture::Target(_screen.Size());
        target = _frame;
    }
    Aim(target);
    if (view.Background) _screen.Clear(*view.Background);
    _brush.SetView(view.ToPixels);
    PaintRuns(target);
    _brush.Flush();
}

void Painter::Show() {
    // Without a target the copy goes to the screen itself.
    if (_frame) Copy(_frame, nullptr, {{0, 0}, _screen.Size()}, Blend::Replace);
    _screen.Show();
}

void Painter::PaintRuns(const Target& target) {
    static const Program plain;
    const std::span items = _view->Items;
    for (size_t i = 0, end = 0; i < items.size(); i = end) {
        const Masking& masking = items[i].Masking;
        while (end < items.size() && items[end].Masking == masking) ++end;
        // A hole isn't painted; it cuts into later items through PaintMask.
        if (masking.IsHole) continue;
        const auto run = items.subspan(i, end - i);
        const auto paint = [&] {
            for (const DrawItem& item : run)
                Guarded(*item.Renderer,
                        [&] { (item.Material ? item.Material->Program : plain).Draw(item, _brush); });
        };
        // The run's start is also the number of items behind it, among which its mask looks for
        // shapes.
        if (masking.By || masking.KeepsOutOfHoles)
            PaintThrough(masking, i, AreaOf(run, _view->ToPixels, target->Size()), target, paint);
        else
            paint();
    }
}

void Painter::PaintThrough(const Masking& masking, size_t count, const Rect& area, const Target& target,
                           Core::FunctionRef<void()> paint) {
    if (area.Size.X <= 0 || area.Size.Y <= 0) return;
    // target × (1 − mask) + painted × mask: for this, any device can blend.
    const size_t inUse = _scratchInUse;
    // Held by value, since masks within masks may make the list of pictures grow. Outside the area
    // they may still hold old pixels, so the steps below copy no more than the area.
    const Target painted = Scratch(target), mask = Scratch(target);
    // Leaves the brush aimed at the copy, where paint() then draws.
    Copy(target, painted, area, Blend::Replace);
    paint();
    PaintMask(masking, count, area, mask, false);
    Copy(mask, painted, area, Blend::Multiply);
    PaintMask(masking, count, area, mask, true);
    Copy(mask, target, area, Blend::Multiply);
    // With target 0.2, painted 0.8 and mask 0.25 this gives 0.2 × 0.75 + 0.8 × 0.25 = 0.35. It
    // also aims at the target again, for what is painted next.
    Copy(painted, target, area, Blend::Add);
    // Gives both pictures back, so their number grows with the depth of masks and not with the
    // number of runs.
    _scratchInUse = inUse;
}

void Painter::PaintMask(const Masking& masking, size_t count, const Rect& area, const Target& mask,
                        bool isInverted) {
    const auto color = [&](bool isSeen) { return isSeen != isInverted ? Color::White : Color::Black; };
    // The state before any shape: seen everywhere without a mask or with an inverted one, else
    // nowhere.
    Fill(mask, area, color(!masking.By || masking.IsInverted));
    const auto cut = [&](const DrawItem& shape, size_t before, bool isSeen) {
        const auto paint = [&] { PaintSilhouette(shape, color(isSeen)); };
        if (shape.Masking.By)
            PaintThrough(shape.Masking, before, area, mask, paint);
        else
            paint();
    };
    const std::span items(_view->Items.data(), count);
    for (size_t i = 0; masking.By && i < items.size(); ++i)
        if (items[i].Renderer == masking.By) cut(items[i], i, !masking.IsInverted);
    // Holes come last, so that they cut also where a shape has let something through.
    for (size_t i = 0; masking.KeepsOutOfHoles && i < items.size(); ++i)
        if (items[i].Masking.IsHole) cut(items[i], i, false);
}

void Painter::PaintSilhouette(const DrawItem& item, Color color) {
    // A shape cuts also where it is faded or not to be seen at all.
    _silhouette = *item.Mesh;
    for (auto& corner : _silhouette.Vertices) corner.Color = {255, 255, 255};
    _brush.Fill(item, _silhouette, color, Look::Silhouette, Blend::Normal);
}

void Painter::Fill(const Target& target, const Rect& area, Color color) {
    Aim(target);
    _quad.Picture = nullptr;
    _quad.Blend = Blend::Replace;
    _quad.Mesh.Clear();
    _quad.Mesh.AddQuad(area, {}, color);
    _screen.Draw(_quad);
}

void Painter::Copy(const Target& from, const Target& to, const Rect& area, Blend blend) {
    Aim(to);
    _quad.Picture = from;
    _quad.Blend = blend;
    _quad.Mesh.Clear();
    // The same pixels on both sides: 100 to 300 of a width of 400 are read from 0.25 to 0.75.
    _quad.Mesh.AddQuad(area, Rect::Between(area.Min / from->Size(), area.Max() / from->Size()));
    _screen.Draw(_quad);
}

void Painter::Aim(const Target& target) {
    // What the brush still holds belongs to the target before.
    _brush.Flush();
    _screen.SetTarget(target);
}

Painter::Target Painter::Scratch(const Target& like) {
    if (_scratchInUse == _scratch.size()) _scratch.emplace_back();
    Target& picture = _scratch[_scratchInUse++];
    if (!picture || picture->Size() != like->Size()) picture = Picture::Target(like->Size());
    return picture;
}

} // namespace Kit
