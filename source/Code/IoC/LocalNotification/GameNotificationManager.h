/*
 * Puts the game's notification interface in front of Kit::Reminders, which is asked directly
 * whether a notification launched the game. Texts, preferences, permissions, championship data and
 * daily reward data come in through the constructor and are kept for the manager's whole life.
 * Behind the public calls stand private steps around a nested Plan type.
 */
#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/App/IGameNotificationManager.h"
#include "Game/Client/App/Localizer.h"
#include "Game/Client/Contexts/Contests/IChampionshipInfoIO.h"
#include "Game/Client/Contexts/Rewards/IDailyLoginRewardInfoIO.h"
#include "Game/Client/Engine/DevicePermissions/IDevicePermissionsManager.h"
#include "Kit/Services/Reminders.h"

namespace Code::IoC::LocalNotification {

/// Calls the player back to his daily rewards, his championship and his friends.
class GameNotificationManager final : public Game::Client::App::IGameNotificationManager {
public:
    GameNotificationManager(
        Core::Dep<Kit::Reminders> reminders, Core::Dep<Game::Client::App::Localizer> localizer,
        Core::Dep<Core::ILocalPlayerPrefs> prefs,
        Core::Dep<Game::Client::Engine::DevicePermissions::IDevicePermissionsManager> permissions,
        Core::Dep<Game::Client::Contexts::IChampionshipInfoIO> championship,
        Core::Dep<Game::Client::Contexts::IDailyLoginRewardInfoIO> dailyLoginReward,
        Core::Dep<Core::ILogger> log);

    // Asked of the service anew at each call; nothing is cached here.
    bool IsLaunchedByNotification() const override { return _reminders->HasLaunched(); }
    void ScheduleNotifications() override;
    void CancelAllNotification() override;

private:
    // Declared without its body, so code that includes this header can neither build a plan nor
    // depend on its layout.
    class Plan;
    // A declaration may return an incomplete type, but Plan has to be complete wherever this is
    // defined or called.
    Plan MakePlan();
    Core::DateTime GetInstallDay(Core::DateTime today);
    bool IsAllowed() const;

    Core::Dep<Kit::Reminders> _reminders;
    Core::Dep<Game::Client::App::Localizer> _localizer;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs;
    Core::Dep<Game::Client::Engine::DevicePermissions::IDevicePermissionsManager> _permissions;
    Core::Dep<Game::Client::Contexts::IChampionshipInfoIO> _championship;
    Core::Dep<Game::Client::Contexts::IDailyLoginRewardInfoIO> _dailyLoginReward;
    Core::Dep<Core::ILogger> _log;
};

} // namespace Code::IoC::LocalNotification
