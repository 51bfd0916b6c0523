#pragma once

#include "Core/Extensions/IService.h"
#include "Core/Rx/Observable.h"
#include "Core/Rx/ReactiveObject.h"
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
class IUserAccountContext : public Core::IService {
public:
    using Parameters = Core::Map<Core::Text, Core::Text>;

    virtual bool IsAnonymous() const = 0;  // no account but that of the device
    virtual int DateFromStart() const = 0; // days since the player's first

    /// Before the first account list can arrive.
    virtual void Initialize() = 0;
    virtual Core::Ref<UserAccountInfo> GetUserAccountInfo(AccountTypeCode accountType) = 0;

    virtual Core::Rx::Observable<SignInResult>
    SignInWithToken(AccountTypeCode accountType, const std::string& token, const Parameters& parameters) = 0;
    virtual Core::Rx::Observable<LinkResult>
    LinkWithToken(AccountTypeCode accountType, const std::string& token, const Parameters& parameters) = 0;
    /// The game profile that belongs to an account; empty when there is none, or after an error. All callers
    /// share one stream.
    virtual Core::Rx::Observable<Core::Ref<const UserProfileStatsEntry>>
    GetUserInfoByAccount(AccountTypeCode code, const std::string& token) = 0;
    virtual Core::Rx::Observable<bool> DeleteAccount() = 0;
};

} // namespace Game::Client::Account
