/*
 * Passes the scaled frame time to the coroutine manager on each update, once one is injected.
 */
#include "Core/Client/Engine/CoroutineManagerComponent.h"

#include "Kit/Base/Time.h"

namespace Core::Client::Engine {

MEMBERS(CoroutineManagerComponent);

void CoroutineManagerComponent::OnUpdate() {
    if (_manager) _manager->Update(Kit::Time::ScaledDelta());
}

} // namespace Core::Client::Engine
