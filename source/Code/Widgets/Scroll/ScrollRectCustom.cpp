#include "Code/Widgets/Scroll/ScrollRectCustom.h"

#include "Kit/Ui/Button.h"

namespace Code::Widgets {

MEMBERS(ScrollRectCustom);

void ScrollRectCustom::OnDragBegin(const Kit::PointerEvent& event) {
    if (std::abs(event.Delta.X) >= Kit::Length(event.Delta) / 2) return ScrollView::OnDragBegin(event);
    for (const auto& hit : Kit::Graphic::Hits(event.Position))
        if (const auto button = hit ? hit->Object()->Get<Kit::Button>() : Kit::Handle<Kit::Button>())
            button->Submit();
}

} // namespace Code::Widgets
