/*
 * Declares the client's view of the player's accounts: it signs in or links by token, looks up
 * another profile's stats and deletes the account. Calls take an account type and a token and
 * answer through observables, so a caller gets the outcome by subscribing. What is known of the
 * accounts is kept in one map, which UpdateAccounts serves from a server message and
 * GetUserAccountInfo offers to readers. Reset is the shared way out for Dispose and the
 * destructor.
 */
#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Account/IUserAccountContext.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Messaging/IGameServerApi.h"

namespace Game::Client::Account {

class UserAccountContext : public Core::Rx::ReactiveObject, public IUserAccountContext {
    CLASS(UserAccountContext, Core::Rx::ReactiveObject, IUserAccountContext)
    PROPERTY(IsAnonymous, bool) = true;
    PROPERTY(DateFromStart, int) = 0;

public:
    // A virtual call in a destructor stays in this class, so this runs UserAccountContext::Reset
    // even if a derived class overrides it. After a Dispose it is the second Reset, which
    // therefore has to bear being repeated.
    ~UserAccountContext() override { Reset(); }

    void Initialize() override;
    Core::Ref<UserAccountInfo> GetUserAccountInfo(AccountTypeCode accountType) override;

    Core::Rx::Observable<SignInResult> SignInWithToken(AccountTypeCode accountType, const std::string& token,
                                                       const Parameters& parameters) override;
    Core::Rx::Observable<LinkResult> LinkWithToken(AccountTypeCode accountType, const std::string& token,
                                                   const Parameters& parameters) override;
    Core::Rx::Observable<Core::Ref<const UserProfileStatsEntry>>
    GetUserInfoByAccount(AccountTypeCode code, const std::string& token) override;
    Core::Rx::Observable<bool> DeleteAccount() override;

    int DisposeOrder() const override { return 0; }
    void Reset() override;
    void Dispose() override { Reset(); }

private:
    void UpdateAccounts(const Common::Protocol::AccountInfoS2C& message);

    Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    Core::Dep<Analytics::IAnalyticSystem> _analytics = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    // Keyed by account type, so there is at most one entry for each type.
    std::map<AccountTypeCode, Core::Ref<UserAccountInfo>> _accounts;
    Core::Ref<Core::Rx::ISubject<Core::Ref<const UserProfileStatsEntry>>> _userInfos;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Account
