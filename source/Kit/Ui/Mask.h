#pragma once

#include "Kit/Ui/PointerEvents.h"
#include "Kit/Ui/UiScope.h"

namespace Kit {

class Graphic;

/// Shows of what lies below only the part that the graphic of its own object covers; or the rest, where a
/// material says so.
class Mask : public Component, public UiScope, public IPointFilter {
    CLASS(Mask, Component)
public:
    const Handle<Graphic>& Shape() const { return _shape; }
    /// The one that cuts this one's shape.
    Core::Ptr<const Mask> Outer() const { return _outer; }

    bool AcceptsPoint(Vector2 screenPoint, const Handle<Camera>& camera) const override;

protected:
    void OnAppear() override;
    void OnVanish() override { LeaveScope(); }
    void OnMoved() override { ChangeScope(); }
    void Decide(UiContext& context) const override { _outer = std::exchange(context.Mask, this); }

private:
    Handle<Graphic> _shape;
    mutable Core::Ptr<const Mask> _outer;
};

} // namespace Kit
