/*
 * Recolours each child by whether its name equals Chosen. Image and "Caption" child are both
 * optional, but a caption that exists has to carry a label.
 */
#include "Code/Widgets/Tabs.h"

#include "Kit/Ui/Image.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

MEMBERS(Tabs);

void Tabs::Show() {
    for (int i = 0; i < Object()->ChildCount(); ++i) {
        const auto tab = Object()->Child(i);
        const bool isChosen = tab->Name() == Chosen();
        if (const auto surface = tab->Get<Kit::Image>()) surface->SetColor(isChosen ? ChosenColor : Color);
        if (const auto caption = tab->Find("Caption"))
            caption->Get<Kit::Label>()->SetColor(isChosen ? ChosenCaptionColor : CaptionColor);
    }
}

} // namespace Code::Widgets
