/*
 * Fits the canvas's rectangle to its pixels and opens the scope its widgets read. Fit runs on
 * appearing, at each advance and from FitTo, and leaves the pixel numbers that ToPixelCorner
 * reckons with.
 */
#include "Kit/Ui/Canvas.h"

#include "Kit/Draw/Drawing.h"

namespace Kit {

MEMBERS(Canvas);

void Canvas::OnAppear() {
    SortingGroup::OnAppear();
    EnterScope(*Object());
    Fit();
}

void Canvas::OnVanish() {
    LeaveScope();
    SortingGroup::OnVanish();
}

void Canvas::Fit() {
    const auto parent = Object()->Parent();
    if (parent && ContextAt(*parent).Canvas) return; // a part of another canvas
    const Vector2 pixels = Camera ? Camera->TargetSize() : Drawing::ScreenSize();
    if (pixels.X <= 0 || pixels.Y <= 0) return; // a window that is folded up
    const Vector2 ratio = pixels / Greatest(ReferenceSize, {1, 1});
    // For the whole page the smaller ratio decides, so neither side of the reference sticks out.
    const float match = ShowsWholePage ? (ratio.X < ratio.Y ? 0 : 1) : Clamp01(Match);
    _pixels = pixels;
    // A weighted geometric mean: 2560 x 720 pixels against 1280 x 720 give ratios 2 and 1, so
    // Match 0.5 makes about 1.41.
    _pixelsPerUnit = ScalesWithScreen ? std::pow(ratio.X, 1 - match) * std::pow(ratio.Y, match) : 1;

    const auto rectangle = Rectangle();
    const Vector2 size = pixels / _pixelsPerUnit;
    const float scale = Camera ? 1 : _pixelsPerUnit;
    rectangle->SetPivot({0.5f, 0.5f});
    rectangle->SetSize(size);
    rectangle->SetLocalScale({scale, scale, scale});
    const float depth = rectangle->Position().Z;
    if (Camera) Camera->Size = size.Y / 2;
    rectangle->SetPosition({Camera ? Camera->Transform()->Position().Flat() : pixels / 2, depth});
}

Vector3 Canvas::ToPixelCorner(Vector3 point) const {
    const float scale = PixelsPerWorldUnit();
    const Vector2 center = Transform()->Position().Flat(), half = _pixels / 2;
    // Counted from the lower left corner, as an odd width puts the centre in the middle of a
    // pixel.
    const Vector2 pixel = (point.Flat() - center) * scale + half;
    return {(ToWhole(pixel) - half) / scale + center, point.Z};
}

} // namespace Kit
