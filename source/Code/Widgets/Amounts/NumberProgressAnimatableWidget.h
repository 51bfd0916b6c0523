#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

/// Counts from one number to another by a percentage that a clip moves.
class NumberProgressAnimatableWidget : public Kit::Component {
    CLASS(NumberProgressAnimatableWidget, Kit::Component)
    PROPERTY(Progress, float) = 0; // percent
    PROPERTY(StartValue, int) = 0;
    PROPERTY(EndValue, int) = 0;

public:
    using Needs = Kit::NeedsOf<Kit::Label>;

protected:
    void OnChanged(const Core::Member& member) override;
};

} // namespace Code::Widgets
