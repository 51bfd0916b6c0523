#include "Code/Widgets/Layout/RandomOffsetWidget.h"

#include "Kit/Base/Random.h"

namespace Code::Widgets {

MEMBERS(RandomOffsetWidget);

void RandomOffsetWidget::OnWake() {
    const Kit::Vector2 offset = {Kit::Random::Range(MinOffset.X, MaxOffset.X),
                                 Kit::Random::Range(MinOffset.Y, MaxOffset.Y)};
    Rectangle()->SetAnchoredPosition(Rectangle()->AnchoredPosition() + offset);
}

} // namespace Code::Widgets
