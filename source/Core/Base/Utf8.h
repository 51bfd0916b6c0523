#pragma once

#include <cstddef>
#include <span>
#include <string>

namespace Core {

/// The text of these bytes, with U+FFFD for every malformed sequence.
std::string DecodeUtf8(std::span<const std::byte> bytes);

} // namespace Core
