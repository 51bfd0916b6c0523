/*
 * Shows the whole number that lies Progress percent of the way from StartValue to EndValue.
 */
#include "Code/Widgets/Amounts/NumberProgressAnimatableWidget.h"

namespace Code::Widgets {

MEMBERS(NumberProgressAnimatableWidget);

void NumberProgressAnimatableWidget::OnChanged(const Core::Member& member) {
    // From 10 to 25 at 50 percent, 7.5 becomes 7 and the label shows 17.
    const float way = std::floor(Progress() / 100 * static_cast<float>(EndValue() - StartValue()));
    Object()->Get<Kit::Label>()->SetText(std::to_string(StartValue() + static_cast<int>(way)));
}

} // namespace Code::Widgets
