#pragma once

#include "Kit/Scene/SceneObject.h"
#include "Kit/Scene/UiRect.h"
#include "Kit/Ui/PointerEvents.h"

namespace Code::Widgets {

/// Lets touches through where its hole is: all but one button can be covered.
class RaycastHole : public Kit::Component, public Kit::IPointFilter {
    CLASS(RaycastHole, Kit::Component)
    PROPERTY(Hole, Kit::Handle<Kit::UiRect>);

public:
    using Needs = Kit::NeedsOf<Kit::UiRect>;
    bool AcceptsPoint(Kit::Vector2 screenPoint, const Kit::Handle<Kit::Camera>& camera) const override;
};

} // namespace Code::Widgets
