#pragma once

#include "Code/Widgets/Scroll/ScrollTo.h"
#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

/// Keeps a row of a list in sight: once it is scrolled out, another one that looks like it stands at the
/// edge.
class OverlaidScrollTemplateWidget : public Kit::Component {
    CLASS(OverlaidScrollTemplateWidget, Kit::Component)
    FIELD(Roots, Core::List<Kit::Handle<Kit::SceneObject>>) = Core::New; // of the rows
    FIELD(ListOfGroup, std::string); // where there are groups of rows; see FindRow
    /// Where the other one stands; beyond it the row is out of sight.
    FIELD(Top, Kit::Handle<Kit::UiRect>) = {};
    FIELD(Bottom, Kit::Handle<Kit::UiRect>) = {};
    FIELD(Template, Kit::Handle<Kit::UiRect>) = {}; // the other one
    FIELD(IsHorizontal, bool) = false;              // from left to right, not from top to bottom
    PROPERTY(Index, int) = -1;

protected:
    void OnLateUpdate() override;
};

} // namespace Code::Widgets
