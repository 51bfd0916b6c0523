#include "Code/Widgets/Scroll/OverlaidScrollTemplateWidget.h"

namespace Code::Widgets {

MEMBERS(OverlaidScrollTemplateWidget);

void OverlaidScrollTemplateWidget::OnLateUpdate() {
    const auto row = FindRow(Roots, Index(), ListOfGroup);
    if (!row) return Template->Object()->SetActive(false);
    const auto isBefore = [&](const Kit::UiRect& a, const Kit::UiRect& b) {
        return IsHorizontal ? a.Position().X < b.Position().X : a.Position().Y > b.Position().Y;
    };
    const auto edge = isBefore(*row, *Top)      ? Top
                      : isBefore(*Bottom, *row) ? Bottom
                                                : Kit::Handle<Kit::UiRect>();
    Template->Object()->SetActive(static_cast<bool>(edge));
    if (!edge) return;
    Template->SetAnchorMin(edge->AnchorMin());
    Template->SetAnchorMax(edge->AnchorMax());
    Template->SetPivot(edge->Pivot());
    Template->SetAnchoredPosition(edge->AnchoredPosition());
}

} // namespace Code::Widgets
