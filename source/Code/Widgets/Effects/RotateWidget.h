#pragma once

#include "Kit/Scene/SceneObject.h"

namespace Code::Widgets {

/// Turns its object by a quarter and back, like a card. In the middle, when nobody sees its face, the content
/// can change.
class RotateWidget : public Kit::Component {
    CLASS(RotateWidget, Kit::Component)
    FIELD(RotateAxis, Kit::Vector3) = {0, 1, 0};
    FIELD(AnimationTime, float) = 0.4f; // seconds
    EVENT(AnimationMiddlePoint);
    METHOD(Rotate);

private:
    Kit::Routine Turn();
};

} // namespace Code::Widgets
