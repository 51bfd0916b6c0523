/*
 * Takes touches inside its own rectangle, except those in the hole.
 */
#include "Code/Widgets/Input/RaycastHole.h"

#include "Kit/Ui/ScreenPoint.h"

namespace Code::Widgets {

MEMBERS(RaycastHole);

bool RaycastHole::AcceptsPoint(Kit::Vector2 screenPoint, const Kit::Handle<Kit::Camera>& camera) const {
    if (!ContainsScreenPoint(*Rectangle(), screenPoint, camera)) return false;
    // Switched off or without a hole, it takes its whole rectangle.
    return !IsActive() || !Hole() || !ContainsScreenPoint(*Hole(), screenPoint, camera);
}

} // namespace Code::Widgets
