/*
 * Declares the battle pass context and shows where its values come from. Simple ones are forwarded
 * inline from the profile or the server state; those that need the season definitions too are
 * worked out in the source file. The three services are used by the getters and requests alike,
 * and the private Collect serves both lists of untaken rewards.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Contexts {

class BattlePassContext final : public ContextBase, public IBattlePassContext {
    CLASS(BattlePassContext, ContextBase, IBattlePassContext)
    COMPUTED(CurrentSeasonId, int) { return _serverState->CurrentBattlePassSeasonId(); }
    // May be empty, so a user of it has to check before reading tiers or dates.
    COMPUTED(CurrentSeasonDef, Core::Ptr<const BattlePassSeasonDef>);
    COMPUTED(SeasonExpiration, Core::DateTime);
    COMPUTED(LastShownSeasonId, int);
    COMPUTED(SeasonPremiums, Core::List<int>) { return _profile->BattlePassBoughtSeasonsIds(); }
    COMPUTED(IsCurrentSeasonBought, bool);
    COMPUTED(TiersStates, BattlePassTierStates) { return _profile->BattlePassTiers(); }
    COMPUTED(TierLevel, int);
    // Picks the next good: CurrentTierGoodDef and BuyTier both ask for this count plus one.
    COMPUTED(TiersBoughtCount, int) { return _profile->BattlePassTiersBought(); }
    COMPUTED(CurrentTierGoodDef, Core::Ptr<const Common::Definitions::Models::StoreShop::GoodDef>);
    COMPUTED(CurrentTierPrice, int);
    // The one place in this class that ties hard currency to a resource type of the profile.
    COMPUTED(HardCurrency, int) { return _profile->GetResourceValue(UserProfile::ResourceType::ZidaDurudud); }

public:
    BattlePassContext();

    void BuyTier() override;
    Core::Rx::Observable<RewardList> GetBattlePassReward(int tierId, BattlePassRewardType type) override;
    Core::Rx::Observable<RewardList> MarkCurrentSeasonAsShown() override;
    Core::Ptr<const BattlePassSeasonDef> GetLastSeason() const override;
    // Also holds the final tier's reward, once for each time the profile counts it.
    RewardList GetNotReceivedFreeRewards(int seasonId) const override;
    RewardList GetNotReceivedPaidRewards(int seasonId) const override;
    RewardList GetPossiblePaidRewards(int seasonId) const override;
    // The id is a limit: only a last season with a lower id is looked at.
    bool HasUnreceivedRewards(int currentSeasonId) const override;
    bool IsWaiting(int stuffId) const override;

private:
    using Tier = Common::Definitions::Models::BattlePass::BattlePassTier;
    using TierEntry = Common::Entities::BattlePass::BattlePassTierEntry;

    /// Of the reached tiers that the season has, or one before it.
    RewardList
    Collect(int seasonId, bool TierEntry::*isReceived,
            Core::Box<Common::Definitions::Models::Stuff::StuffRewardDescription> Tier::*reward) const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<GameServer::GameServerState> _serverState = Core::Service;
    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
    // Replaced when the request fails. Code that answers later must keep its own reference instead
    // of reading this member again.
    Core::Ref<Core::Rx::ISubject<RewardList>> _lastSeasonRewards;
};

} // namespace Game::Client::Contexts
