#pragma once

#include "Kit/Base/Color.h"
#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

/// Colours a row of tabs: the child that is called like `Chosen`, and the others.
class Tabs : public Kit::Component {
    CLASS(Tabs, Kit::Component)
    PROPERTY(Chosen, std::string);
    FIELD(Color, Kit::Color) = {};
    FIELD(ChosenColor, Kit::Color) = {};
    FIELD(CaptionColor, Kit::Color) = {};
    FIELD(ChosenCaptionColor, Kit::Color) = {};

protected:
    void OnEnable() override { Show(); }
    void OnChanged(const Core::Member& member) override { Show(); }

private:
    void Show();
};

} // namespace Code::Widgets
