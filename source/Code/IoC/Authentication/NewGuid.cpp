/*
 * Builds a random version 4 UUID as lower-case hex with dashes.
 */
#include "Code/IoC/Authentication/NewGuid.h"

#include <fmt/format.h>
#include <random>

namespace Code::IoC::Authentication {

std::string NewGuid() {
    std::random_device device; // the system's own source
    // Forces the fixed bits: 0xabcd becomes 0x4bcd for the version, and 0xffff becomes 0xbfff for
    // the variant.
    const auto next = [&](uint32_t kept, uint32_t set) { return (device() & kept) | set; };
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", device(), next(0xffff, 0),
                       next(0x0fff, 0x4000), next(0x3fff, 0x8000), next(0xffff, 0), device());
}

} // namespace Code::IoC::Authentication
