/*
 * Fades a graphic's tint and the object's scale towards the state that press, hover and selection
 * make. The pointer events set their flags and end in ShowState, which sets the aim and switches
 * advancing on; OnAdvance goes there and switches it off. The selection is one handle shared by
 * all controls, so Select refreshes the old and the new one.
 */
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
    // The handle is replaced first, so the old control no longer finds itself selected.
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
    const float scale = _isPressed && CanInteract() ? PressedScale : 1;
    if (color == _to && scale == _scaleTo) return;
    const auto graphic = Shown();
    // Starts from the tint of now, so a fade cut short goes on without a jump.
    _from = graphic ? graphic->Tint() : color;
    _to = color;
    _scaleFrom = _scale;
    _scaleTo = scale;
    _fade = 0;
    SetAdvancing(true);
}

void Control::OnAdvance() {
    const float time = Colors().FadeTime;
    // With FadeTime 0.1 a frame of 0.02 seconds adds 0.2, so five frames complete it.
    _fade = time > 0 ? std::min(_fade + Time::UnscaledDelta() / time, 1.0f) : 1;
    if (const auto graphic = Shown()) graphic->SetTint(Lerp(_from, _to, _fade));
    ShowScale(std::lerp(_scaleFrom, _scaleTo, _fade));
    if (_fade == 1) SetAdvancing(false);
}

void Control::ShowScale(float scale) {
    // Clips may scale the object, too: only the control's own share changes.
    if (scale == _scale || scale <= 0) return;
    // From 1 to 0.9 this multiplies by 0.9, and back by 1 / 0.9; a share of 0 could not be divided
    // out again.
    Transform()->SetLocalScale(Transform()->LocalScale() * (scale / _scale));
    _scale = scale;
}

void Control::OnAppear() {
    // It appears as it is, without a fade.
    _to = ColorOfState();
    _fade = 1;
    if (const auto graphic = Shown()) graphic->SetTint(_to);
    ShowScale(_scaleTo = 1);
    SetAdvancing(false);
}

void Control::OnVanish() {
    // Otherwise it would appear again as pressed, since OnAppear takes its colour from these
    // flags.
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
