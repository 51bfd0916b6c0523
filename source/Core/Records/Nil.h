#pragma once

#include "Core/Base/Error.h"

#include <memory>

namespace Core {

/// Texts, collections and boxes start absent (nil). `= New` makes a member start present and empty:
///     List<int> Tiers = New;
struct NewTag {};
inline constexpr NewTag New;

[[noreturn]] inline void FailAbsent(std::string_view what) {
    Fail(ErrorKind::InvalidData, "A required {0} is absent", what);
}

/// Copies and destroys records out of line: their members would otherwise be spelled out at every use,
/// and that takes most of the time to compile a thousand of them.
template <class T> [[gnu::noinline]] void ConstructCopy(void* raw, const void* from) {
    std::construct_at(static_cast<T*>(raw), *static_cast<const T*>(from));
}
template <class T> [[gnu::noinline]] T* CloneOf(const T& record) { // owned by the caller
    return new T(record);
}
template <class T> [[gnu::noinline]] void Destruct(void* value) {
    std::destroy_at(static_cast<T*>(value));
}

} // namespace Core
