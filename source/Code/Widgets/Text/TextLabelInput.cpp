#include "Code/Widgets/Text/TextLabelInput.h"

#include "Kit/Input/Input.h"

namespace Code::Widgets {

MEMBERS(TextLabelInput);

void TextLabelInput::OnUpdate() {
    const bool isActivated = Object()->Get<Kit::InputField>()->IsActivated();
    // What the finger is about to press must not move away from under it.
    if (isActivated == IsKeyboardVisible() || !Kit::Input::Pointers().empty()) return;
    SetIsKeyboardVisible(isActivated);
    KeyboardVisibilityChanged.Invoke();
}

void TextLabelInput::Apply() const {
    const auto field = Object()->Get<Kit::InputField>();
    if (!IsActive() || field->IsActivated() == IsKeyboardVisible()) return;
    if (IsKeyboardVisible())
        field->Activate();
    else
        field->Deactivate();
}

} // namespace Code::Widgets
