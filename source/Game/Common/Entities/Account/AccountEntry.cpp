/*
 * Registers the fields of the account, user, login and registration records, and turns a stored
 * account into the form that the player may see. That form takes over the account type and the
 * user's id at the service, but not Token.
 */
#include "Game/Common/Entities/Account/AccountEntry.h"

namespace Game::Common::Entities::Account {

FIELDS(AccountInfoEntry, AccountType, UserId, Properties);
FIELDS(AccountEntry, AccountType, Token, ProfileData, DateAdd);
FIELDS(UserEntry, Id, SessionId, Role, DateRegistration, Accounts);
FIELDS(LoginResultEntry, UserData, ResultCode, AccessFlags, BanMessage, BanDate);
FIELDS(RegisterResultEntry, UserData, ResultCode);

AccountInfoEntry AccountEntry::ToInfo() const {
    const auto key = [&]() -> std::string_view {
        switch (AccountType) {
        // Each service keeps the user's id under its own key; when ProfileData lacks the key,
        // UserId stays empty.
        case AccountTypeCode::Unknown:
        case AccountTypeCode::SocialApple: return "sub";
        case AccountTypeCode::SocialGoogle: return "provider_account_id";
        default: return "";
        }
    }();
    const auto found = ProfileData.find(key);
    const bool isKnown = !key.empty() && found != ProfileData.end();
    return {.AccountType = AccountType, .UserId = isKnown ? found->second : Core::Text("")};
}

} // namespace Game::Common::Entities::Account
