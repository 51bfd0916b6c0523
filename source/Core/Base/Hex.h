#pragma once

#include <cstddef>
#include <span>
#include <string>

namespace Core {

/// Two digits for each byte, without separators.
std::string ToHexString(std::span<const std::byte> data, bool uppercase = false);

} // namespace Core
