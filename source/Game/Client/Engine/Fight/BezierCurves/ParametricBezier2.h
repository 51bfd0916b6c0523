#pragma once

#include "Kit/Base/Vector2.h"

#include <array>
#include <vector>

namespace Game::Client::Engine::Fight::BezierCurves {

/// The arc over which things are thrown and flow: a curve through two ends, drawn towards a point between.
class ParametricBezier2 {
public:
    /// World units between the points of an arc that is drawn.
    static constexpr float DefaultBezierSpacing = 0.06f;

    ParametricBezier2() = default;
    ParametricBezier2(Kit::Vector2 start, Kit::Vector2 middle, Kit::Vector2 end);
    /// From a start raised by `startHeight`, over a point that lies `middleHeight` above half the way.
    static ParametricBezier2 Between(Kit::Vector2 from, Kit::Vector2 to, float startHeight,
                                     float middleHeight);

    float Length() const { return _lengths.back(); }
    /// After a share of its length, from 0 to 1: whoever moves the share evenly moves evenly.
    Kit::Vector2 PointAt(float share) const;
    /// Of length 1, or zero where the arc has no length.
    Kit::Vector2 DirectionAt(float share) const;
    /// Fills in points at even distances; both ends are among them.
    void GetPoints(float spacing, std::vector<Kit::Vector2>& points) const;

private:
    /// What the curve's own parameter is at a share of the length.
    float Parametrize(float share) const;
    Kit::Vector2 Position(float t) const;

    static constexpr size_t Steps = 32;
    std::array<Kit::Vector2, 3> _control = {};
    std::array<float, Steps + 1> _lengths = {}; // from the start to each step
};

} // namespace Game::Client::Engine::Fight::BezierCurves
