#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"

namespace Game::Common::Entities::Account {

ENUM(AccountTypeCode, int, Unknown, Device, Mob = 9, ServerToken, SocialGoogle = 100, SocialApple, Facebook);
ENUM(UserRoleCode, int, User, Moderator, Bot = 5, Admin = 9);
ENUM(LoginResultTypeCode, uint8_t, Success, Incorrect, Ban, NoService, NoUserEntry, ErrorData = 10,
     ServerCountAccess = 100, Self = 200, DropServer = 250, VersionClient);

/// One kind of account by which the player is known, as the player may see it.
struct AccountInfoEntry {
    RECORD(AccountInfoEntry);

    AccountTypeCode AccountType = AccountTypeCode::Unknown;
    Core::Text UserId; // at the account's own service; empty when none is connected
    Core::Map<Core::Text, Core::Text> Properties;
};

/// An account as the server keeps it.
struct AccountEntry {
    RECORD(AccountEntry);
    static constexpr bool HoldsSecrets = true;

    AccountTypeCode AccountType = AccountTypeCode::Unknown;
    Core::Text Token;
    Core::Map<Core::Text, Core::Text> ProfileData;
    Core::DateTime DateAdd;

    AccountInfoEntry ToInfo() const;
};

struct UserEntry {
    RECORD(UserEntry);

    int64_t Id = 0;
    int SessionId = 0;
    UserRoleCode Role = UserRoleCode::User;
    Core::DateTime DateRegistration;
    Core::List<Core::Box<AccountEntry>> Accounts;
};

struct LoginResultEntry {
    RECORD(LoginResultEntry);

    Core::Box<UserEntry> UserData;
    LoginResultTypeCode ResultCode = LoginResultTypeCode::Success;
    uint8_t AccessFlags = 0;
    Core::Text BanMessage;
    Core::DateTime BanDate;
};

ENUM(RegistrationTypeCode, int, Success, Exists, InvalidAccountType, Error);

struct RegisterResultEntry {
    RECORD(RegisterResultEntry);

    Core::Box<UserEntry> UserData;
    RegistrationTypeCode ResultCode = RegistrationTypeCode::Success;
};

} // namespace Game::Common::Entities::Account
