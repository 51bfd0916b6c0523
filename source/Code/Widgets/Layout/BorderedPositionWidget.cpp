#include "Code/Widgets/Layout/BorderedPositionWidget.h"

namespace Code::Widgets {

MEMBERS(BorderedPositionWidget);

void BorderedPositionWidget::OnChanged(const Core::Member& member) {
    if (!Target) return;
    const auto half = (Rectangle()->Size() + Kit::Vector2{Offset, Offset}) * 0.5f;
    const auto way = NormalizedPosition();
    // So many times as far is each side.
    const float beside = way.X != 0 ? half.X / std::abs(way.X) : std::numeric_limits<float>::infinity();
    const float above = way.Y != 0 ? half.Y / std::abs(way.Y) : std::numeric_limits<float>::infinity();
    Target->SetAnchoredPosition(way == Kit::Vector2() ? way : way * std::min(beside, above));
}

} // namespace Code::Widgets
