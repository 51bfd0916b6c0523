#pragma once

#include "Core/Base/Enum.h"

namespace Kit {

ENUM(PermissionStatus, int, NotRequested, Allowed, Denied, DeniedDontAskAgain, RequestPending,
     NotificationsBlockedForApp);

/// What the owner of the device lets the program do. Platforms that ask nobody, like desktops, allow all.
class Permissions {
public:
    virtual ~Permissions() = default;

    virtual PermissionStatus Notifications() const { return PermissionStatus::Allowed; }
    /// The platform's own question. Until it is answered the status is RequestPending.
    virtual void RequestNotifications() {}
};

} // namespace Kit
