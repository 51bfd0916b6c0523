#pragma once

#include "Game/Common/Definitions/Enums/BattlePassRewardType.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "tools/GameService/Players/Player.h"

/// The road of the season, as the service keeps it.
namespace Tools::GameService {

using Game::Common::Definitions::Enums::BattlePassRewardType;
using Game::Common::Definitions::Models::Stuff::RewardList;
using Game::Common::Entities::Profile::UserProfileEntry;

bool HasPassOf(const UserProfileEntry& user, int season);

/// Brings him from the season in which he was to that of today. If the clock was wrong once, he finds there
/// what he had. It changes only when he signs in, for only then he is told; until then everything counts for
/// the old one. Gives its id.
int EnterSeason(Player& player);

/// All that waits in earlier seasons, taken. He has seen the season of today now.
RewardList LeaveOldSeasons(UserProfileEntry& user);

/// Battle points lead to the tiers, and beyond the last one to the final reward, again and again.
void AddBattlePoints(UserProfileEntry& user, int points);

/// Each brings what the tier takes that he is filling, so he keeps what he has won towards the next.
void BuyTiers(UserProfileEntry& user, int count);

/// What waits for the player there, taken; nothing when it isn't his. The final reward is asked for by the id
/// of its season.
RewardList TakeSeasonReward(UserProfileEntry& user, int tierId, BattlePassRewardType type);

} // namespace Tools::GameService
