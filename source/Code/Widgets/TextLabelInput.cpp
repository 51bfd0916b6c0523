/*
 * Keeps the input field's activation and IsKeyboardVisible alike: OnUpdate takes over what the
 * field did and announces it, OnChanged passes a newly set value to the field.
 */
#include "Code/Widgets/TextLabelInput.h"

namespace Code::Widgets {

MEMBERS(TextLabelInput);

void TextLabelInput::OnUpdate() {
    const bool isActivated = Object()->Get<Kit::InputField>()->IsActivated();
    if (isActivated == IsKeyboardVisible()) return;
    SetIsKeyboardVisible(isActivated);
    KeyboardVisibilityChanged.Invoke();
}

void TextLabelInput::OnChanged(const Core::Member& member) {
    const auto field = Object()->Get<Kit::InputField>();
    // Equal states end here, so a value just taken from the field isn't sent back to it.
    if (!IsActive() || field->IsActivated() == IsKeyboardVisible()) return;
    if (IsKeyboardVisible())
        field->Activate();
    else
        field->Deactivate();
}

} // namespace Code::Widgets
