/*
 * Decides when to ask the player about notifications and runs the asking as a coroutine.
 * `Validate` goes on only if notifications are meant, missing and due; it then shows a box with
 * yes and no, and turns to the platform only after a yes. Two values in the local prefs set the
 * pace: whether he agreed, and his reputation when he was last asked.
 */
#include "Game/Client/Engine/DevicePermissions/DevicePermissionsManager.h"

#include "Core/Client/Engine/UI/Extensions.h"

namespace Game::Client::Engine::DevicePermissions {

using Kit::PermissionStatus;

namespace {

constexpr const char* AgreedKey = "DevicePermissionTriggerNotificationAgreed"; // then we never ask again
constexpr const char* ReputationKey = "DevicePermissionTriggerNotificationReputation"; // when we last asked
constexpr int ReputationStep = 100;

} // namespace

bool DevicePermissionsManager::HasPermission(DevicePermissionType type) const {
    switch (type) {
    case DevicePermissionType::Notifications:
        return _permissions->Notifications() == PermissionStatus::Allowed;
    case DevicePermissionType::AppTrackingTransparency: return true; // no platform of ours asks for it
    default: return false;
    }
}

/// The first time, and again whenever the player has come a good way further.
bool DevicePermissionsManager::IsTimeToAskForNotifications() {
    if (_prefs->GetBool(AgreedKey)) return false;
    const int reputation = _profile->GetResourceValue(UserProfile::ResourceType::TotalReputation);
    if (reputation < 0) return false;
    // -1 stands for never asked, which lets the first question through at any reputation from 0
    // up.
    const int last = _prefs->GetInt(ReputationKey, -1);
    // Asked at 250, he isn't asked at 349 but is at 350.
    if (last >= 0 && reputation - last < ReputationStep) return false;
    _prefs->SetInt(ReputationKey, reputation);
    return true;
}

Core::Coroutines::Coroutine DevicePermissionsManager::Validate(std::vector<DevicePermissionType> types) {
    constexpr auto Type = DevicePermissionType::Notifications; // the only one that may be missing
    const bool isMeant = types.empty() || std::ranges::find(types, Type) != types.end();
    // The time check must come last: when it says yes it also stores the reputation, which would
    // use up the turn if nothing were to be asked.
    if (!isMeant || HasPermission(Type) || !IsTimeToAskForNotifications()) co_return;

    const auto box = Core::Client::Engine::UI::Extensions::SystemMessage(
        *_uiManager, "PERMISSIONS_REQUEST_NOTIFICATIONS_TITLE", "PERMISSIONS_REQUEST_NOTIFICATIONS_MESSAGE");
    if (!box) co_return;
    const auto isAgreed = Core::Make<bool>(false); // the box may outlive this flow
    box->AddButton("PERMISSIONS_REQUEST_BUTTON_NO", nullptr, true);
    box->AddButton("PERMISSIONS_REQUEST_BUTTON_YES", [isAgreed] { *isAgreed = true; });
    while (box->IsInitialized()) co_yield 0;

    if (*isAgreed) {
        // Stored before the platform answers, so a refusal there doesn't bring our box back
        // either.
        _prefs->SetBool(AgreedKey, true);
        _permissions->RequestNotifications();
        while (_permissions->Notifications() == PermissionStatus::RequestPending) co_yield 0;
        if (!HasPermission(Type)) {
            _log->Error("Permission validation is failed! Request failed: {0}",
                        _permissions->Notifications());
            co_return;
        }
    }
    _log->Info("Permission: {0} Granted: {1}", Type, *isAgreed);
    _log->Info("Permission validation is succeed!");
}

} // namespace Game::Client::Engine::DevicePermissions
