/*
 * Holds a player's progress through the ad rewards: how often each reward point was used, and how
 * far the TV shop's slots have been gone through.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/AdRewardPointCode.h"

namespace Game::Common::Entities::Ads {

using Definitions::Enums::AdRewardPointCode;

struct AdRewardPointEntry {
    RECORD(AdRewardPointEntry);

    int UsedCount = 0;
};

struct AdRewardsEntry {
    RECORD(AdRewardsEntry);

    // Each point has its own counter, so using one leaves the others as they are.
    Core::SortedMap<AdRewardPointCode, Core::Box<AdRewardPointEntry>> Points = Core::New;
    Core::DateTime UpdateTime;
    int CurrentTvShopSlot = 0;
    int MaxTvShopSlot = 0;
    Core::List<int> TvShopSlots = Core::New; // which of the rewards of each slot was chosen
    int FreeNameChangesCount = 0;
};

} // namespace Game::Common::Entities::Ads
