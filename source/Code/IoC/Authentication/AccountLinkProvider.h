/*
 * Declares the linking of a game account to a social sign-in, with Pending as the observable sign
 * that a link is under way. Link is the way in; the private steps call one another as answers
 * arrive and take no flow argument, because they read the shared _flow. They may therefore run
 * only while it is set, which the wrapping by Guard ensures for callbacks.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Auth/IAccountLinkProvider.h"
#include "Game/Client/Auth/IAuthenticationProviderManager.h"
#include "Game/Client/Auth/Social/ISocialProviderManager.h"
#include "Game/Client/GameStates/IGameStateMachine.h"

namespace Code::IoC::Authentication {

class AccountLinkProvider : public Core::Rx::ReactiveObject, public Game::Client::Auth::IAccountLinkProvider {
    CLASS(AccountLinkProvider, Core::Rx::ReactiveObject, Game::Client::Auth::IAccountLinkProvider)
    PROPERTY(Pending, bool) = false;

public:
    void Link(Game::Client::Account::SocialProviderType providerType, FnChangeUser fnChangeUser) override;

    int DisposeOrder() const override { return 0; }
    // Reset and Dispose drop a running link without a message to the player; answers still to come
    // find no flow.
    void Reset() override { Finish(); }
    void Dispose() override { Finish(); }

private:
    // Declaring it is enough here, since a shared_ptr can hold an incomplete type.
    struct Flow;
    /// The steps of a link; each begins the next one, or ends it.
    void OnSignedIn();
    void RequestLink();
    void AskForOtherUser();
    void AskPlayer(const Core::Ref<const Game::Common::Protocol::UserProfileStatsEntry>& other);
    void ChangeUser();
    void OnUserChanged(const Game::Client::Account::SignInResult& result);
    void TellThatNobodyChanged() const;

    void Finish();
    /// What comes back after the link has ended, or another one has begun, is dropped.
    template <class F> auto Guard(F call) const;
    // Both templates are defined in the .cpp, so only code there can use them. Guard's deduced
    // return type also requires its definition to come before its uses.
    template <class T, class OnValue>
    void Await(const Core::Rx::Observable<T>& answer, OnValue onValue,
               std::function<void(std::exception_ptr)> onError);

    Core::Dep<Game::Client::Auth::Social::ISocialProviderManager> _socialProviders = Core::Service;
    Core::Dep<Game::Client::GameStates::IGameStateMachine> _stateMachine = Core::Service;
    Core::Dep<Game::Client::Account::IUserAccountContext> _accounts = Core::Service;
    Core::Dep<Game::Client::Auth::IAuthenticationProviderManager> _authenticationProviders = Core::Service;
    Core::Maybe<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    std::shared_ptr<Flow> _flow; // the link under way
};

} // namespace Code::IoC::Authentication
