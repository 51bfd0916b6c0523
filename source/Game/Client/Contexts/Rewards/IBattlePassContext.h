#pragma once

#include "Core/Rx/Observable.h"
#include "Game/Common/Definitions/Enums/BattlePassRewardType.h"
#include "Game/Common/Definitions/Models/BattlePass/BattlePassDto.h"
#include "Game/Common/Entities/BattlePass/BattlePassTierEntry.h"

namespace Game::Client::Contexts {

using Common::Definitions::Enums::BattlePassRewardType;
using Common::Definitions::Models::BattlePass::BattlePassSeasonDef;
using Common::Definitions::Models::Stuff::RewardList;
using BattlePassTierStates =
    Core::SortedMap<int, Core::Box<Common::Entities::BattlePass::BattlePassTierEntry>>;

/// The seasons of the battle pass, and how far the player is. Whoever asks hears of changes.
class IBattlePassContext {
public:
    virtual ~IBattlePassContext() = default;

    virtual int CurrentSeasonId() const = 0;
    /// Empty when the definitions don't know it.
    virtual Core::Ptr<const BattlePassSeasonDef> CurrentSeasonDef() const = 0;
    /// When the next season starts.
    virtual Core::DateTime SeasonExpiration() const = 0;
    /// -1 when the player has seen none that is known.
    virtual int LastShownSeasonId() const = 0;
    virtual Core::List<int> SeasonPremiums() const = 0;
    virtual bool IsCurrentSeasonBought() const = 0;
    /// By tier, of the reached ones.
    virtual BattlePassTierStates TiersStates() const = 0;
    /// How many tiers of the season are reached.
    virtual int TierLevel() const = 0;

    virtual int TiersBoughtCount() const = 0;
    virtual Core::Ptr<const Common::Definitions::Models::StoreShop::GoodDef> CurrentTierGoodDef() const = 0;
    virtual int CurrentTierPrice() const = 0;
    virtual int HardCurrency() const = 0;
    virtual void BuyTier() = 0;

    virtual Core::Rx::Observable<RewardList> GetBattlePassReward(int tierId, BattlePassRewardType type) = 0;
    /// What was left of the season before, without chests. One stream for all who ask.
    virtual Core::Rx::Observable<RewardList> MarkCurrentSeasonAsShown() = 0;
    /// The last that the player has seen, or has reached something of.
    virtual Core::Ptr<const BattlePassSeasonDef> GetLastSeason() const = 0;
    virtual RewardList GetNotReceivedFreeRewards(int seasonId) const = 0;
    virtual RewardList GetNotReceivedPaidRewards(int seasonId) const = 0;
    /// What the pass would have brought.
    virtual RewardList GetPossiblePaidRewards(int seasonId) const = 0;
    virtual bool HasUnreceivedRewards(int currentSeasonId) const = 0;
    /// Whether he can take that from a tier which he has reached: he needn't buy it.
    virtual bool IsWaiting(int stuffId) const = 0;
};

} // namespace Game::Client::Contexts
