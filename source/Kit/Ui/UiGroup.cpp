/*
 * Multiplies its alpha and ANDs its switches into what the outer scopes have decided, so an inner
 * group can't undo an outer one.
 */
#include "Kit/Ui/UiGroup.h"

#include "Kit/Ui/Control.h"

namespace Kit {

MEMBERS(UiGroup);

void UiGroup::OnAppear() {
    EnterScope(*Object());
    if (!Interactable()) TellControls();
}

void UiGroup::OnVanish() {
    // Leaves first, so that the controls no longer find this group when they are told.
    LeaveScope();
    if (!Interactable()) TellControls();
}

void UiGroup::OnChanged(const Core::Member& member) {
    ChangeScope();
    if (member.Name == "Interactable") TellControls();
}

void UiGroup::Decide(UiContext& context) const {
    context.Alpha *= Clamp01(Alpha());
    context.IsInteractable &= Interactable();
    context.TakesTouches &= TakesTouches();
}

void UiGroup::TellControls() {
    for (const auto& control : Object()->GetAllBelow<Control>()) control->ShowState();
}

} // namespace Kit
