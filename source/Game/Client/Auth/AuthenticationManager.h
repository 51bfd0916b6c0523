#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Auth/IAuthenticationProviderManager.h"
#include "Game/Client/Auth/Social/ISocialProviderManager.h"
#include "Game/Client/Helpers/PrivateUserProfileData.h"
#include "Game/Client/Messaging/IGameServerApi.h"

#include <deque>

namespace Game::Client::Auth {

using Common::Protocol::LoginResultTypeCode;

/// Signs the player in: with the token of the last time, then in each way that is left, until the server
/// accepts one.
class AuthenticationManager {
public:
    /// Success, or `Self` when there is no way left.
    using Callback = std::function<void(LoginResultTypeCode)>;

    ~AuthenticationManager() { _request.Clear(); }

    /// Ends the one that is under way.
    void StartAuthenticate(Callback callback);

private:
    void NextAuthenticate();
    void SendAuthenticate();
    void HandleAuthResponse(const Common::Protocol::AuthS2C& response);

    Core::Dep<Helpers::PrivateUserProfileData> _user = Core::Service;
    Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    Core::Dep<IAuthenticationProviderManager> _providers = Core::Service;
    Core::Dep<Social::ISocialProviderManager> _socialProviders = Core::Service;
    Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;

    Callback _callback;
    std::deque<AuthenticateProviderType> _authQueue; // still to be tried
    Core::Ref<IAuthenticateProvider> _currentProvider;
    Core::Rx::CompositeDisposable _request;
};

} // namespace Game::Client::Auth
