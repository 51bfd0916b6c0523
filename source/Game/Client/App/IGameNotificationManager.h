#pragma once

namespace Game::Client::App {

/// Reminders that the device shows while nobody plays.
class IGameNotificationManager {
public:
    virtual ~IGameNotificationManager() = default;
    /// The player has opened the game by one of them.
    virtual bool IsLaunchedByNotification() const = 0;
    /// Plans them anew from what is known now.
    virtual void ScheduleNotifications() = 0;
    virtual void CancelAllNotification() = 0;
};

} // namespace Game::Client::App
