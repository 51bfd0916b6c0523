#include "Code/Widgets/Scroll/InViewportDetector.h"

namespace Code::Widgets {

MEMBERS(InViewportDetector);

bool InViewportDetector::IsSeen() const {
    if (!_view) return false;
    const auto view = _view->View().Own(), own = Rectangle()->In(_view->View());
    const bool first = view.Contains(own.Min), last = view.Contains(own.Max());
    switch (Strategy) {
    case DetectStrategy::AnyRectBorders: return first || last;
    case DetectStrategy::FullRect: return first && last;
    case DetectStrategy::RectOverlaps: return view.Overlaps(own);
    }
    return false;
}

void InViewportDetector::OnLateUpdate() {
    const bool isSeen = IsSeen();
    if (isSeen == _isVisible) return;
    if (isSeen) OnBecomeCompletelyVisible.Invoke();
    _isVisible = isSeen;
    OnVisibilityChanged.Invoke(isSeen);
}

} // namespace Code::Widgets
