/*
 * Shows a falling amount as a countdown and a rising one at once, starting from the number last
 * shown.
 */
#include "Code/Widgets/Amounts/PurseWidget.h"

#include "Kit/Base/Time.h"

namespace Code::Widgets {

MEMBERS(PurseWidget);

void PurseWidget::OnChanged(const Core::Member& member) {
    if (!IsActive()) return;
    StopRoutines();
    if (Amount() < _shown)
        StartRoutine(CountDown(_shown));
    else
        Show(Amount());
}

Kit::Routine PurseWidget::CountDown(int from) {
    for (float passed = 0; passed < Time; passed += Kit::Time::UnscaledDelta()) {
        // Halfway from 100 to 40 this is 100 - 30 = 70.
        Show(from - static_cast<int>(static_cast<float>(from - Amount()) * passed / Time));
        co_yield Kit::Wait::NextFrame();
    }
    // With a `Time` of 0 the loop is skipped and this alone shows the amount.
    Show(Amount());
}

void PurseWidget::Show(int amount) {
    _shown = amount;
    Object()->Get<Kit::Label>()->SetText(std::to_string(amount));
}

} // namespace Code::Widgets
