#include "Code/Widgets/Scroll/DemonstrationScroll.h"

namespace Code::Widgets {

MEMBERS(DemonstrationScroll);

void DemonstrationScroll::OnChildrenChanged() {
    if (_count == Object()->ChildCount()) return; // it has only shown or hidden some
    StopRoutines();
    _selected = 0;
    StartRoutine(Run());
}

Kit::Routine DemonstrationScroll::Run() {
    _count = Object()->ChildCount();
    if (_count == 0) co_return;
    for (;;) {
        Show(_selected, 1);
        co_yield Kit::Wait::Seconds(TargetSwitchPeriod);
        if (_count < 2) continue;
        const int previous = std::exchange(_selected, (_selected + 1) % _count);
        for (float time = 0; time < SlideTime; time += Kit::Time::ScaledDelta()) {
            Show(previous, time / SlideTime);
            co_yield Kit::Wait::NextFrame();
        }
    }
}

void DemonstrationScroll::Show(int previous, float share) {
    const float width = Rectangle()->Size().X, rest = (1 - share) * (1 - share);
    for (int i = 0; i < Object()->ChildCount(); ++i) {
        const auto child = Object()->Child(i);
        child->SetActive(i == _selected || (i == previous && share < 1));
        if (const auto place = child->Get<Kit::UiRect>())
            place->SetAnchoredPosition(
                {i == _selected ? width * rest : width * (rest - 1), place->AnchoredPosition().Y});
    }
}

} // namespace Code::Widgets
