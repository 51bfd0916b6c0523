/*
 * Destroying an owner ends its flows for good, not merely kills them.
 */
#include "Core/Coroutines/CoroutineOwner.h"

#include "Core/Base/Guard.h"

namespace Core::Coroutines {

CoroutineOwner::~CoroutineOwner() {
    Guarded("kill action", [this] { _manager->EndCoroutines(_tag); });
}

} // namespace Core::Coroutines
