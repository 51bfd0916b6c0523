/*
 * Lists the fields of the account messages for FIELDS, in the order in which the header declares
 * them. A message without fields has its line too, and a field added to a struct must be named
 * here for FIELDS to know it.
 */
#include "Game/Common/Protocol/AccountMessages.h"

namespace Game::Common::Protocol {

FIELDS(AuthC2S, AuthType, Token);
FIELDS(AuthS2C, Code, Status, UserId, SessionId, UserRole);
FIELDS(UserInfoC2S, AccountType, Token);
FIELDS(UserInfoS2C, Profile);
FIELDS(AccountInfoS2C, Accounts, DateFromStart);
FIELDS(AccountSignInC2S, AccountType, Token, Parameters);
FIELDS(AccountSignInS2C, Status, AccountType, Token);
FIELDS(AccountLinkC2S, AccountType, Token, Parameters);
FIELDS(AccountLinkS2C, Status, LinkedProfile);
FIELDS(AccountDeleteC2S);
FIELDS(AccountDeleteS2C, Status);
FIELDS(AcceptPrivacyPolicyC2S, PolicyVersion);
FIELDS(AcceptPrivacyPolicyS2C);
FIELDS(ActivateBonusCodeC2S, Code);
FIELDS(ActivateBonusCodeS2C, Status, Rewards);

} // namespace Game::Common::Protocol
