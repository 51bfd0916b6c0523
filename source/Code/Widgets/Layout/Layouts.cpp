#include "Code/Widgets/Layout/Layouts.h"

namespace Code::Widgets {

MEMBERS(ChildrenLayout);
MEMBERS(RadialLayout);
MEMBERS(HorizontalLayout);

void ChildrenLayout::Arrange() {
    const auto object = Object();
    for (int i = 0; i < object->ChildCount(); ++i)
        Place(object->Child(i)->Transform(), static_cast<float>(i), static_cast<float>(object->ChildCount()));
}

void RadialLayout::Place(Kit::Transform& child, float index, float count) const {
    const auto size = Rectangle()->Size();
    const float angle = index / count * 360 - OriginAngle();
    child.SetLocalPosition(Kit::Quaternion::Turn(angle) * Kit::Vector3{std::min(size.X, size.Y) / 2, 0, 0});
    child.SetRotation(Kit::Quaternion::Turn(90 + angle - ElementRotate()));
}

void HorizontalLayout::Place(Kit::Transform& child, float index, float count) const {
    const float width = Rectangle()->Size().X;
    child.SetLocalPosition({width / (count + 1) * (index + 1) - width / 2, 0, 0});
}

} // namespace Code::Widgets
