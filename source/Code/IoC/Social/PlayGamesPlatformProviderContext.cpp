/*
 * Signs the player in through Kit::PlatformSignIn and keeps the server auth code as the token. A
 * login puts the player's id and name into the analytics properties, and a failure publishes an
 * error event. Both happen before the caller's callback runs, so it finds everything up to date.
 */
#include "Code/IoC/Social/PlayGamesPlatformProviderContext.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/App/AppException.h"

namespace Code::IoC::Social {

using Game::Client::Analytics::SharedProperty;

void PlayGamesPlatformProviderContext::Activate() {
    _log->Info("PGP => Activate");
    _signIn->Activate();
}

void PlayGamesPlatformProviderContext::Deactivate() {
    _log->Info("PGP => Deactivate");
    _token.clear();
    _signIn->SignOut();
}

void PlayGamesPlatformProviderContext::Authenticate(std::function<void()> onLogin,
                                                    std::function<void()> onFail) {
    _log->Info("PGP => Authenticate ...");
    // The callback holds a reference to the context, which keeps it alive until the answer comes.
    // shared_from_this() needs a context that a shared pointer already owns.
    _signIn->SignIn([self = shared_from_this(), onLogin = std::move(onLogin),
                     onFail = std::move(onFail)](const std::string& code, const std::string& error) {
        // An error outweighs a code: if both come, the token is emptied and the login fails. An
        // empty code without an error fails as well, so onLogin() runs only with a token in place.
        self->_token = error.empty() ? code : "";
        if (!self->_token.empty()) {
            self->TakeLogin();
            onLogin();
        } else {
            self->TakeFailure(error.empty() ? "server auth code is null" : error);
            onFail();
        }
    });
}

void PlayGamesPlatformProviderContext::TakeLogin() {
    const auto id = _signIn->UserId(), name = _signIn->UserName();
    _analytics->Properties().Set(SharedProperty::GooglePlayId, id);
    _analytics->Properties().Set(SharedProperty::GooglePlayName, name);
    _log->Info("PGP => success: [name: {0} ID: {1}]", name, id);
}

void PlayGamesPlatformProviderContext::TakeFailure(const std::string& message) {
    _log->Error("PGP => authentication error: " + message);
    Game::Client::Publish(Game::Client::Analytics::ErrorOf(
        Game::Client::App::AppExceptionCode::Auth_AccountLink_AuthFailedPlayGames));
}

void PlayGamesPlatformProviderContext::GetAnotherServerAuthCode(
    std::function<void(const std::string&)> callback) {
    _signIn->RenewCode([self = shared_from_this(), callback = std::move(callback)](const std::string& code) {
        // Stored before the callback runs, so Token() already agrees with the code that is passed
        // on.
        self->_token = code;
        callback(code);
    });
}

} // namespace Code::IoC::Social
