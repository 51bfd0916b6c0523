/*
 * Places are worked out late: a change only marks this transform and those below as stale, and
 * World() builds the matrix when somebody asks, the parent's first. So a fresh transform stands
 * below fresh ones, which is what lets Invalidate stop early. The setters for the world turn their
 * values into local ones through the parent.
 */
#include "Kit/Scene/Transform.h"

#include "Kit/Scene/StageState.h"

namespace Kit {

MEMBERS(Transform);

const Kit::Transform* Transform::ParentTransform() const {
    const auto object = Object();
    const auto parent = object ? object->Parent() : nullptr;
    return parent ? &parent->Transform() : nullptr;
}

const Matrix& Transform::World() const {
    if (_isStale) {
        Refresh();
        _isStale = false;
    }
    return _world;
}

void Transform::Refresh() const {
    const auto* parent = ParentTransform();
    const auto local = Matrix::Place(LocalPosition(), LocalRotation(), LocalScale());
    _world = parent ? parent->World() * local : local;
}

void Transform::Invalidate() {
    // Those below are stale already, so several changes in a row cost one walk.
    if (_isStale) return;
    _isStale = true;
    const auto object = Object();
    if (!object) return;
    if (object->Overrides(ComponentCall::Moved))
        object->EachHere([](Component& component) {
            component.OnMoved();
            return true;
        });
    if (object->_isActive && object->Overrides(ComponentCall::RectChanged)) // others are told when shown
        if (const auto rectangle = Rectangle()) Stage::Get().RectsMoved.Add(*rectangle);
    for (const auto& child : object->_children) child->_transform->Invalidate();
}

void Transform::SetPosition(Vector3 position) {
    const auto* parent = ParentTransform();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

Quaternion Transform::Rotation() const {
    const auto* parent = ParentTransform();
    return parent ? parent->Rotation() * LocalRotation() : LocalRotation();
}

void Transform::SetRotation(Quaternion rotation) {
    const auto* parent = ParentTransform();
    // Undoes the parent's turn: with the parent at 90 degrees about z and 120 wanted, 30 remain.
    SetLocalRotation(parent ? parent->Rotation().Inverse() * rotation : rotation);
}

void Transform::SetWorld(const Matrix& place, Quaternion rotation) {
    const auto* parent = ParentTransform();
    const auto local = parent ? parent->World().Inverse() * place : place;
    SetRotation(rotation);
    SetLocalPosition(local.Origin);
    // Read after SetRotation, since the scale is measured along the axes as now turned. If x turns
    // to (0, 1, 0) and local.X is (0, 2, 0), the scale is 2; for (0, -2, 0) it is -2. Any slant is
    // lost.
    const auto turned = LocalRotation();
    SetLocalScale({Dot(turned * Vector3(1, 0, 0), local.X), Dot(turned * Vector3(0, 1, 0), local.Y),
                   Dot(turned * Vector3(0, 0, 1), local.Z)});
}

} // namespace Kit
