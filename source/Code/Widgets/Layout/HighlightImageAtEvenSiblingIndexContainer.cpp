#include "Code/Widgets/Layout/HighlightImageAtEvenSiblingIndexContainer.h"

namespace Code::Widgets {

MEMBERS(HighlightImageAtEvenSiblingIndexContainer);

void HighlightImageAtEvenSiblingIndexContainer::OnChildrenChanged() {
    bool isEven = true;
    for (int i = 0; i < Object()->ChildCount(); ++i) {
        const auto row = Object()->Child(i);
        if (!row->Active()) continue;
        if (const auto image = row->Get<Kit::Image>())
            image->SetSprite(isEven ? HighlightedSprite : DefaultSprite);
        isEven = !isEven;
    }
}

} // namespace Code::Widgets
