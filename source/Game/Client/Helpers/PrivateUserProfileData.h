/*
 * Keeps the id and role of an account, and counts as developer whatever role compares greater than
 * User.
 */
#pragma once

#include "Game/Common/Entities/Account/AccountEntry.h"

namespace Game::Client::Helpers {

/// Who has signed in.
struct PrivateUserProfileData {
    int64_t UserId = 0;
    Common::Entities::Account::UserRoleCode UserRole = Common::Entities::Account::UserRoleCode::User;

    bool IsDeveloper() const { return UserRole > Common::Entities::Account::UserRoleCode::User; }
};

} // namespace Game::Client::Helpers
