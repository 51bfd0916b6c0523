/*
 * Declares the permission service, which answers what is allowed and asks for notifications with
 * the help of platform permissions, UI, profile and prefs, all taken as services.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Engine/DevicePermissions/IDevicePermissionsManager.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Kit/Services/Permissions.h"

namespace Game::Client::Engine::DevicePermissions {

class DevicePermissionsManager final : public IDevicePermissionsManager {
public:
    bool HasPermission(DevicePermissionType type) const override;
    Core::Coroutines::Coroutine Validate(std::vector<DevicePermissionType> types) override;

private:
    // Not a plain query: a yes stores the present reputation, so a second call right after it says
    // no.
    bool IsTimeToAskForNotifications();

    Core::Dep<Kit::Permissions> _permissions = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
};

} // namespace Game::Client::Engine::DevicePermissions
