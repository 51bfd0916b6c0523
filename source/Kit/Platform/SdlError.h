#pragma once

#include "Core/Base/Error.h"

#include <SDL_error.h>

namespace Kit {

/// Raises what SDL says of the call that has just failed.
[[noreturn]] inline void FailSdl(std::string_view what) {
    Core::Fail(Core::ErrorKind::InvalidOperation, "{0}: {1}", what, SDL_GetError());
}

} // namespace Kit
