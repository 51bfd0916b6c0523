/*
 * Measures the curve once, when it is built, as a table of summed chord lengths at 33 evenly
 * spaced parameters. Points and directions by share look up the parameter in that table first and
 * then evaluate the curve there.
 */
#include "Game/Client/Engine/Fight/BezierCurves/ParametricBezier2.h"

namespace Game::Client::Engine::Fight::BezierCurves {

using Kit::Vector2;

ParametricBezier2::ParametricBezier2(Vector2 start, Vector2 middle, Vector2 end)
    : _control{start, middle, end} {
    auto before = start;
    for (size_t i = 1; i <= Steps; ++i) {
        const auto here = Position(static_cast<float>(i) / Steps);
        _lengths[i] = _lengths[i - 1] + Distance(before, here);
        before = here;
    }
}

ParametricBezier2 ParametricBezier2::Between(Vector2 from, Vector2 to, float startHeight,
                                             float middleHeight) {
    const auto start = from + Vector2{0, startHeight};
    // The middle pulls the curve but is not reached: from (0, 0) to (4, 0) with heights 2 and 3 it
    // is (2, 4), and the curve passes (2, 2.5) at half its parameter.
    return {start, Kit::Lerp(start, to, 0.5f) + Vector2{0, middleHeight}, to};
}

Vector2 ParametricBezier2::Position(float t) const {
    return Kit::Lerp(Kit::Lerp(_control[0], _control[1], t), Kit::Lerp(_control[1], _control[2], t), t);
}

float ParametricBezier2::Parametrize(float share) const {
    const float way = Kit::Clamp01(share) * Length();
    // Finds the first entry beyond the way, so the divisor below is above zero even if some steps
    // have no length. The first entry is 0, so there is one before it.
    const auto step = std::ranges::upper_bound(_lengths, way);
    if (step == _lengths.end()) return share > 0 ? 1 : 0;
    const float before = step[-1];
    // Halfway between entries 8 and 9 this gives (8 + 0.5) / 32, about 0.266.
    return (static_cast<float>(step - _lengths.begin() - 1) + (way - before) / (*step - before)) / Steps;
}

Vector2 ParametricBezier2::PointAt(float share) const {
    return Position(Parametrize(share));
}

Vector2 ParametricBezier2::DirectionAt(float share) const {
    const float t = Parametrize(share);
    // The curve's derivative without its factor of 2, which normalizing would remove anyway.
    return Normalized(Kit::Lerp(_control[1] - _control[0], _control[2] - _control[1], t));
}

void ParametricBezier2::GetPoints(float spacing, std::vector<Vector2>& points) const {
    // Two at least, since count - 1 divides below. Length 1 at spacing 0.25 gives 4 points, a
    // third apart. The spacing must be above zero.
    const auto count = std::max(2, static_cast<int>(Length() / spacing));
    points.clear();
    for (int i = 0; i < count; ++i)
        points.push_back(PointAt(static_cast<float>(i) / static_cast<float>(count - 1)));
}

} // namespace Game::Client::Engine::Fight::BezierCurves
