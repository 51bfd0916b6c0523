/*
 * Turns the fill properties into the filler's horizontal anchors, on enabling and after each
 * change.
 */
#include "Code/Widgets/Amounts/ProgressBarWidget.h"

namespace Code::Widgets {

MEMBERS(ProgressBarWidget);

void ProgressBarWidget::Show() {
    if (!Filler) return;
    const float start = Kit::Clamp01(StartFillAmount() + CorrectionFillAmount());
    const float amount = Kit::Clamp01(FillAmount()) * Kit::Clamp01(FillAmountAnimationPercentLimit() / 100);
    // Keeps the end from falling before the start: 0.6 and 0.4 give an empty bar at 0.6.
    const float end = std::max(start, amount);
    Filler->SetAnchorMin({Flip() ? 1 - end : start, Filler->AnchorMin().Y});
    Filler->SetAnchorMax({Flip() ? 1 - start : end, Filler->AnchorMax().Y});
}

} // namespace Code::Widgets
