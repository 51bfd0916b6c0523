/*
 * Reads two or three numbers, so [1, 2] gets a z of 0.
 */
#include "Kit/Base/Vector3.h"

#include "Kit/Base/ReadNumbers.h"

namespace Kit {

FIELDS(Vector3, X, Y, Z);

Vector3 Vector3::ReadJson(const Core::Json& json) {
    const auto [x, y, z] = ReadNumbers<3>(json, 2);
    return {x, y, z};
}

} // namespace Kit
