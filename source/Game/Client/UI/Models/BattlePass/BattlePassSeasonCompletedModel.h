#pragma once

#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::UI::Models::BattlePass {

using Contexts::BattlePassSeasonDef;
using Contexts::RewardList;
using RewardItems = Core::List<Core::Ref<Stuff::StuffData>>;

/// A season is over: what the player has left there, and what its pass would still bring.
class BattlePassSeasonCompletedModel : public Core::Client::UI::ModelBase {
    CLASS(BattlePassSeasonCompletedModel, Core::Client::UI::ModelBase)
    PROPERTY(Season, Core::Ptr<const BattlePassSeasonDef>) = {};
    // As they were when it opened: once they are taken the profile has none, and the answer comes later.
    PROPERTY(FreeRewards, RewardItems) = Core::New;
    PROPERTY(PaidRewards, RewardItems) = Core::New;
    COMPUTED(IsLastSeasonBought, bool);
    COMPUTED(CanShowSeasonCompleted, bool) { return !FreeRewards().empty() || !PaidRewards().empty(); }
    PROPERTY(PurchaseButton, Core::Ref<ShopPurchasing::PurchaseButtonSubModel>); // of that season's pass

public:
    /// Gives what was left.
    Core::Rx::Observable<RewardList> MarkSeasonAsShown() { return _battlePass->MarkCurrentSeasonAsShown(); }

protected:
    void OnInitialize() override;

private:
    RewardItems Shown(const RewardList& rewards) const;

    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::BattlePass
