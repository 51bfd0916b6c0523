/*
 * A rectangle is derived from its parent's: Around asks the parent for Own, which needs the
 * parent's size, and so on upwards until a parent is no rectangle. Refresh finds the size together
 * with the matrix. The setters work backwards and store only anchors, SizeDelta and
 * AnchoredPosition, so the result still follows the parent.
 */
#include "Kit/Scene/UiRect.h"

#include "Kit/Scene/SceneObject.h"

namespace Kit {

MEMBERS(UiRect);

void UiRect::OnChanged(const Core::Member& member) {
    Kit::Transform::OnChanged(member);
    // Pivot and Offset are left out because the size doesn't depend on them.
    const bool isSize =
        &member == &SizeDeltaMember_() || &member == &AnchorMinMember_() || &member == &AnchorMaxMember_();
    const auto parent = isSize && Object() ? Object()->Parent() : nullptr;
    if (parent) parent->NoteChildren(); // it may lay them out by their sizes
}

Rect UiRect::Around() const {
    const auto* parent = dynamic_cast<const UiRect*>(ParentTransform());
    return parent ? parent->Own() : Rect();
}

Vector3 UiRect::Origin() const {
    // In a parent from -100 to 100, anchors 0.25 and 0.75 with pivot 1 give the fraction 0.75,
    // thus 50.
    return Around().At(AnchorMin() + (AnchorMax() - AnchorMin()) * Pivot());
}

void UiRect::Refresh() const {
    // With both anchors equal the first part is 0 and SizeDelta is the whole size.
    _size = Around().Size * (AnchorMax() - AnchorMin()) + SizeDelta();
    Kit::Transform::Refresh();
}

Vector2 UiRect::Size() const {
    // Called for its effect: it brings _size up to date if that is stale.
    World();
    return _size;
}

void UiRect::SetSize(Vector2 size) {
    SetSizeDelta(size - Around().Size * (AnchorMax() - AnchorMin()));
}

Rect UiRect::Own() const {
    const auto size = Size();
    return {-(size * Pivot()), size};
}

void UiRect::SetOffsetMin(Vector2 offset) {
    // The upper right corner must stay. With SizeDelta 100, pivot 0.5 and position 0, an offset of
    // -70 instead of -50 grows it by 20: SizeDelta 120, position -10, and OffsetMax is still 50.
    const auto grown = OffsetMin() - offset;
    SetSizeDelta(SizeDelta() + grown);
    SetAnchoredPosition(AnchoredPosition() - grown * (Vector2{1, 1} - Pivot()));
}

void UiRect::SetOffsetMax(Vector2 offset) {
    const auto grown = offset - OffsetMax();
    SetSizeDelta(SizeDelta() + grown);
    SetAnchoredPosition(AnchoredPosition() + grown * Pivot());
}

std::array<Vector3, 4> UiRect::Corners() const {
    const auto own = Own();
    const auto corner = [&](float x, float y) { return ToWorld(own.At({x, y})); };
    return {corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0)};
}

Rect UiRect::In(const UiRect& other) const {
    const auto there = other.World().Inverse();
    auto corners = Corners();
    // Starts from a corner, not from zero, which would draw the origin into the result.
    Vector2 min = there.Point(corners[0]).Flat(), max = min;
    for (const auto& corner : corners) {
        const Vector2 point = there.Point(corner).Flat();
        min = Least(min, point);
        max = Greatest(max, point);
    }
    return Rect::Between(min, max);
}

void UiRect::Pin(Edge edge, float distance, float size) {
    const bool isAcross = edge == Edge::Left || edge == Edge::Right;
    const bool isFar = edge == Edge::Right || edge == Edge::Top;
    const auto pinned = [&](auto Vector2::*axis) {
        const auto with = [&](Vector2 value, float part) {
            value.*axis = part;
            return value;
        };
        SetAnchorMin(with(AnchorMin(), isFar ? 1 : 0));
        SetAnchorMax(with(AnchorMax(), isFar ? 1 : 0));
        SetSizeDelta(with(SizeDelta(), size));
        const float pivot = Pivot().*axis;
        // The pivot is placed, not the side: distance 10, size 40 and pivot 0.5 give 30 from a
        // near side and -30 from a far one.
        SetAnchoredPosition(
            with(AnchoredPosition(), isFar ? -distance - size * (1 - pivot) : distance + size * pivot));
    };
    pinned(isAcross ? &Vector2::X : &Vector2::Y);
}

void UiRect::FillParent() {
    SetAnchorMin({0, 0});
    SetAnchorMax({1, 1});
    SetSizeDelta({0, 0});
    SetAnchoredPosition({0, 0});
}

} // namespace Kit
