/*
 * Flips its value on a click or submit while it may be used, and keeps the mark in step with the
 * value.
 */
#include "Kit/Ui/Toggle.h"

namespace Kit {

MEMBERS(Toggle);

void Toggle::Submit() {
    if (!IsActive() || !CanInteract()) return;
    SetValue(!Value());
    Changed.Invoke(Value());
}

void Toggle::OnAppear() {
    Control::OnAppear();
    ShowMark();
}

void Toggle::OnChanged(const Core::Member& member) {
    Control::OnChanged(member);
    ShowMark();
}

void Toggle::ShowMark() {
    if (Mark) Mark->SetActive(Value());
}

} // namespace Kit
