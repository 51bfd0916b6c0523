/*
 * Reads exactly four numbers; a shorter or longer list fails.
 */
#include "Kit/Base/Vector4.h"

#include "Kit/Base/ReadNumbers.h"

namespace Kit {

FIELDS(Vector4, X, Y, Z, W);

Vector4 Vector4::ReadJson(const Core::Json& json) {
    const auto [x, y, z, w] = ReadNumbers<4>(json);
    return {x, y, z, w};
}

} // namespace Kit
