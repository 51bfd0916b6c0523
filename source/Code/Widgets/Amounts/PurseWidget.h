#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

/// What a purse holds. It counts down when something is paid; a gain is shown as it comes, step by step.
class PurseWidget : public Kit::Component {
    CLASS(PurseWidget, Kit::Component)
    PROPERTY(Amount, int) = 0;
    FIELD(Time, float) = 0.5f; // seconds

public:
    using Needs = Kit::NeedsOf<Kit::Label>;

protected:
    void OnEnable() override { Show(Amount()); }
    void OnDisable() override { StopRoutines(); }
    void OnChanged(const Core::Member& member) override;

private:
    Kit::Routine CountDown(int from);
    void Show(int amount);

    int _shown = 0;
};

} // namespace Code::Widgets
