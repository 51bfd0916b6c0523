#pragma once

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Game/Client/Messaging/GameServerApi.h"
#include "Game/Common/Protocol/AccountMessages.h"

namespace Game::Client::Account {

using Common::Protocol::AccountOperationResultCode;
using Common::Protocol::AccountTypeCode;
using Common::Protocol::UserProfileStatsEntry;

ENUM(SocialProviderType, int, Unknown, PlayGamesPlatform = 100, GameCenter, Facebook);

/// Each provider has the number of its kind of account.
constexpr AccountTypeCode ToAccount(SocialProviderType provider) {
    return static_cast<AccountTypeCode>(provider);
}

/// One kind of account by which the player may be known.
class UserAccountInfo : public Core::Rx::ReactiveObject {
    CLASS(UserAccountInfo, Core::Rx::ReactiveObject)
    PROPERTY(UserId, std::string); // at the provider
    PROPERTY(IsConnected, bool) = false;

public:
    explicit UserAccountInfo(AccountTypeCode accountType) : AccountType(accountType) {}

    const AccountTypeCode AccountType;
};

struct SignInResult {
    AccountTypeCode AccountType;
    AccountOperationResultCode Status;
    std::string Token; // of the game server
};

struct LinkResult {
    AccountOperationResultCode Status;
    /// The one that the account has already, if any.
    Core::Ref<const UserProfileStatsEntry> Profile;
};

/// The accounts to which the player's game is linked, and what can be done with them. Each operation gives a
/// stream with one result or an error.
class UserAccountContext : public Core::Rx::ReactiveObject, public Core::IService {
    CLASS(UserAccountContext, Core::Rx::ReactiveObject)
    PROPERTY(IsAnonymous, bool) = true; // no account but that of the device
    PROPERTY(DateFromStart, int) = 0;   // days since the player's first
public:
    using Parameters = Core::Map<Core::Text, Core::Text>;

    UserAccountContext(Core::Dep<Messaging::GameServerApi> gameServerApi,
                       Core::Dep<Analytics::IAnalyticSystem> analytics, Core::Dep<Core::ILogger> log);
    ~UserAccountContext() override { Reset(); }

    /// Before the first account list can arrive.
    void Initialize();
    Core::Ref<UserAccountInfo> GetUserAccountInfo(AccountTypeCode accountType);

    Core::Rx::Observable<SignInResult> SignInWithToken(AccountTypeCode accountType, const std::string& token,
                                                       const Parameters& parameters);
    Core::Rx::Observable<LinkResult> LinkWithToken(AccountTypeCode accountType, const std::string& token,
                                                   const Parameters& parameters);
    /// The game profile that belongs to an account; empty when there is none, or after an error. All callers
    /// share one stream.
    Core::Rx::Observable<Core::Ref<const UserProfileStatsEntry>>
    GetUserInfoByAccount(AccountTypeCode code, const std::string& token);
    Core::Rx::Observable<bool> DeleteAccount();

    int DisposeOrder() const override { return 0; }
    void Reset() override;
    void Dispose() override { Reset(); }

private:
    void UpdateAccounts(const Common::Protocol::AccountInfoS2C& message);
    template <class TRequest, class F> auto Ask(TRequest request, bool isBlocking, F toResult);

    Core::Dep<Messaging::GameServerApi> _gameServerApi;
    Core::Dep<Analytics::IAnalyticSystem> _analytics;
    Core::Dep<Core::ILogger> _log;
    std::map<AccountTypeCode, Core::Ref<UserAccountInfo>> _accounts;
    Core::Ref<Core::Rx::ISubject<Core::Ref<const UserProfileStatsEntry>>> _userInfos;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Account
