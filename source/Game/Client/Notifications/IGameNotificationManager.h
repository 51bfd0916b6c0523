#pragma once

namespace Game::Client::Notifications {

/// Reminders that the device shows while nobody plays.
class IGameNotificationManager {
public:
    virtual ~IGameNotificationManager() = default;

    /// The player has come by one of them.
    virtual bool IsLaunchedByNotification() const = 0;
    /// Plans them anew, from now on.
    virtual void ScheduleNotifications() = 0;
    virtual void CancelAllNotification() = 0;
};

} // namespace Game::Client::Notifications
