#pragma once

#include "Kit/Ui/ClipRect.h"

namespace Kit {

class Graphic;

/// Shows of what lies below only the part that the graphic of its own object covers.
class Mask : public ClipRect {
    CLASS(Mask, ClipRect)
public:
    const Handle<Graphic>& Shape() const { return _shape; }
    /// The one that cuts this one's shape.
    Core::Ptr<const Mask> Outer() const { return _outer; }

protected:
    void OnEnable() override;
    void Decide(UiContext& context) const override;

private:
    Handle<Graphic> _shape;
    mutable Core::Ptr<const Mask> _outer;
};

} // namespace Kit
