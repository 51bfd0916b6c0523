/*
 * Signs in by trying one provider after another until the server accepts a token.
 * StartAuthenticate fills the queue and may first send a cached device token. NextAuthenticate
 * takes the next type and lets its provider log in, SendAuthenticate sends the token that this
 * gave, and HandleAuthResponse either finishes or goes back to NextAuthenticate. The steps share
 * _currentProvider, which has to be set before SendAuthenticate runs.
 */
#include "Game/Client/Auth/AuthenticationManager.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Auth {

using Analytics::SharedProperty;
using Common::Protocol::AuthC2S;

void AuthenticationManager::StartAuthenticate(Callback callback) {
    _log->Info("StartAuthenticate");
    _request.Clear();
    _callback = std::move(callback);
    _socialProviders->Activate();
    const auto& order = _providers->AuthenticateOrder();
    _authQueue.assign(order.begin(), order.end());
    _currentProvider = nullptr;

    // Only Device can skip Login here. The queue stays whole, so when the cached token is refused,
    // NextAuthenticate begins with the first entry, which may be Device again.
    const auto last = _providers->LastGoodAuthType();
    if (last == AuthenticateProviderType::Device) _currentProvider = _providers->Create(last);
    if (!_currentProvider || !_currentProvider->IsCached()) return NextAuthenticate();
    _log->Info("[{0}] => auth with cached token", last);
    SendAuthenticate();
}

void AuthenticationManager::NextAuthenticate() {
    if (_authQueue.empty()) {
        _log->Error("Not found available authenticate method.");
        return _callback(LoginResultTypeCode::Self);
    }
    const auto type = _authQueue.front();
    // The type leaves the queue before it is tried, so the recursion for types without a provider
    // ends at the latest when the queue is empty.
    _authQueue.pop_front();
    _log->Info("[{0}] NextAuthenticate", type);
    _currentProvider = _providers->Create(type);
    if (!_currentProvider) return NextAuthenticate();
    _log->Info("[{0}] Login", type);
    _currentProvider->Login([this] { SendAuthenticate(); }, [this] { NextAuthenticate(); });
}

void AuthenticationManager::SendAuthenticate() {
    _log->Info("[{0}] sends its token", _currentProvider->ProviderType());
    AuthC2S request;
    request.AuthType = _currentProvider->AccountType();
    request.Token = _currentProvider->Token();
    // A request that fails ends the sign-in with Self, whatever is left in the queue. Only an
    // answer other than Success moves on to the next type.
    _request.Add(_gameServerApi->Request(std::move(request))
                     .Send([this](const auto& response) { HandleAuthResponse(*response); },
                           [this](const std::exception_ptr& error) {
                               _log->Error("Authenticate: " + Core::Describe(error));
                               _callback(LoginResultTypeCode::Self);
                           }));
}

void AuthenticationManager::HandleAuthResponse(const Common::Protocol::AuthS2C& response) {
    _log->Info("Authenticate {0} UserId: {1}", response.Status, response.UserId);
    if (response.Status != LoginResultTypeCode::Success) return NextAuthenticate();

    *_user = {.UserId = response.UserId, .UserRole = response.UserRole};
    Publish(Analytics::GameEventAuthLoginSuccessful{
        .AuthPlatform = Core::ToLower(Core::Format("{0}", _currentProvider->AccountType()))});
    _analytics->SetUserId(response.UserId);
    _analytics->Properties().Set(SharedProperty::CustomSessionId, response.SessionId);
    // Saved only after the server has accepted it, because a cached token may be sent next time
    // without a Login.
    _currentProvider->SaveToCache(_currentProvider->Token());
    _callback(LoginResultTypeCode::Success);
}

} // namespace Game::Client::Auth
