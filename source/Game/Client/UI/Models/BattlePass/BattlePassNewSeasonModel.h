#pragma once

#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::UI::Models::BattlePass {

using Contexts::BattlePassSeasonDef;
using RewardItems = Core::List<Core::Ref<Stuff::StuffData>>;
using ShopPurchasing::PurchaseButtonSubModel;
using ShopPurchasing::PurchaseButtonType;

/// Offers the pass of the season, alone or with some tiers. It closes once he has one of them.
class BattlePassNewSeasonModel : public Core::Client::UI::ModelBase {
    CLASS(BattlePassNewSeasonModel, Core::Client::UI::ModelBase)
public:
    /// Whether it has opened by itself, or the player has asked for the pass.
    MEMBER_ENUM(State, int, NewSeason, BattlePass);
    PROPERTY(CurrentState, State) = State::NewSeason;
    COMPUTED(SeasonDef, Core::Ptr<const BattlePassSeasonDef>) { return _battlePass->CurrentSeasonDef(); }
    COMPUTED(TierLevel, int) { return _battlePass->TierLevel(); }
    PROPERTY(Rewards, RewardItems) = Core::New; // heroes and what they wear, the finest first
    PROPERTY(PurchaseButton, Core::Ref<PurchaseButtonSubModel>);
    PROPERTY(ExtraPurchaseButton, Core::Ref<PurchaseButtonSubModel>);

protected:
    void OnInitialize() override;

private:
    Core::Ref<PurchaseButtonSubModel> MakeButton(PurchaseButtonType type);
    void ShowSeason(Core::Ptr<const BattlePassSeasonDef> season);

    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::BattlePass
