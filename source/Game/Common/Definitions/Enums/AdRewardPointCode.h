#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// The places where a watched video pays.
ENUM(AdRewardPointCode, int, Unknown, TreasuryRefill, TvShop, ExtraDailyQuest, BattleBonus, ChampBooster,
     BattlePass, DailyLoginReward, ChangeName, AdBreak, AdQuest);

} // namespace Game::Common::Definitions::Enums
