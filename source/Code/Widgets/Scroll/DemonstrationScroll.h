#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// Shows its children in turn: each pushes the one before out to the left.
class DemonstrationScroll : public Kit::Component {
    CLASS(DemonstrationScroll, Kit::Component)
    FIELD(TargetSwitchPeriod, float) = 3; // seconds of game time
    FIELD(SlideTime, float) = 0.5f;

public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;
    int SelectedIndex() const { return _selected; }

protected:
    void OnEnable() override { StartRoutine(Run()); }
    void OnDisable() override { StopRoutines(); }
    /// Others have come, or some are gone.
    void OnChildrenChanged() override;

private:
    Kit::Routine Run();
    void Show(int previous, float share);

    int _selected = 0;
    int _count = 0;
};

} // namespace Code::Widgets
