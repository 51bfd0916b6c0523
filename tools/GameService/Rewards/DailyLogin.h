#pragma once

#include "tools/GameService/Rewards/Gifts.h"

/// What the player gets for coming every day.
namespace Tools::GameService {

class Service;

/// Each new day that he comes. A gap begins the chain anew. False when today is counted already.
bool CountLogin(Game::Common::Entities::Profile::UserProfileEntry& user);

/// All days that wait, of the calendar and of the chain.
RewardList TakeLoginRewards(Player& player);

/// For a video: the last day of the calendar that he has taken, once more.
RewardList RepeatLoginReward(Player& player);

void AddDailyLoginAnswers(Service& service);

} // namespace Tools::GameService
