#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

#include <limits>

namespace Game::Common::Definitions::Models::StoreShop {
struct GoodDef;
}

namespace Game::Common::Definitions::Models::BattlePass {

struct BattlePassTier {
    RECORD(BattlePassTier);

    int Id = 0;
    int BattlePoints = 0; // from the tier before
    Core::Box<Stuff::StuffRewardDescription> FreeReward;
    Core::Box<Stuff::StuffRewardDescription> PaidReward;
    bool IsMainReward = false; // shown larger
};

struct BattlePassFinalTier {
    RECORD(BattlePassFinalTier);
    int BattlePoints = 0; // from the last tier
    Core::Box<Stuff::StuffRewardDescription> Reward;
};

/// The good that sells one tier of these numbers.
struct BattlePassTierGoodInterval {
    RECORD(BattlePassTierGoodInterval);
    int From = 0; // both ends belong to it
    int To = std::numeric_limits<int>::max();
    int GoodId = 0;
};

struct BattlePassSeasonDef {
    RECORD(BattlePassSeasonDef);

    int Id = 0;
    Core::DateTime StartedAt;
    Core::List<Core::Box<BattlePassTier>> Tiers = Core::New;
    int PremiumGoodId = 0;          // opens the paid rewards
    int PremiumPlusTiersGoodId = 0; // and some tiers with them
    Core::Box<BattlePassFinalTier> FinalTier;

    /// When the next one starts; the last never ends.
    Core::DateTime EndsAt() const;
    /// Whether it runs at some moment between these, both included.
    bool IntersectsInterval(Core::DateTime start, Core::DateTime end) const;
    std::map<int, Core::Ptr<const BattlePassTier>> TiersByIds() const;
    const StoreShop::GoodDef& PremiumGood() const;
    const StoreShop::GoodDef& PremiumPlusTiersGood() const;
};

struct BattlePassDto {
    RECORD(BattlePassDto);
    Defs<BattlePassSeasonDef> Seasons;
    Core::List<Core::Box<BattlePassTierGoodInterval>> TierGoods;
};

} // namespace Game::Common::Definitions::Models::BattlePass
