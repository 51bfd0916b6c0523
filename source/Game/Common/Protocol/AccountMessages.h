/*
 * Declares the messages for signing in, linking and deleting accounts, and for looking up
 * profiles, the privacy policy and bonus codes. Each request names its reply type as the template
 * argument of its base, which ties the two together. AccountInfoS2C stands apart: it is a plain
 * message that answers no request here. Results come as status codes, whose starting values differ
 * from reply to reply.
 */
#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Account/AccountEntry.h"
#include "Game/Common/Entities/Profile/UserProfileStatsEntry.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol {

using Definitions::Models::Stuff::RewardList;
using Entities::Account::AccountInfoEntry;
using Entities::Account::AccountTypeCode;
using Entities::Account::LoginResultTypeCode;
using Entities::Account::UserRoleCode;
using Entities::Profile::UserProfileStatsEntry;

// Zero means success here, unlike in ActivateBonusCodeStatus, where it is UnknownError and Success
// comes second. The two can't be tested alike as numbers.
ENUM(AccountOperationResultCode, int, NoError, ErrorAccountLinked, ErrorAccountTypeExists, ErrorAccountSame,
     InvalidTokenOrAccountType, UserNotExists, ErrorSign, FatalError = 666);
ENUM(ActivateBonusCodeStatus, int, UnknownError, Success, NotExists, NotYetActive, Expired, AlreadyActivated,
     CountExceeded, FeatureUnavailable);

// The word struct in the template argument declares the reply type on the spot, since its
// definition only follows below. The other requests do the same.
struct AuthC2S : RpcRequestPlayerMessage<struct AuthS2C> {
    VARIANT(AuthC2S, RpcPlayerMessage, Type::AuthC2S);
    // Set on every message here that has a Token, among them one reply, AccountSignInS2C. A new
    // message with a token needs it as well.
    static constexpr bool HoldsSecrets = true;

    AccountTypeCode AuthType = AccountTypeCode::Unknown;
    Core::Text Token;
};

struct AuthS2C : RpcPlayerMessage {
    VARIANT(AuthS2C, RpcPlayerMessage, Type::AuthS2C);

    // Starts as Error while Status starts as Success, so Status alone doesn't tell that a reply
    // was filled in.
    StatusCode Code = StatusCode::Error;
    LoginResultTypeCode Status = LoginResultTypeCode::Success;
    int64_t UserId = 0;
    int SessionId = 0;
    UserRoleCode UserRole = UserRoleCode::User;
};

/// Asks whose profile belongs to an account.
struct UserInfoC2S : RpcRequestPlayerMessage<struct UserInfoS2C> {
    VARIANT(UserInfoC2S, RpcPlayerMessage, Type::UserInfoC2S);
    static constexpr bool HoldsSecrets = true;

    AccountTypeCode AccountType = AccountTypeCode::Unknown;
    Core::Text Token;
};

struct UserInfoS2C : RpcPlayerMessage {
    VARIANT(UserInfoS2C, RpcPlayerMessage, Type::UserInfoS2C);

    Core::Box<UserProfileStatsEntry> Profile;
};

// Derives from PlayerMessage directly, so it isn't the reply to a request.
struct AccountInfoS2C : PlayerMessage {
    VARIANT(AccountInfoS2C, PlayerMessage, Type::AccountInfoS2C);

    Core::List<Core::Box<AccountInfoEntry>> Accounts;
    int DateFromStart = 0; // days
};

struct AccountSignInC2S : RpcRequestPlayerMessage<struct AccountSignInS2C> {
    VARIANT(AccountSignInC2S, RpcPlayerMessage, Type::AccountSignInC2S);
    static constexpr bool HoldsSecrets = true;

    AccountTypeCode AccountType = AccountTypeCode::Unknown;
    Core::Text Token;
    Core::Map<Core::Text, Core::Text> Parameters;
};

struct AccountSignInS2C : RpcPlayerMessage {
    VARIANT(AccountSignInS2C, RpcPlayerMessage, Type::AccountSignInS2C);
    static constexpr bool HoldsSecrets = true;

    // Starts as NoError, so whoever builds the reply has to set it on each failure.
    AccountOperationResultCode Status = AccountOperationResultCode::NoError;
    AccountTypeCode AccountType = AccountTypeCode::Unknown;
    Core::Text Token; // with which this device signs in from now on
};

struct AccountLinkC2S : RpcRequestPlayerMessage<struct AccountLinkS2C> {
    VARIANT(AccountLinkC2S, RpcPlayerMessage, Type::AccountLinkC2S);
    static constexpr bool HoldsSecrets = true;

    AccountTypeCode AccountType = AccountTypeCode::Unknown;
    Core::Text Token;
    Core::Map<Core::Text, Core::Text> Parameters;
};

struct AccountLinkS2C : RpcPlayerMessage {
    VARIANT(AccountLinkS2C, RpcPlayerMessage, Type::AccountLinkS2C);

    AccountOperationResultCode Status = AccountOperationResultCode::NoError;
    // Goes with a link that fails because the account has a profile already; it is a summary of
    // type UserProfileStatsEntry, not the whole profile.
    Core::Box<UserProfileStatsEntry> LinkedProfile; // to which the account belongs already
};

// Names no account: the message itself doesn't say which one is to go.
struct AccountDeleteC2S : RpcRequestPlayerMessage<struct AccountDeleteS2C> {
    VARIANT(AccountDeleteC2S, RpcPlayerMessage, Type::AccountDeleteC2S);
};

struct AccountDeleteS2C : RpcPlayerMessage {
    VARIANT(AccountDeleteS2C, RpcPlayerMessage, Type::AccountDeleteS2C);

    AccountOperationResultCode Status = AccountOperationResultCode::NoError;
};

struct AcceptPrivacyPolicyC2S : RpcRequestPlayerMessage<struct AcceptPrivacyPolicyS2C> {
    VARIANT(AcceptPrivacyPolicyC2S, RpcPlayerMessage, Type::AcceptPrivacyPolicyC2S);

    int PolicyVersion = 0;
};

// Has no status, so its arrival is all the answer there is.
struct AcceptPrivacyPolicyS2C : RpcPlayerMessage {
    VARIANT(AcceptPrivacyPolicyS2C, RpcPlayerMessage, Type::AcceptPrivacyPolicyS2C);
};

struct ActivateBonusCodeC2S : RpcRequestPlayerMessage<struct ActivateBonusCodeS2C> {
    VARIANT(ActivateBonusCodeC2S, RpcPlayerMessage, Type::ActivateBonusCodeC2S);

    Core::Text Code;
};

struct ActivateBonusCodeS2C : RpcPlayerMessage {
    VARIANT(ActivateBonusCodeS2C, RpcPlayerMessage, Type::ActivateBonusCodeS2C);

    // Starts as a failure, so a reply that nobody filled in doesn't pass for a success.
    ActivateBonusCodeStatus Status = ActivateBonusCodeStatus::UnknownError;
    RewardList Rewards;
};

} // namespace Game::Common::Protocol
