#include "Kit/Ui/Mask.h"

#include "Kit/Ui/Graphic.h"

namespace Kit {

MEMBERS(Mask);

void Mask::OnEnable() {
    _shape = Object()->Get<Graphic>();
    ClipRect::OnEnable();
}

void Mask::Decide(UiContext& context) const {
    ClipRect::Decide(context);
    _outer = std::exchange(context.Mask, this);
}

} // namespace Kit
