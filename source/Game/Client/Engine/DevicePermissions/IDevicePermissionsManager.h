#pragma once

#include "Core/Base/Enum.h"
#include "Core/Coroutines/YieldData.h"

namespace Game::Client::Engine::DevicePermissions {

ENUM(DevicePermissionType, int, None, Notifications, AppTrackingTransparency);

/// What the player allows us on his device, and when we ask him.
class IDevicePermissionsManager {
public:
    virtual ~IDevicePermissionsManager() = default;

    virtual bool HasPermission(DevicePermissionType type) const = 0;
    /// Asks for what is missing, if this is a good moment; ends with the answer. All types when none is
    /// given.
    virtual Core::Coroutines::Coroutine Validate(std::vector<DevicePermissionType> types) = 0;
};

} // namespace Game::Client::Engine::DevicePermissions
