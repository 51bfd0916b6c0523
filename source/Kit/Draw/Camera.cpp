/*
 * Builds the matrix from world to target pixels, from which the other conversions follow directly
 * or by its inverse. Active cameras stand in a shared list that Main searches.
 */
#include "Kit/Draw/Camera.h"

#include "Kit/Draw/Drawing.h"
#include "Kit/Scene/Transform.h"

namespace Kit {

MEMBERS(Camera);

Handle<Camera> Camera::Main() {
    const auto found = std::ranges::find_if(
        _all, [](const Camera* camera) { return camera->Kind == CameraKind::Base && !camera->Target; });
    return found != _all.end() ? Handle<Camera>(**found) : nullptr;
}

Vector2 Camera::TargetSize() const {
    return Target ? Target->Size() : Drawing::ScreenSize();
}

Matrix Camera::ToPixels(Vector2 targetSize) const {
    // Size is half the height, so with 5 and a target 720 high a unit is 72 pixels. The lower
    // bound avoids dividing by 0.
    const float scale = targetSize.Y / (2 * std::max(Size, 1e-5f));
    const Matrix onto{{scale, 0, 0}, {0, scale, 0}, {0, 0, scale}, targetSize / 2};
    // The object's scale is left out, so it doesn't zoom. Half the target size brings the camera's
    // own position to the middle.
    return onto * Matrix::Place(Transform()->Position(), Transform()->Rotation(), {1, 1, 1}).Inverse();
}

Vector3 Camera::ToWorld(Vector2 screen) const {
    return ToPixels().Inverse().Point(screen);
}

Vector2 Camera::ToViewport(Vector3 world) const {
    return ToScreen(world) / TargetSize();
}

Rect Camera::Seen() const {
    return ToPixels().Inverse().Around({{}, TargetSize()});
}

void Camera::Render() {
    Drawing::Draw(*this);
}

void Camera::OnAppear() {
    _all.push_back(this);
}

void Camera::OnVanish() {
    std::erase(_all, this);
}

} // namespace Kit
