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
    const Matrix turned{
        Vector3{x.X, y.X, z.X} * by, Vector3{x.Y, y.Y, z.Y} * by, Vector3{x.Z, y.Z, z.Z} * by, {}};
    return {turned.X, turned.Y, turned.Z, -turned.Direction(Origin)};
}

} // namespace Kit
