#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/ScrollView.h"

namespace Code::Widgets {

/// Stays in sight while its parent is partly scrolled out: it covers what is seen of the parent, but never
/// less than its smallest width.
class FlexibleHeader : public Kit::Component {
    CLASS(FlexibleHeader, Kit::Component)
    FIELD(MinWidth, float) = 0;

public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;

protected:
    void OnWake() override { _view = Object()->GetAbove<Kit::ScrollView>(Kit::Inactive::Include); }
    void OnLateUpdate() override;

private:
    Kit::Handle<Kit::ScrollView> _view;
};

} // namespace Code::Widgets
