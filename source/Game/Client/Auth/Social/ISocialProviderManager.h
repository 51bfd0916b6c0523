#pragma once

#include "Game/Client/Account/IUserAccountContext.h"

namespace Game::Client::Auth::Social {

using Account::SocialProviderType;

/// A platform on which the player has an account.
class ISocialProviderContext {
public:
    virtual ~ISocialProviderContext() = default;

    virtual SocialProviderType Type() const = 0;
    virtual bool IsAuthenticated() const = 0;
    /// With which the meta server makes sure of the player; empty while nobody is signed in.
    virtual const std::string& Token() const = 0;
    virtual std::string UserId() const = 0;

    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    virtual void Authenticate(std::function<void()> onLogin, std::function<void()> onFail) = 0;
    virtual void GetAnotherServerAuthCode(std::function<void(const std::string& code)> callback) = 0;
};

class ISocialProviderManager {
public:
    virtual ~ISocialProviderManager() = default;

    /// One that is there already stays. A platform that can't be signed in to is an error.
    virtual void AddContext(SocialProviderType type) = 0;
    /// Empty when it wasn't added.
    virtual Core::Ref<ISocialProviderContext> GetContext(SocialProviderType type) const = 0;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
};

} // namespace Game::Client::Auth::Social
