/*
 * Decides how the game recovers from an error. Handle marks the handler busy and reports the error
 * to analytics; Choose then returns to the default room, asks for an update, or restarts, silently
 * or after a message. _isBusy bridges the time until the player answers, and errors that arrive
 * meanwhile are dropped. A path that ended without clearing it would therefore silence the handler
 * for good.
 */
#include "Game/Client/Engine/App/ErrorHandler.h"

#include "Core/Base/Finally.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Engine::App {

ErrorHandler::ErrorHandler(Core::Dep<IGameReset> gameReset, Core::Dep<Core::Client::UI::IUIManager> uiManager,
                           Core::Dep<Client::App::IAppStoreTools> store, Core::Dep<Core::ILogger> log)
    : _gameReset(std::move(gameReset))
    , _uiManager(std::move(uiManager))
    , _store(std::move(store))
    , _log(std::move(log)) {}

void ErrorHandler::Handle(const AppException& exception) {
    if (std::exchange(_isBusy, true)) return;
    try {
        Publish(Analytics::ErrorOf(exception.Code, exception.TimeMs, exception.what()));
        Choose(exception);
    } catch (...) {
        // After a throw there may be no box and no restart left to clear the flag.
        _isBusy = false;
        _log->Fatal("Unable to handle error", std::current_exception());
    }
}

void ErrorHandler::Choose(const AppException& exception) {
    using enum Client::App::AppExceptionCode;
    constexpr const char* Retry = "ERROR_MESSAGEBOX_BUTTON_RETRY";
    switch (exception.Code) {
    case ForceToDefaultRoom_PvPLogicError:
    case ForceToDefaultRoom_EnteringTimeoutExceeded:
    case ForceToDefaultRoom_CriticalPing:
    case ForceToDefaultRoom_RoomInitializationFailed:
    case ForceToDefaultRoom_ServerUnavailable:
    case ForceToDefaultRoom_UserNotAllowed: return this->ForceToDefaultRoom(exception);
    case Discovery_ApplicationIsOutOfDate: return AskForUpdate();
    // These restart without asking the player. DISCONNECTED_BY_PING, for example, comes from
    // AppController as Network_DisconnectByPing and ends here.
    case Network_PingTimeoutByDisconnectDuration:
    case Network_OperationRequestTimeout:
    case Network_DisconnectByPing:
    case Auth_ChangeAccount:
    case RestartOnChangeLanguage: return SilentRestart();
    case Discovery_NoServersWereFound:
        return FatalError(exception, {"ERROR_SERVERDISCOVERY_NO_SERVERS_TITLE",
                                      "ERROR_SERVERDISCOVERY_NO_SERVERS_MESSAGE", Retry});
    case Auth_DeleteAccount:
        return FatalError(exception, {"ERROR_AUTH_DELETE_ACCOUNT_TITLE", "ERROR_AUTH_DELETE_ACCOUNT_MESSAGE",
                                      "ERROR_MESSAGEBOX_BUTTON_OK"});
    // Catches every code not named above, such as RestartOnDisconnect.
    default: return FatalError(exception, {"ERROR_FATAL_TITLE", "ERROR_FATAL_MESSAGE", Retry});
    }
}

void ErrorHandler::ForceToDefaultRoom(const AppException& exception) {
    // The room is left at once, not when the player answers. GoToDefaultRoom leaves it again,
    // which then finds no room and does little.
    _gameReset->ExitRoom();
    _log->Error(Core::Format("\"ForceToDefaultRoom\" is triggered by \"{0}\"", exception.Code),
                std::make_exception_ptr(exception));
    Show({"ERROR_PVP_ERROR_TITLE", "ERROR_PVP_ERROR_MESSAGE", "ERROR_MESSAGEBOX_BUTTON_OK"}, [this] {
        // Released before joining, so that an error raised by the join is handled and not dropped.
        // If the join fails, the flag is taken again for the restart.
        _isBusy = false;
        if (_gameReset->GoToDefaultRoom()) return;
        _isBusy = true;
        Restart();
    });
}

void ErrorHandler::AskForUpdate() {
    Show({"ERROR_SERVERDISCOVERY_OLDCLIENT_TITLE", "ERROR_SERVERDISCOVERY_OLDCLIENT_MESSAGE",
          "ERROR_MESSAGEBOX_BUTTON_UPDATE"},
         [this] {
             Publish<Analytics::GameViewEventGoToStore>();
             _store->GoToStore();
             // The flag stays set from one box to the next, so other errors remain dropped while
             // the update is due.
             AskForUpdate(); // for who comes back without one
         });
}

void ErrorHandler::SilentRestart() {
    _gameReset->ExitRoomAndDisconnect();
    Restart();
}

void ErrorHandler::FatalError(const AppException& exception, const Notice& notice) {
    _log->Error(Core::Format("FatalError [{0}] => {1}", exception.Code, notice.Message),
                std::make_exception_ptr(exception));
    // Room and connection end before the box appears; the button only triggers the restart.
    _gameReset->ExitRoomAndDisconnect();
    Show(notice, [this] { Restart(); });
}

void ErrorHandler::Restart() {
    // What the services tell while they end is no news; the new run begins in the next frame.
    const Core::Finally release([this] { _isBusy = false; });
    // The flag is released when this returns or throws. By then AppController has heard
    // OnHardReset and asked for the next run.
    _gameReset->HardReset();
}

void ErrorHandler::Show(const Notice& notice, std::function<void()> answer) {
    const auto box =
        Core::Client::Engine::UI::Extensions::SystemMessage(*_uiManager, notice.Title, notice.Message);
    // If Handle led here, its catch logs this and frees the handler.
    if (!box) Core::Fail(Core::ErrorKind::InvalidOperation, "there is no message box");
    // Shared by the button and the box's disposal. After an answer the flag belongs to the
    // answer's code; a box that vanishes without one must release it, or no later error would be
    // handled.
    const auto isAnswered = std::make_shared<bool>(false);
    box->AddButton(
        notice.Button,
        [isAnswered, answer = std::move(answer)] {
            *isAnswered = true;
            // Comes after the mark, because the answer may itself lead to the box being disposed
            // of.
            answer();
        },
        true);
    box->CompositeDisposable()->Add([this, isAnswered] {
        if (!*isAnswered) _isBusy = false; // somebody has cleared the screen
    });
}

} // namespace Game::Client::Engine::App
