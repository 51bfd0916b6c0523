/*
 * Brings a row of cells in step with the two counts, on enabling and after each change; cells
 * beyond the wanted number are hidden and stay for later use.
 */
#include "Code/Widgets/Amounts/SteppedProgressBarWidget.h"

#include "Kit/Ui/LayoutGroup.h"

namespace Code::Widgets {

MEMBERS(SteppedProgressBarWidget);

void SteppedProgressBarWidget::Show() {
    const auto object = Object();
    const int wanted = std::clamp(CellsCount(), 0, MostCells);
    // Without a first child there is nothing to copy, and the row stays empty.
    while (object->ChildCount() > 0 && object->ChildCount() < wanted)
        object->Child(0)->Copy({.Parent = object});
    const auto row = object->Get<Kit::RowLayout>();
    const float gap = row ? row->Spacing() : 0;
    for (int i = 0; i < object->ChildCount(); ++i) {
        const auto cell = object->Child(i);
        // 320 wide with a gap of 10 and 3 cells: 330 / 3 - 10 = 100 each.
        if (SharesWidth && wanted > 0)
            cell->Get<Kit::UiRect>()->SetWidth(
                (object->Get<Kit::UiRect>()->Size().X + gap) / static_cast<float>(wanted) - gap);
        cell->SetActive(i < wanted);
        cell->Find(Mark)->SetActive(i < FilledCellsCount());
    }
}

} // namespace Code::Widgets
