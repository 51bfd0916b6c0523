#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/ScrollView.h"

namespace Code::Widgets {

/// Tells which page of its scroll view is seen, and goes to one. The first is at the left, or at the top.
class ScrollToPage : public Kit::Component {
    CLASS(ScrollToPage, Kit::Component)
    PROPERTY(TargetChildIndex, int) = 0;
    FIELD(HasTemplateInContent, bool) = false; // that child is no page
    EVENT(OnChangeTargetChildIndex, int);

public:
    using Needs = Kit::NeedsOf<Kit::ScrollView>;
    int ChildCount() const;

protected:
    void OnLateUpdate() override;
    void OnChanged(const Core::Member& member) override;

private:
    int PageInSight() const;
};

} // namespace Code::Widgets
