#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/App/IAppStoreTools.h"
#include "Game/Client/Engine/App/IGameReset.h"

namespace Game::Client::Engine::App {

using Client::App::AppException;

/// Handles one error at a time, from the report to the restart. Others that come meanwhile are its
/// consequences, and dropped.
class ErrorHandler final : public Client::App::IErrorHandler {
public:
    ErrorHandler(Core::Dep<IGameReset> gameReset, Core::Dep<Core::Client::UI::IUIManager> uiManager,
                 Core::Dep<Client::App::IAppStoreTools> store, Core::Dep<Core::ILogger> log);

    void Handle(const AppException& exception) override;

private:
    /// Locale keys.
    struct Notice {
        std::string Title, Message, Button;
    };
    void Choose(const AppException& exception);
    void ForceToDefaultRoom(const AppException& exception);
    void AskForUpdate();
    void SilentRestart();
    void FatalError(const AppException& exception, const Notice& notice);
    void Restart();
    /// The handler stays busy as long as the player looks at it.
    void Show(const Notice& notice, std::function<void()> answer);

    Core::Dep<IGameReset> _gameReset;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager;
    Core::Dep<Client::App::IAppStoreTools> _store;
    Core::Dep<Core::ILogger> _log;
    bool _isBusy = false;
};

} // namespace Game::Client::Engine::App
