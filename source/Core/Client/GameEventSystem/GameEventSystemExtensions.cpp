/*
 * Gives the bus that was set, or fails when none was set or it has since been destroyed.
 */
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"

namespace Core::Client::GameEventSystem {

Ref<IGameEventBus> GameEventSystemExtensions::Bus() {
    if (const auto bus = _bus.lock()) return Ref<IGameEventBus>(bus);
    Fail(ErrorKind::InvalidOperation, "GameEventSystemExtensions is not initialized.");
}

} // namespace Core::Client::GameEventSystem
