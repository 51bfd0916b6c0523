#pragma once

#include "Game/Common/Entities/Profile/UserProfileEntry.h"

/// What a new day brings back.
namespace Tools::GameService {

using Game::Common::Entities::DailyReward::DailyRewardEntry;
using Game::Common::Entities::Profile::UserProfileEntry;

/// Each new day that he comes. A gap begins the chain anew. False when he has been there today.
bool CountLogin(UserProfileEntry& user);
Core::DateTime NextMidnight();

/// A gift of the shop, taken or not. False while it isn't time.
bool RenewGift(DailyRewardEntry& gift);

} // namespace Tools::GameService
