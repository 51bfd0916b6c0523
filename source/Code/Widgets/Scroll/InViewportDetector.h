#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/ScrollView.h"

namespace Code::Widgets {

/// Tells when its rectangle comes into sight in the scroll view around it.
class InViewportDetector : public Kit::Component {
    CLASS(InViewportDetector, Kit::Component)
    /// What of it has to be seen: its lower left or upper right corner, both, or anything.
    MEMBER_ENUM(DetectStrategy, int, AnyRectBorders, FullRect, RectOverlaps);
    FIELD(Strategy, DetectStrategy) = DetectStrategy::AnyRectBorders;
    EVENT(OnBecomeCompletelyVisible);
    EVENT(OnVisibilityChanged, bool);

public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;
    bool CompletelyVisible() const { return _isVisible; }

protected:
    void OnWake() override { _view = Object()->GetAbove<Kit::ScrollView>(Kit::Inactive::Include); }
    void OnEnable() override { _isVisible = false; }
    void OnLateUpdate() override;

private:
    bool IsSeen() const;

    Kit::Handle<Kit::ScrollView> _view;
    bool _isVisible = false;
};

} // namespace Code::Widgets
