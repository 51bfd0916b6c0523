#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Tarsel {

using Game::Common::Base::Mathf;
using Game::Common::Base::Vector2;

/// One bit above the nearest value; the masses on the other side come from the same.
constexpr float PI = 3.141593f;

/// The direction of an angle. Facings of bodies are such directions.
inline Vector2 Polar(float radians) {
    return Vector2::RadianToVector2(radians);
}
constexpr Vector2 Rotate(Vector2 v, Vector2 facing) {
    return {v.x * facing.x - v.y * facing.y, v.x * facing.y + v.y * facing.x};
}
constexpr Vector2 InvRotate(Vector2 v, Vector2 facing) {
    return {v.x * facing.x + v.y * facing.y, v.y * facing.x - v.x * facing.y};
}
constexpr Vector2 Left(Vector2 v) {
    return {-v.y, v.x};
}
constexpr float Cross(Vector2 a, Vector2 b) {
    return a.x * b.y - a.y * b.x;
}
constexpr float Square(float a) {
    return a * a;
}

} // namespace Tarsel
