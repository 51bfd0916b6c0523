#pragma once

#include "Kit/Scene/UiRect.h"
#include "Kit/Ui/UiScope.h"

namespace Kit {

/// Shows and touches of what lies below only the part within its own rectangle.
class ClipRect : public Component, public UiScope {
    CLASS(ClipRect, Component)
public:
    using Needs = NeedsOf<UiRect>;

protected:
    void OnAppear() override { EnterScope(*Object()); }
    void OnVanish() override { LeaveScope(); }
    void OnMoved() override { ChangeScope(); }
    void Decide(UiContext& context) const override;
};

} // namespace Kit
