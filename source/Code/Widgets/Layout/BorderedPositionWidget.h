#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"

namespace Code::Widgets {

/// Puts a marker on the border of its rectangle, in a direction from the middle.
class BorderedPositionWidget : public Kit::Component {
    CLASS(BorderedPositionWidget, Kit::Component)
    FIELD(Target, Kit::Handle<Kit::UiRect>) = {};
    FIELD(Offset, float) = 0; // by which both sides are longer
    PROPERTY(NormalizedPosition, Kit::Vector2) = {};

public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;

protected:
    void OnChanged(const Core::Member& member) override;
};

} // namespace Code::Widgets
