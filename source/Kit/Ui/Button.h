/*
 * A control whose pointer clicks and Submit lead to the same Click event.
 */
#pragma once

#include "Kit/Ui/Control.h"

namespace Kit {

class Button : public Control, public IPointerClick {
    CLASS(Button, Control)
    EVENT(Click)
public:
    void Submit() override;
    void OnPointerClick(const PointerEvent& event) override { Submit(); }
};

} // namespace Kit
