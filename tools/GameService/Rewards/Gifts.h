#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "tools/GameService/Players/Player.h"

namespace Tools::GameService {

using Game::Common::Definitions::Models::Stuff::RewardList;

/// From now on chests hold the same in each run.
void SeedChests(int64_t seed);

/// Gives it to the player, and tells what there is to show: of a set its things, of each chest the chest and
/// what was in it.
RewardList Give(Player& player, int stuffId, int amount = 1);
RewardList Give(Player& player, const RewardList& rewards);

/// Nothing when he can't pay for it, or has it already.
std::optional<RewardList> Sell(Player& player, int goodId);

} // namespace Tools::GameService
