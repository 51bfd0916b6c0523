#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/TimerLogic/ITimerManager.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Helpers/SeasonPlace.h"

/// The road of a season.
namespace Game::Client::UI::Models::BattlePass {

using Common::Definitions::Models::BattlePass::BattlePassSeasonDef;
using Common::Definitions::Models::BattlePass::BattlePassTier;
using Common::Helpers::SeasonPlace, Common::Helpers::DaysSinceStart;
using Contexts::RewardList;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;
using UserProfile::ResourceType;

/// A tier with what it brings: to everybody, and to those who have the pass.
class BattlePassTierModel : public ModelBase {
    CLASS(BattlePassTierModel, ModelBase)
    PROPERTY(Level, int) = 0; // from 0 on
    PROPERTY(Def, Core::Ptr<const BattlePassTier>) = {};
    PROPERTY(FreeReward, Core::Ref<Stuff::StuffData>);
    PROPERTY(PaidReward, Core::Ref<Stuff::StuffData>);
    COMPUTED(IsMainTierReward, bool) { return Def() && Def()->IsMainReward; }
    COMPUTED(IsReached, bool) { return static_cast<bool>(State()); }
    COMPUTED(IsFreeReceived, bool) { return State() && State()->IsFreeRewardReceived; }
    COMPUTED(IsPaidReceived, bool) { return State() && State()->IsPaidRewardReceived; }
    COMPUTED(IsPaidAvailable, bool) { return _battlePass->IsCurrentSeasonBought(); }

public:
    void Show(int level, Core::Ptr<const BattlePassTier> def);
    /// What he would get now for what he hasn't taken: chests may have brought it to him.
    void ShowPrizes();
    Core::Rx::Observable<RewardList> ClaimReward(bool isFree);

private:
    /// None until the player has reached the tier.
    Core::Ptr<const Common::Entities::BattlePass::BattlePassTierEntry> State() const {
        return Def() ? _profile->BattlePassTiers().Get(Def()->Id) : nullptr;
    }

    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

class BattlePassModel : public ModelBase {
    CLASS(BattlePassModel, ModelBase)
    COMPUTED(SeasonDef, Core::Ptr<const BattlePassSeasonDef>) { return _battlePass->CurrentSeasonDef(); }
    COMPUTED(IsSeasonNew, bool) { return _battlePass->CurrentSeasonId() != _battlePass->LastShownSeasonId(); }
    COMPUTED(SeasonExpiration, Core::DateTime) { return _battlePass->SeasonExpiration(); }
    PROPERTY(SeasonEnd, Core::Ref<TimerLogic::ClientTimer>);
    PROPERTY(LastHours, Core::Ref<TimerLogic::ClientTimer>); // expires when they begin
    COMPUTED(BattlePoints, int) { return _profile->GetResourceValue(ResourceType::BattlePointsSeasonTotal); }
    COMPUTED(CurrentTierLevel, int); // up to the last reached tier
    COMPUTED(CurrentTierPrice, int) { return _battlePass->CurrentTierPrice(); }
    COMPUTED(CurrentTierGoodDef, Core::Ptr<const ShopPurchasing::GoodDef>) {
        return _battlePass->CurrentTierGoodDef();
    }
    COMPUTED(CurrentHardCurrency, int) { return _battlePass->HardCurrency(); }
    COMPUTED(IsPaidBattlePassAvailable, bool) { return _battlePass->IsCurrentSeasonBought(); }
    PROPERTY(FinalReward, Core::Ref<Stuff::StuffData>);
    COMPUTED(FinalRewardRequireBattlePoints, int) {
        return SeasonDef() && SeasonDef()->FinalTier ? SeasonDef()->FinalTier->BattlePoints : 0;
    }
    COMPUTED(NotClaimedFinalRewardsCount, int);
    /// The next large reward that the player hasn't got; the last one when he has them all.
    COMPUTED(ClosestMainTier, Core::Ref<BattlePassTierModel>);
    COMPUTED(ReachTiersCount, int);                                              // tiers to go until then
    PROPERTY(PurchaseButton, Core::Ref<ShopPurchasing::PurchaseButtonSubModel>); // with the price of the pass
    PROPERTY(AdBattlePassButton, Core::Ref<AdButton::AdButtonModel>);

public:
    ModelCollection<BattlePassTierModel> Tiers{*this};

    /// The final one.
    Core::Rx::Observable<RewardList> ClaimReward();

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void ShowSeason(Core::Ptr<const BattlePassSeasonDef> season);
    void Await(Core::DateTime seasonEnd);

    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<TimerLogic::ITimerManager> _timers = Core::Service;
};

} // namespace Game::Client::UI::Models::BattlePass
