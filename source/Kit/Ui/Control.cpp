#include "Kit/Ui/Control.h"

#include "Kit/Base/Time.h"

namespace Kit {

FIELDS(ColorBlock, Normal, Highlighted, Pressed, Selected, Disabled, Multiplier, FadeTime);
MEMBERS(Control);

bool Control::CanInteract() const {
    return Interactable() && UiScope::ContextAt(*Object()).IsInteractable;
}

void Control::Select(Handle<Control> control) {
    const auto before = std::exchange(_selected, std::move(control));
    if (before) before->ShowState();
    if (_selected) _selected->ShowState();
}

Color Control::ColorOfState() const {
    const ColorBlock& colors = Colors();
    const Color color = !CanInteract()            ? colors.Disabled
                        : _isPressed              ? colors.Pressed
                        : _isUnderPointer         ? colors.Highlighted
                        : _selected.Get() == this ? colors.Selected
                                                  : colors.Normal;
    return (color * colors.Multiplier).WithAlpha(color.A);
}

void Control::ShowState() {
    if (!IsActive()) return;
    const Color color = ColorOfState();
    const auto graphic = Shown();
    if (!graphic || color == _to) return;
    _from = graphic->Tint();
    _to = color;
    _fade = 0;
    SetAdvancing(true);
}

void Control::OnAdvance() {
    const float time = Colors().FadeTime;
    _fade = time > 0 ? std::min(_fade + Time::UnscaledDelta() / time, 1.0f) : 1;
    if (const auto graphic = Shown()) graphic->SetTint(Lerp(_from, _to, _fade));
    if (_fade == 1) SetAdvancing(false);
}

void Control::OnAppear() {
    // It appears as it is, without a fade.
    _to = ColorOfState();
    _fade = 1;
    if (const auto graphic = Shown()) graphic->SetTint(_to);
    SetAdvancing(false);
}

void Control::OnVanish() {
    _isPressed = _isUnderPointer = false;
}

void Control::OnPointerDown(const PointerEvent& event) {
    _isPressed = true;
    if (CanInteract())
        Select(*this);
    else
        ShowState();
}

void Control::OnPointerUp(const PointerEvent& event) {
    _isPressed = false;
    ShowState();
}

void Control::OnPointerEnter(const PointerEvent& event) {
    _isUnderPointer = true;
    ShowState();
}

void Control::OnPointerExit(const PointerEvent& event) {
    _isUnderPointer = false;
    ShowState();
}

} // namespace Kit
