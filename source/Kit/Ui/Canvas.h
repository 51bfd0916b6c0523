#pragma once

#include "Kit/Draw/Camera.h"
#include "Kit/Draw/SortingGroup.h"
#include "Kit/Scene/UiRect.h"
#include "Kit/Ui/UiScope.h"

namespace Kit {

/// The root of a screen's widgets, always as large as what it is drawn onto. A widget is in front of those
/// that come before it in the tree.
///
/// With a camera, a unit of the world is one of the canvas, and that camera alone draws it; what lies on the
/// first layer counts as on the canvas's own. Without one it lies on the screen itself, over all cameras;
/// points of the world are pixels there.
class Canvas : public SortingGroup, public UiScope {
    CLASS(Canvas, SortingGroup)
    FIELD(Camera, Handle<Kit::Camera>) = {};
    FIELD(ScalesWithScreen, bool) = false; // otherwise a unit is a pixel
    FIELD(ReferenceSize, Vector2) = {1280, 720};
    /// The reference size is seen whole on every screen, whatever Match says.
    FIELD(ShowsWholePage, bool) = false;
    FIELD(Match, float) = 0; // which side keeps the reference: 0 the width, 1 the height, between them both
public:
    static constexpr FrameStep AdvanceStep = FrameStep::Followers;
    using Needs = NeedsOf<UiRect>;

    float PixelsPerUnit() const { return _pixelsPerUnit; }
    float PixelsPerWorldUnit() const { return Camera ? _pixelsPerUnit : 1; }
    /// The point of the world nearest to this one that is a corner of pixels.
    Vector3 ToPixelCorner(Vector3 point) const;
    /// The nearest whole number; halves go up, also below zero, so that what is alike stays alike.
    static Vector2 ToWhole(Vector2 pixels) {
        return {std::floor(pixels.X + 0.5f), std::floor(pixels.Y + 0.5f)};
    }

    bool IsTreeOrdered() const override { return true; }
    bool IsOnScreen() const override { return !Camera; }
    const Kit::Camera* SeenBy() const override { return Camera.Get(); }
    void FitTo(const Kit::Camera& camera) override {
        if (Camera.Get() == &camera) Fit();
    }

protected:
    void OnAppear() override;
    void OnVanish() override;
    void OnAdvance() override { Fit(); }
    void Decide(UiContext& context) const override {
        if (!context.Canvas) context.Canvas = this;
    }

private:
    void Fit();

    Vector2 _pixels; // of what it is drawn onto
    float _pixelsPerUnit = 1;
};

} // namespace Kit
