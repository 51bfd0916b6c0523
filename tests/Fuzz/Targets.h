#pragma once

#include <span>
#include <string_view>

namespace Fuzz {

/// Something that takes bytes from strangers: whatever they are, it may raise a Core::Error and nothing else.
struct Target {
    std::string_view Name;
    void (*Run)(std::span<const std::byte> bytes);
};

std::span<const Target> Targets();

} // namespace Fuzz
