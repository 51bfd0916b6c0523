#pragma once

#include "Game/Common/Entities/Profile/UserProfileEntry.h"

/// The signs beside a name: of what somebody has won, and of the pass that he has.
namespace Tools::GameService {

using Game::Common::Entities::Badges::UserBadgesEntry;
using Game::Common::Entities::Profile::UserProfileEntry;

/// Takes up what the profile tells by itself: the licence, which ends, and the seasons. All else is counted
/// where it is won. True when he wears others now.
bool RenewBadges(UserProfileEntry& user);

void CountVipMonths(UserProfileEntry& user, int licenceId);

/// Of somebody made up: always the same for an id.
UserBadgesEntry BadgesOf(int64_t id);
/// The lowest league, from 0 on, in which such badges are met: who has won a high one stays high.
int LeastLeagueWith(const UserBadgesEntry& badges);

} // namespace Tools::GameService
