#pragma once

#include "Kit/Draw/Renderer.h"

#include <span>

namespace Kit {

/// A line through points. Colour and width go evenly from one end to the other.
class LineRenderer : public Renderer {
    CLASS(LineRenderer, Renderer)
    PROPERTY(StartColor, Color) = Color::White;
    PROPERTY(EndColor, Color) = Color::White;
    PROPERTY(StartWidth, float) = 0.1f;
    PROPERTY(EndWidth, float) = 0.1f;
    PROPERTY(IsClosed, bool) = false; // the last point is joined to the first
    PROPERTY(IsRound, bool) = false;  // at its ends
    FIELD(IsInWorld, bool) = false;   // its points are places in the world, wherever the object is

public:
    /// Keeps the memory of the points before.
    void SetPoints(std::span<const Vector2> points);
    const std::vector<Vector2>& Points() const { return _points; }

    /// In the object's own space.
    Rect Bounds() const override;
    void Draw(std::vector<DrawItem>& items) override;

protected:
    void OnChanged(const Core::Member& member) override { _isBuilt = false; }

private:
    void Build() const;
    Vector2 Direction(size_t from, size_t to) const;
    void AddCap(Vector2 middle, Vector2 side, Color32 color) const;

    std::vector<Vector2> _points;
    mutable Mesh _mesh; // of the points in their own space
    mutable Rect _bounds;
    mutable bool _isBuilt = false;
};

} // namespace Kit
