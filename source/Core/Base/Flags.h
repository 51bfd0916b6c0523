#pragma once

#include "Core/Base/Enum.h"

/// For enumerations whose members are bits. Whoever combines some says `using namespace Core::Flags;`, and
/// asks with `HasFlags`.
namespace Core::Flags {

template <NamedEnum E> constexpr E operator|(E a, E b) {
    return static_cast<E>(static_cast<uint64_t>(a) | static_cast<uint64_t>(b));
}
template <NamedEnum E> constexpr E operator^(E a, E b) {
    return static_cast<E>(static_cast<uint64_t>(a) ^ static_cast<uint64_t>(b));
}

} // namespace Core::Flags
