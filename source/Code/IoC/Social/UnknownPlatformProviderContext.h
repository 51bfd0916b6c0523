/*
 * Declares a provider context whose token is generated here instead of being issued by a service.
 * The sign-in state and the user id still come from the platform's service, independently of that
 * token.
 */
#pragma once

#include "Code/IoC/Social/SocialProviderManager.h"

namespace Code::IoC::Social {

/// For devices whose maker has no sign-in: the player is known by a token that was made up here.
class UnknownPlatformProviderContext : public ISocialProviderContext {
public:
    UnknownPlatformProviderContext(Core::Ref<Kit::PlatformSignIn> platform,
                                   Core::Ref<Core::ProtectedStore> store, Core::Ref<Core::ILogger> log)
        : _platform(std::move(platform))
        , _store(std::move(store))
        , _log(std::move(log)) {}

    SocialProviderType Type() const override { return SocialProviderType::Unknown; }
    bool IsAuthenticated() const override { return _platform->IsSignedIn(); }
    const std::string& Token() const override { return _token; }
    std::string UserId() const override { return _platform->UserId(); }

    void Activate() override { _log->Info("DEBUG Auth: Activate"); }
    void Deactivate() override;
    // Calls onLogin before it returns, so the caller has to be ready for it by then.
    void Authenticate(std::function<void()> onLogin, std::function<void()> onFail) override;
    // Hands back the present token within the call and renews nothing. Before Authenticate() and
    // after Deactivate() it is empty.
    void GetAnotherServerAuthCode(std::function<void(const std::string& code)> callback) override {
        callback(_token);
    }

private:
    Core::Ref<Kit::PlatformSignIn> _platform;
    Core::Ref<Core::ProtectedStore> _store;
    Core::Ref<Core::ILogger> _log;
    std::string _token;
};

} // namespace Code::IoC::Social
