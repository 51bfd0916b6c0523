#pragma once

#include "Core/Base/Error.h"
#include "Core/Base/FunctionRef.h"

#include <optional>

namespace Core {

/// The kind of the error that a call raises; nothing when it raises none.
inline std::optional<ErrorKind> KindOf(FunctionRef<void()> call) {
    try {
        call();
    } catch (const Error& error) {
        return error.Kind();
    }
    return std::nullopt;
}

inline std::string MessageOf(FunctionRef<void()> call) {
    try {
        call();
    } catch (const Error& error) {
        return error.Message();
    }
    return "(no error)";
}

} // namespace Core
