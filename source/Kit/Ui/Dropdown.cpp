/*
 * Opens a list with a copied row for each option and takes over the text that is clicked. Submit
 * toggles the list; a row's click leads to Choose, which closes it and raises Changed only if the
 * text is a new one.
 */
#include "Kit/Ui/Dropdown.h"

#include "Kit/Ui/Button.h"
#include "Kit/Ui/Label.h"

namespace Kit {

MEMBERS(Dropdown);

int Dropdown::Index() const {
    const auto found = std::ranges::find(Options(), Selected());
    return found != Options().end() ? static_cast<int>(found - Options().begin()) : 0;
}

void Dropdown::Submit() {
    if (!IsActive() || !CanInteract() || !List || !Row) return;
    if (List->Active())
        List->SetActive(false);
    else
        Open();
}

void Dropdown::Open() {
    // Backwards, so that destroying a row does not shift those still to be visited.
    for (int i = List->ChildCount(); i-- > 0;)
        if (List->Child(i) != Row) List->Child(i)->DestroyNow();
    Row->SetActive(false);
    for (const auto& option : Options()) {
        const auto row = Row->Copy({.Parent = List});
        // The copy is still inactive, like its pattern.
        row->GetBelow<Label>(Inactive::Include)->SetText(option);
        // The row keeps its own copy of the text; the handle tells whether the dropdown still
        // exists.
        row->Get<Button>()->Click.Add([self = Handle(*this), option] {
            if (self) self->Choose(option);
        });
        row->SetActive(true);
    }
    List->SetActive(true);
}

void Dropdown::Choose(const std::string& option) {
    List->SetActive(false);
    if (option == Selected()) return;
    SetSelected(option);
    Changed.Invoke(option);
}

void Dropdown::OnAppear() {
    Control::OnAppear();
    if (List) List->SetActive(false);
    ShowCaption();
}

void Dropdown::OnChanged(const Core::Member& member) {
    Control::OnChanged(member);
    ShowCaption();
}

void Dropdown::ShowCaption() {
    // Index gives 0 without options, too, where there is no first text to show.
    if (Caption) Caption->SetText(Options().empty() ? Selected() : Options()[Index()]);
}

} // namespace Kit
