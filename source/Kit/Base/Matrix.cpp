/*
 * Builds matrices, inverts them and bounds transformed rectangles.
 */
#include "Kit/Base/Matrix.h"

namespace Kit {

Matrix Matrix::Place(Vector3 position, Quaternion rotation, Vector3 scale) {
    return {rotation * Vector3(scale.X, 0, 0), rotation * Vector3(0, scale.Y, 0),
            rotation * Vector3(0, 0, scale.Z), position};
}

Matrix Matrix::Inverse() const {
    const Vector3 x = Cross(Y, Z), y = Cross(Z, X), z = Cross(X, Y);
    const float volume = Dot(X, x);
    if (volume == 0) return {{}, {}, {}, {}};
    const float by = 1 / volume;
    // The cross products divided by the volume are the rows of the inverse, so they are laid
    // across the three axes.
    const Matrix turned{
        Vector3{x.X, y.X, z.X} * by, Vector3{x.Y, y.Y, z.Y} * by, Vector3{x.Z, y.Z, z.Z} * by, {}};
    return {turned.X, turned.Y, turned.Z, -turned.Direction(Origin)};
}

Rect Matrix::Around(const Rect& rect) const {
    const Vector2 center = Point(rect.Center()).Flat(), x = X.Flat() * rect.Size.X,
                  y = Y.Flat() * rect.Size.Y;
    // Sizes add up without sign: 2 by 1 turned by 90 degrees has sides (0, 2) and (-1, 0), which
    // gives 1 by 2.
    const Vector2 size = {std::abs(x.X) + std::abs(y.X), std::abs(x.Y) + std::abs(y.Y)};
    return {center - size / 2, size};
}

} // namespace Kit
