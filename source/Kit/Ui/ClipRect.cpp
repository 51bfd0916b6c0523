/*
 * Intersects the clip from above, if there is one, with this object's rectangle in the world.
 */
#include "Kit/Ui/ClipRect.h"

namespace Kit {

MEMBERS(ClipRect);

void ClipRect::Decide(UiContext& context) const {
    const auto rectangle = Rectangle();
    const Rect own = rectangle->World().Around(rectangle->Own());
    context.Clip = context.Clip ? context.Clip->Common(own) : own;
}

} // namespace Kit
