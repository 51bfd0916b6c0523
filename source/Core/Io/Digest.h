#pragma once

#include <array>
#include <cstddef>
#include <span>
#include <string>
#include <string_view>

namespace Core {

std::array<std::byte, 16> Md5(std::span<const std::byte> data);

/// The standard alphabet, with "=" at the end.
std::string ToBase64(std::span<const std::byte> data);

/// The digest of a text, as text.
std::string Md5InBase64(std::string_view text);

} // namespace Core
