#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/Engine/DevicePermissions/IDevicePermissionsManager.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Kit/Services/Permissions.h"

namespace Game::Client::Engine::DevicePermissions {

class DevicePermissionsManager final : public IDevicePermissionsManager {
public:
    DevicePermissionsManager(Core::Dep<Kit::Permissions> permissions,
                             Core::Dep<Core::Client::UI::IUIManager> uiManager,
                             Core::Dep<UserProfile::UserProfileController> profile,
                             Core::Dep<Core::ILocalPlayerPrefs> prefs, Core::Dep<Core::ILogger> log)
        : _permissions(std::move(permissions))
        , _uiManager(std::move(uiManager))
        , _profile(std::move(profile))
        , _prefs(std::move(prefs))
        , _log(std::move(log)) {}

    bool HasPermission(DevicePermissionType type) const override;
    Core::Coroutines::Coroutine Validate(std::vector<DevicePermissionType> types) override;

private:
    bool IsTimeToAskForNotifications();

    Core::Dep<Kit::Permissions> _permissions;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    Core::Dep<Core::ILogger> _log;
};

} // namespace Game::Client::Engine::DevicePermissions
