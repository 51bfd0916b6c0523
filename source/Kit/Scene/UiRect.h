#pragma once

#include "Kit/Base/Rect.h"
#include "Kit/Scene/Transform.h"

namespace Kit {

enum class Edge { Left, Right, Bottom, Top };

/// The transform of a widget: a rectangle that follows the sides of its parent's.
///
/// The anchors are fractions of the parent's rectangle. Its size is the size of the box between them plus
/// SizeDelta; its pivot stands at the same fractions of that box, plus AnchoredPosition.
class UiRect : public Kit::Transform {
    CLASS(UiRect, Kit::Transform)
    PROPERTY(AnchorMin, Vector2) = {0.5f, 0.5f};
    PROPERTY(AnchorMax, Vector2) = {0.5f, 0.5f};
    PROPERTY(Pivot, Vector2) = {0.5f, 0.5f};
    PROPERTY(SizeDelta, Vector2) = {100, 100};

public:
    COMPUTED(AnchoredPosition, Vector2) { return Offset().Flat(); }
    void SetAnchoredPosition(Vector2 position) { SetOffset({position, Offset().Z}); }
    /// The lower left corner from the lower anchors, and the upper right corner from the upper ones.
    COMPUTED(OffsetMin, Vector2) { return AnchoredPosition() - SizeDelta() * Pivot(); }
    void SetOffsetMin(Vector2 offset);
    COMPUTED(OffsetMax, Vector2) { return AnchoredPosition() + SizeDelta() * (Vector2{1, 1} - Pivot()); }
    void SetOffsetMax(Vector2 offset);

    Vector2 Size() const;
    void SetSize(Vector2 size);
    void SetWidth(float width) { SetSize({width, Size().Y}); }
    void SetHeight(float height) { SetSize({Size().X, height}); }

    /// In its own space, where the pivot is the origin.
    Rect Own() const;
    /// In the world: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> Corners() const;
    /// The upright rectangle round it in the space of another.
    Rect In(const UiRect& other) const;

    /// Keeps a distance from a side of the parent, and a size across it.
    void Pin(Edge edge, float distance, float size);
    void FillParent();

protected:
    void OnChanged(const Core::Member& member) override;
    Vector3 Origin() const override;
    void Refresh() const override;

private:
    friend class Stage;
    /// Of the parent; empty when that is no rectangle.
    Rect Around() const;

    mutable Vector2 _size;
    mutable Vector2 _toldSize; // of the last OnRectChanged
};

} // namespace Kit
