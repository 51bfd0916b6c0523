#include "Code/Widgets/Scroll/FlexibleHeader.h"

namespace Code::Widgets {

MEMBERS(FlexibleHeader);

void FlexibleHeader::OnLateUpdate() {
    const auto parent = Object()->Parent()->Get<Kit::UiRect>();
    if (!_view || !parent) return;
    const auto around = parent->Own(), seen = _view->View().In(*parent);
    const auto correction = [&](Kit::Vector2 anchor) {
        const auto place = around.At(anchor);
        const auto inView = Least(Greatest(place, seen.Min), seen.Max());
        return Least(Greatest(inView, around.Min), around.Max()) - place;
    };
    const auto own = Rectangle();
    auto min = correction(own->AnchorMin()), max = correction(own->AnchorMax());
    const float width = around.Size.X * (own->AnchorMax().X - own->AnchorMin().X) + max.X - min.X;
    if (width < MinWidth) (min.X != 0 ? min.X : max.X) += (min.X != 0 ? -1 : 1) * (MinWidth - width);
    own->SetOffsetMin(min);
    own->SetOffsetMax(max);
}

} // namespace Code::Widgets
