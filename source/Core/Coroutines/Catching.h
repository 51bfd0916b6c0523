#pragma once

#include "Core/Coroutines/YieldData.h"

namespace Core::Coroutines {

/// The same flow, which ends by itself when it raises an error; `failed` gets that.
Coroutine Catching(Coroutine flow, std::function<void(std::exception_ptr)> failed);

} // namespace Core::Coroutines
