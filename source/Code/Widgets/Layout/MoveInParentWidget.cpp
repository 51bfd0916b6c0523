#include "Code/Widgets/Layout/MoveInParentWidget.h"

#include "Kit/Base/Arithmetic.h"

namespace Code::Widgets {

MEMBERS(MoveInParentWidget);

void MoveInParentWidget::Place() {
    const auto object = Object()->Parent();
    const auto parent = object ? object->Get<Kit::UiRect>() : Kit::Handle<Kit::UiRect>();
    if (!parent) return;
    const auto size = parent->Size();
    const float length = IsVertical() ? size.Y : size.X, unit = PaddingsIngPercents() ? length : 1;
    const float begin = BeginPadding() * unit, end = length - EndPadding() * unit;
    const float place = std::max(begin, std::min(end, Kit::Clamp01(Amount()) * length));
    auto position = Rectangle()->LocalPosition();
    if (IsVertical())
        position.Y = length - place - length * parent->Pivot().Y;
    else
        position.X = place - length * parent->Pivot().X;
    Rectangle()->SetLocalPosition(position);
}

} // namespace Code::Widgets
