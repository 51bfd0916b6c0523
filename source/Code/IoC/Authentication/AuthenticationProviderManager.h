#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Io/ProtectedStore.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/Auth/IAuthenticationProviderManager.h"

namespace Code::IoC::Authentication {

using Game::Client::Auth::AuthenticateProviderType;
using Game::Client::Auth::IAuthenticateProvider;

/// Players sign in with the device, under a token that it makes up and keeps once the server has accepted it.
class AuthenticationProviderManager : public Game::Client::Auth::IAuthenticationProviderManager {
public:
    Core::Ref<IAuthenticateProvider> Create(AuthenticateProviderType type) const override;
    AuthenticateProviderType LastGoodAuthType() const override;
    const std::vector<AuthenticateProviderType>& AuthenticateOrder() const override;

private:
    Core::Dep<Game::Client::App::ClientIdentity> _clientIdentity = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _localPrefs = Core::Service;
    Core::Dep<Core::ProtectedStore> _store = Core::Service;
};

} // namespace Code::IoC::Authentication
