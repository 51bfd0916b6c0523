#pragma once

#include "Core/Base/Error.h"

namespace Core {

/// Texts, collections and boxes start absent (nil). `= New` makes a member start present and empty:
///     List<int> Tiers = New;
struct NewTag {};
inline constexpr NewTag New;

[[noreturn]] inline void FailAbsent(std::string_view what) {
    Fail(ErrorKind::InvalidData, "A required {0} is absent", what);
}

} // namespace Core
