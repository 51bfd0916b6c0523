/*
 * Offers the platform's sign-in as a social provider context. The sign-in state and the user id
 * are asked of the service at each call; only the token is kept here.
 */
#pragma once

#include "Code/IoC/Social/SocialProviderManager.h"

namespace Code::IoC::Social {

/// The account that the player has with the device's maker.
class PlayGamesPlatformProviderContext
    : public ISocialProviderContext,
      public std::enable_shared_from_this<PlayGamesPlatformProviderContext> {
public:
    PlayGamesPlatformProviderContext(Core::Ref<Kit::PlatformSignIn> signIn,
                                     Core::Ref<Game::Client::Analytics::IAnalyticSystem> analytics,
                                     Core::Ref<Core::ILogger> log)
        : _signIn(std::move(signIn))
        , _analytics(std::move(analytics))
        , _log(std::move(log)) {}

    SocialProviderType Type() const override { return SocialProviderType::PlayGamesPlatform; }
    // Doesn't look at _token, so the two can differ, for example in a new context whose service is
    // already signed in.
    bool IsAuthenticated() const override { return _signIn->IsSignedIn(); }
    // Refers to the member itself: a login, a renewal or Deactivate() changes what the caller
    // sees, so copy it to keep it.
    const std::string& Token() const override { return _token; }
    std::string UserId() const override { return _signIn->UserId(); }

    void Activate() override;
    void Deactivate() override;
    void Authenticate(std::function<void()> onLogin, std::function<void()> onFail) override;
    void GetAnotherServerAuthCode(std::function<void(const std::string& code)> callback) override;

private:
    // This and TakeFailure() run inside the sign-in callback, after _token is set.
    void TakeLogin();
    void TakeFailure(const std::string& message);

    Core::Ref<Kit::PlatformSignIn> _signIn;
    Core::Ref<Game::Client::Analytics::IAnalyticSystem> _analytics;
    Core::Ref<Core::ILogger> _log;
    std::string _token;
};

} // namespace Code::IoC::Social
