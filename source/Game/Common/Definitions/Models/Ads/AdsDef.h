#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/AdRewardPointCode.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Common::Definitions::Models::Ads {

struct AdPointConfig {
    RECORD(AdPointConfig);
    int CountPerDay = 0;
};

/// For a video after a match.
struct AdBattleRewardConfig {
    RECORD(AdBattleRewardConfig);

    int FixedVudovaz = 0;
    int FixedBp = 0;
    int BonusCount = 0;
    int BonusPercent = 0;
};

struct AdChangeNameConfig {
    RECORD(AdChangeNameConfig);
    int FreeLimit = 0; // changes that cost nothing
    int HardCurrencyPrice = 0;
};

/// What watching a video brings.
struct AdsDef {
    RECORD(AdsDef);

    Core::SortedMap<Enums::AdRewardPointCode, Core::Box<AdPointConfig>> Points;
    Core::Box<AdBattleRewardConfig> BattleReward;
    Core::List<Core::List<Core::Box<Stuff::StuffRewardDescription>>> TvShopSlots; // one after the other
    Core::Box<Stuff::StuffRewardDescription> ChampBoosterReward;
    int BattlePassBp = 0; // battle points
    Core::Box<AdChangeNameConfig> ChangeName;
};

} // namespace Game::Common::Definitions::Models::Ads
