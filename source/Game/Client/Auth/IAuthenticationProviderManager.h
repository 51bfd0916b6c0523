#pragma once

#include "Core/Base/Reference.h"
#include "Game/Common/Protocol/AccountMessages.h"

#include <functional>

namespace Game::Client::Auth {

ENUM(AuthenticateProviderType, int, Unknown, Device, ServerToken, PlayGame, GameCenter, Facebook,
     FirebaseAnonymously, Firebase = 10);

/// One way to sign in to the meta server: the kind of account and its token.
class IAuthenticateProvider {
public:
    virtual ~IAuthenticateProvider() = default;

    virtual AuthenticateProviderType ProviderType() const = 0;
    virtual Common::Protocol::AccountTypeCode AccountType() const = 0;
    /// Whether the server has accepted its token before.
    virtual bool IsCached() const = 0;
    virtual const std::string& Token() const = 0;
    /// Once the server has accepted it.
    virtual void SaveToCache(std::string token) = 0;
    /// Afterwards there is a token to send.
    virtual void Login(std::function<void()> onLogin, std::function<void()> onFail) = 0;
};

class IAuthenticationProviderManager {
public:
    virtual ~IAuthenticationProviderManager() = default;

    /// A new one with what is stored now; empty for a type that has none.
    virtual Core::Ref<IAuthenticateProvider> Create(AuthenticateProviderType type) const = 0;
    virtual AuthenticateProviderType LastGoodAuthType() const = 0;
    virtual const std::vector<AuthenticateProviderType>& AuthenticateOrder() const = 0;
};

} // namespace Game::Client::Auth
