#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Ui/InputField.h"

namespace Code::Widgets {

/// Lets a view model open and close the keyboard of an input field, and hear of it.
class TextLabelInput : public Kit::Component {
    CLASS(TextLabelInput, Kit::Component)
    PROPERTY(IsKeyboardVisible, bool) = false;
    EVENT(KeyboardVisibilityChanged);

public:
    using Needs = Kit::NeedsOf<Kit::InputField>;

protected:
    void OnEnable() override { Apply(); }
    void OnUpdate() override;
    void OnChanged(const Core::Member& member) override { Apply(); }

private:
    void Apply() const;
};

} // namespace Code::Widgets
