/*
 * Declares what the screen at a season's end shows and the state behind its presses. Free and paid
 * rewards go through the same two helpers, one giving the shown items and the other the count of
 * the rest, so a list and its label agree. The buttons depend on whether the last season was
 * bought and whether the model can still show it. Two flags record how the taking went and steer
 * when the screen closes.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/BattlePass/BattlePassSeasonCompletedModel.h"

namespace Game::Client::Engine::UI::ViewModels::BattlePass {

using Client::UI::Models::BattlePass::BattlePassSeasonCompletedModel;
using Client::UI::Models::BattlePass::RewardItems;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using ShopPurchasing::PurchaseButtonSubViewModel;

/// The end of a season. Whatever the player presses, he gets what is his.
class BattlePassSeasonCompletedViewModel : public ViewModelBase<BattlePassSeasonCompletedModel> {
    CLASS(BattlePassSeasonCompletedViewModel, ViewModelBase<BattlePassSeasonCompletedModel>,
          Screen<"prefabs_screens_battlepassseasoncompletedscreen">)
    COMPUTED(SeasonSprite, std::string) { return Model->Season() ? std::to_string(Model->Season()->Id) : ""; }
    COMPUTED(FreeRewards, RewardItems) { return FirstOf(Model->FreeRewards()); }
    COMPUTED(FreeExcessLabel, std::string) { return ExcessOf(Model->FreeRewards()); }
    COMPUTED(PaidRewards, RewardItems) { return FirstOf(Model->PaidRewards()); }
    COMPUTED(PaidExcessLabel, std::string) { return ExcessOf(Model->PaidRewards()); }
    COMPUTED(HasFreeRewards, bool) { return !Model->FreeRewards().empty(); }
    // With no reward of either kind this is true, so at least one of HasFreeRewards and
    // HasPaidRewards holds at any time.
    COMPUTED(HasPaidRewards, bool) { return !Model->PaidRewards().empty() || !HasFreeRewards(); }
    PROPERTY(PurchaseButton,
             SubViewModel<PurchaseButtonSubViewModel, &BattlePassSeasonCompletedModel::PurchaseButton>);
    COMPUTED(IsPurchaseButtonActive, bool) { return !Model->IsLastSeasonBought(); }
    COMPUTED(IsSaleAvailable, bool); // the pass would begin with a hero
    // With the season bought, this is true only if the model can't show the season's end.
    COMPUTED(IsFreeButtonActive, bool) {
        return IsPurchaseButtonActive() || !Model->CanShowSeasonCompleted();
    }
    COMPUTED(FreeButtonText, std::string) {
        return Localize(HasFreeRewards() ? "BATTLE_PASS_COMPLETED_GET_FREE_BTN"
                                         : "BATTLE_PASS_COMPLETED_SKIP_BTN");
    }
    METHOD(OnGetFreeRewardsButtonClick) { TakeAll(); }
    METHOD(OnGetAllButtonClick) {
        // Without the pass this press takes nothing; a purchase then leads to TakeAll through
        // OnPurchased.
        if (Model->IsLastSeasonBought()) TakeAll();
    }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override;

private:
    static RewardItems FirstOf(const RewardItems& rewards);
    std::string ExcessOf(const RewardItems& rewards) const;
    void TakeAll();
    Core::Coroutines::Coroutine TakeAfterPurchase();

    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    // Set when the rewards arrive, before they are shown, so that the next gain of focus closes
    // the screen.
    bool _isTaken = false;
    // Remembers the first refusal. It is never reset, so a later one ends the screen.
    bool _wasRefused = false;
};

} // namespace Game::Client::Engine::UI::ViewModels::BattlePass
