#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>

namespace Core {

/// The text of these bytes, with U+FFFD for every malformed sequence.
std::string DecodeUtf8(std::span<const std::byte> bytes);

/// Takes the first character off a text that isn't empty; U+FFFD for a malformed sequence.
char32_t TakeCharacter(std::string_view& text);

} // namespace Core
