#pragma once

#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// Stretches its filler over a part of the bar, from one amount to another. The whole bar is 1.
class ProgressBarWidget : public Kit::Component {
    CLASS(ProgressBarWidget, Kit::Component)
    FIELD(Filler, Kit::Handle<Kit::UiRect>);
    PROPERTY(StartFillAmount, float) = 0;
    PROPERTY(FillAmount, float) = 0;
    PROPERTY(CorrectionFillAmount, float) = 0;              // moves the start
    PROPERTY(Flip, bool) = false;                           // begins at the right
    PROPERTY(FillAmountAnimationPercentLimit, float) = 100; // of the amount; for clips

protected:
    void OnEnable() override { Show(); }
    void OnChanged(const Core::Member& member) override { Show(); }

private:
    void Show();
};

} // namespace Code::Widgets
