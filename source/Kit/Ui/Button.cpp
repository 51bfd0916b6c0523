/*
 * Invokes Click only while the button is active and can interact.
 */
#include "Kit/Ui/Button.h"

namespace Kit {

MEMBERS(Button);

void Button::Submit() {
    if (IsActive() && CanInteract()) Click.Invoke();
}

} // namespace Kit
