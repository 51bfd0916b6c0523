#pragma once

#include "Core/Records/Json.h"

#include <array>

namespace Kit {

/// A list of N numbers in content. Those after the first `required` may be left out and are 0 then.
template <size_t N> std::array<float, N> ReadNumbers(const Core::Json& json, size_t required = N) {
    const auto list = Core::FromJson<Core::List<float>>(json);
    if (list.size() < required || list.size() > N)
        Core::Fail(Core::ErrorKind::InvalidData, "{0} numbers are wanted, not {1}", N, list.size());
    std::array<float, N> numbers = {};
    std::ranges::copy(list, numbers.begin());
    return numbers;
}

} // namespace Kit
