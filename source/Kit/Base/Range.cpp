/*
 * Reads a range from content: a lone number serves as both ends, so 3 becomes {3, 3}.
 */
#include "Kit/Base/Range.h"

#include "Kit/Base/ReadNumbers.h"

#include <nlohmann/json.hpp>

namespace Kit {

FIELDS(Range, From, To);

Range Range::ReadJson(const Core::Json& json) {
    if (json.is_number()) return {json.get<float>(), json.get<float>()};
    const auto [from, to] = ReadNumbers<2>(json);
    return {from, to};
}

} // namespace Kit
