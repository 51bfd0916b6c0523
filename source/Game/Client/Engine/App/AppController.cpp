/*
 * Starts the game, reacts to connection trouble, resets and pauses, and ends everything again.
 * Launch attaches the listeners before it runs the init steps, so that events from those steps are
 * heard. A fatal connection code becomes an app error for the error handler; if that leads to a
 * hard reset, OnHardReset comes back here and begins a new init run.
 */
#include "Game/Client/Engine/App/AppController.h"

#include "Core/Rx/Follow.h"

namespace Game::Client::Engine::App {

using GameStates::DisconnectCodes, GameStates::GameState;

namespace {

AppExceptionCode CodeOf(DisconnectCodes code) {
    using enum AppExceptionCode;
    switch (code) {
    case DisconnectCodes::SERVER_COMMUNICATION_ERROR: return Network_ServerCommunicationError;
    case DisconnectCodes::DISCONNECTED_FROM_SERVER: return Network_DisconnectedFromServer;
    case DisconnectCodes::DISCONNECTED_BY_PING: return Network_DisconnectByPing;
    case DisconnectCodes::AUTH_CHANGE_ACCOUNT: return Auth_ChangeAccount;
    case DisconnectCodes::REQUEST_TIMEOUT_ERROR: return Network_OperationRequestTimeout;
    case DisconnectCodes::OPERATION_HANDLE_FAIL: return Network_OperationHandleFail;
    case DisconnectCodes::AUTH_DELETE_ACCOUNT: return Auth_DeleteAccount;
    case DisconnectCodes::LANGUAGE_CHANGE: return RestartOnChangeLanguage;
    }
    // Reached by codes without a case of their own.
    return RestartOnDisconnect;
}

} // namespace

void AppController::Launch() {
    // Set first, so that Shutdown also cleans up after a Launch that threw halfway.
    _isLaunched = true;
    // Stores the removal along with each listener, so that clearing _subscriptions detaches it.
    // The event is held by reference and must still exist then.
    const auto follow = [this](auto& event, auto listener) {
        _subscriptions.Add([&event, token = event.Add(std::move(listener))] { event.Remove(token); });
    };
    follow(_states->FatalConnectionError, [this](DisconnectCodes code) { OnFatalConnectionError(code); });
    follow(_states->OnStateChanged, [this](GameState state) { OnStateChanged(state); });
    follow(_gameReset->OnHardReset, [this] {
        // Run refuses to start while an earlier run is held, so that one has to go first.
        _init->Reset();
        _init->Run();
    });
    _subscriptions.Add(Core::Rx::Follow([this] { return _advertising->IsAdvertisingPlaying(); },
                                        [this](bool isPlaying) { _sounds->PauseAllSounds(isPlaying); }));
    _messages->Initialize();
    _links->Initialize();
    _teams->Initialize();
    _reviews->Initialize();
    _init->Run();
}

void AppController::OnStateChanged(GameState state) {
    if (state != GameState::Disconnected) return;
    _pings->Dispose();
    // Otherwise the next return from a pause would start pings for a connection that is gone.
    _hasPausedPings = false;
}

void AppController::OnFatalConnectionError(DisconnectCodes code) {
    const bool isOfAttempt = code == DisconnectCodes::SERVER_COMMUNICATION_ERROR ||
                             code == DisconnectCodes::DISCONNECTED_FROM_SERVER;
    // Only these two codes are excused, and only during the connect step; any other code is
    // reported even then.
    if (isOfAttempt && _init->IsConnecting()) return; // it tries again
    _pings->Dispose();
    _errors->Handle(AppException(CodeOf(code)));
}

void AppController::Pause(bool isPaused) {
    if (!_isLaunched) return;
    // Coming back while an advert still plays must not turn the sounds on.
    _sounds->PauseAllSounds(isPaused || _advertising->IsAdvertisingPlaying());
    if (isPaused) {
        _notifications->ScheduleNotifications();
        // Only ever set here, not cleared: on a second pause in a row the pings are already
        // disposed of, and the first one's note must survive.
        if (_pings->IsInitialized()) _hasPausedPings = true;
        _pings->Dispose();
        _nativeButtons->EnqueueDisable();
    } else {
        _notifications->CancelAllNotification();
        if (std::exchange(_hasPausedPings, false)) _pings->Initialize();
        _nativeButtons->DequeueDisable();
    }
    _advertising->OnApplicationPause(isPaused);
}

void AppController::Shutdown() {
    // Makes a second call do nothing, such as the destructor's after an explicit Shutdown.
    if (!std::exchange(_isLaunched, false)) return;
    // Goes first, so that nothing the services raise while they end can start a new init run.
    _subscriptions.Clear();
    const std::function<void()> ends[] = {
        [this] { _messages->Dispose(); }, [this] { _notifications->ScheduleNotifications(); },
        [this] { _views->Dispose(); },    [this] { _game->Dispose(); },
        [this] { _init->Dispose(); },     [this] { _nativeButtons->Dispose(); },
        [this] { _links->Dispose(); },    [this] { _teams->Dispose(); },
        [this] { _reviews->Dispose(); },  [this] { _advertising->Dispose(); },
    };
    for (const auto& end : ends) {
        // Each end has its own guard, so one failure does not keep the others from running. The
        // destructor comes through here too, and an exception leaving it would terminate the
        // program.
        try {
            end();
        } catch (...) {
            _log->Error("The shutdown goes on after an error", std::current_exception());
        }
    }
}

} // namespace Game::Client::Engine::App
