#pragma once

#include <array>
#include <cstddef>
#include <span>
#include <string>

namespace Core {

std::array<std::byte, 16> Md5(std::span<const std::byte> data);

/// The standard alphabet, with "=" at the end.
std::string ToBase64(std::span<const std::byte> data);

} // namespace Core
