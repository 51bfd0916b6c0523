#include "Code/Widgets/Layout/ReorderChildWidget.h"

namespace Code::Widgets {

MEMBERS(ReorderChildWidget);

void ReorderChildWidget::OnChanged(const Core::Member& member) {
    const auto object = Object();
    const auto count = static_cast<size_t>(object->ChildCount());
    if (ChildOrder().size() != count) return;
    if (_initial.size() != count) {
        _initial.clear();
        for (int i = 0; i < object->ChildCount(); ++i) _initial.push_back(object->Child(i));
    }
    for (const int index : ChildOrder())
        if (index >= 0 && static_cast<size_t>(index) < count && _initial[static_cast<size_t>(index)])
            _initial[static_cast<size_t>(index)]->MoveToEnd();
}

} // namespace Code::Widgets
