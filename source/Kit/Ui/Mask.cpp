/*
 * Takes its object's graphic as shape before entering the scope; points are tested against the
 * whole rectangle, not the drawn shape.
 */
#include "Kit/Ui/Mask.h"

#include "Kit/Ui/Graphic.h"
#include "Kit/Ui/ScreenPoint.h"

namespace Kit {

MEMBERS(Mask);

void Mask::OnAppear() {
    _shape = Object()->Get<Graphic>();
    EnterScope(*Object());
}

bool Mask::AcceptsPoint(Vector2 screenPoint, const Handle<Camera>& camera) const {
    return !_shape || ContainsScreenPoint(*Rectangle(), screenPoint, camera);
}

} // namespace Kit
