/*
 * Looks up an item's properties: its own set first, then the material's, then the value that the
 * caller gives.
 */
#include "Kit/Draw/DrawItem.h"

namespace Kit {

const Vector4* DrawItem::Find(PropertyId id) const {
    const Vector4* own = Properties ? Properties->Find(id) : nullptr;
    return own || !Material ? own : Material->Properties.Find(id);
}

float DrawItem::Number(PropertyId id, float otherwise) const {
    const Vector4* value = Find(id);
    return value ? value->X : otherwise;
}

Color DrawItem::ColorOf(PropertyId id, Kit::Color otherwise) const {
    const Vector4* value = Find(id);
    return value ? Kit::Color{value->X, value->Y, value->Z, value->W} : otherwise;
}

Color DrawItem::Tint() const {
    // White changes nothing in the product, so without the property the item's own colour stays.
    return Color * ColorOf(ColorProperty(), Kit::Color::White);
}

} // namespace Kit
