#pragma once

#include "Core/Records/List.h"
#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

/// Gives its children an order: [2, 0, 1] makes C, A, B of those that were A, B, C at first.
class ReorderChildWidget : public Kit::Component {
    CLASS(ReorderChildWidget, Kit::Component)
    PROPERTY(ChildOrder, Core::List<int>);

protected:
    void OnChanged(const Core::Member& member) override;

private:
    std::vector<Kit::Handle<Kit::SceneObject>> _initial;
};

} // namespace Code::Widgets
