/*
 * Reads a rectangle from exactly four numbers; a list without its size fails.
 */
#include "Kit/Base/Rect.h"

#include "Kit/Base/ReadNumbers.h"

namespace Kit {

FIELDS(Rect, Min, Size);

Rect Rect::ReadJson(const Core::Json& json) {
    const auto [x, y, width, height] = ReadNumbers<4>(json);
    return {{x, y}, {width, height}};
}

} // namespace Kit
