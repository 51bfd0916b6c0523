#pragma once

#include "Kit/Draw/Camera.h"
#include "Kit/Scene/UiRect.h"

namespace Kit {

/// Where a point of the screen lies in the plane of the widgets that a camera shows. Without a camera the
/// screen and the world are the same.
inline Vector3 ScreenToWorld(Vector2 screenPoint, const Handle<Camera>& camera) {
    return camera ? camera->ToWorld(screenPoint) : Vector3(screenPoint);
}

inline Vector2 ScreenToLocal(const UiRect& rectangle, Vector2 screenPoint, const Handle<Camera>& camera) {
    return rectangle.ToLocal(ScreenToWorld(screenPoint, camera)).Flat();
}

inline bool ContainsScreenPoint(const UiRect& rectangle, Vector2 screenPoint, const Handle<Camera>& camera) {
    return rectangle.Own().Contains(ScreenToLocal(rectangle, screenPoint, camera));
}

} // namespace Kit
