/*
 * Moves, resizes and combines rectangles stored as a corner and extents. Since the far edges are
 * not stored, a setter that moves a near edge has to correct the extent as well. Intersect works
 * on edges and turns them back into extents at the end.
 */
#include "Game/Common/Base/Rect.h"

#include <algorithm>

namespace Game::Common::Base {

FIELDS(Rect, x, y, width, height);

void Rect::SetPosition(Vector2 value) {
    x = value.x;
    y = value.y;
}

void Rect::SetCenter(Vector2 value) {
    x = value.x - width * 0.5f;
    y = value.y - height * 0.5f;
}

void Rect::SetMin(Vector2 value) {
    SetX(value.x);
    SetYMin(value.y);
}

void Rect::SetMax(Vector2 value) {
    SetXMax(value.x);
    SetYMax(value.y);
}

void Rect::SetX(float value) {
    // Needs the old x, so it comes before the assignment. With x 2 and width 5, a value of 4 gives
    // width 3 and the right edge stays at 7.
    width = width + x - value;
    x = value;
}

void Rect::SetYMin(float value) {
    height = height + y - value;
    y = value;
}

void Rect::SetSize(Vector2 value) {
    width = value.x;
    height = value.y;
}

std::optional<Rect> Rect::Intersect(const Rect& other) const {
    const float left = std::max(x, other.x), right = std::min(XMax(), other.XMax());
    const float bottom = std::max(y, other.y), top = std::min(YMax(), other.YMax());
    // Equal edges pass, which gives touching rectangles an extent of 0. A negative extent puts an
    // edge before its opposite and ends here.
    if (left > right || bottom > top) return std::nullopt;
    return MinMaxRect(left, bottom, right, top);
}

Rect Rect::Expand(Vector2 indents) const {
    return {Position() - indents, Size() + 2 * indents};
}

int Rect::GetHashCode() const {
    // The different shifts keep equal fields from simply cancelling each other out.
    return HashOfFloat(x) ^ (HashOfFloat(width) << 2) ^ (HashOfFloat(y) >> 2) ^ (HashOfFloat(height) >> 1);
}

} // namespace Game::Common::Base
