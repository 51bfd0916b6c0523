/*
 * Shows as many child cells as wanted and switches on the mark in the filled ones.
 */
#include "Code/Widgets/SteppedProgressBarWidget.h"

namespace Code::Widgets {

MEMBERS(SteppedProgressBarWidget);

void SteppedProgressBarWidget::Show() {
    const auto object = Object();
    const int wanted = std::clamp(CellsCount(), 0, MostCells);
    // The first child is the pattern for missing cells, so one must exist; surplus cells are
    // hidden, not removed.
    while (object->ChildCount() > 0 && object->ChildCount() < wanted)
        object->Child(0)->Copy({.Parent = object});
    for (int i = 0; i < object->ChildCount(); ++i) {
        const auto cell = object->Child(i);
        cell->SetActive(i < wanted);
        cell->Find(Mark)->SetActive(i < FilledCellsCount());
    }
}

} // namespace Code::Widgets
