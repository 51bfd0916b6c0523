#pragma once

#include "Kit/Ui/Control.h"

namespace Kit {

/// On or off. A click changes it.
class Toggle : public Control, public IPointerClick {
    CLASS(Toggle, Control)
    PROPERTY(Value, bool) = false;
    FIELD(Mark, Handle<SceneObject>) = {}; // shown while it is on
    EVENT(Changed, bool)                   // by a click
public:
    void Submit() override;
    void OnPointerClick(const PointerEvent& event) override { Submit(); }

protected:
    void OnAppear() override;
    void OnChanged(const Core::Member& member) override;

private:
    void ShowMark();
};

} // namespace Kit
