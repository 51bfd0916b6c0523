#pragma once

#include <cstddef>
#include <cstdint>
#include <span>

namespace Core::Adler32 {

/// The Adler-32 of RFC 1950, continued from `initial`; 1 begins a new one.
uint32_t ComputeChecksum(std::span<const std::byte> data, uint32_t initial);

} // namespace Core::Adler32
