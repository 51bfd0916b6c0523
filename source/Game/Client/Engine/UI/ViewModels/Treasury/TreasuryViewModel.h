/*
 * Shows the stocks, the refill timer and the offers of the treasury screen, computed from its
 * model. Presses go back to that model as requests, and closing disposes of it. The device's back
 * button is tied in on initialization.
 */
#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryStock.h"
#include "Game/Client/UI/Models/Treasury/TreasuryModel.h"

namespace Game::Client::Engine::UI::ViewModels::Treasury {

using Client::UI::Models::Treasury::TreasuryModel;

/// The store from which matches pay, and what fills it up. Whoever opens it hears where its doors lead.
class TreasuryViewModel : public Core::Client::UI::ViewModelBase<TreasuryModel>, public App::IBackButton {
    CLASS(TreasuryViewModel, Core::Client::UI::ViewModelBase<TreasuryModel>,
          Core::Client::UI::Screen<"prefabs_screens_treasuryscreen">)
    COMPUTED(TreasuryLevelLabel, std::string) {
        // The model counts levels from 0, so its level 0 is shown as 1.
        return fmt::format("{} {}", Localize("LEVEL_LABEL"), Model->TreasuryLevel() + 1);
    }
    COMPUTED(Murbles, Core::Ref<TreasuryStock>);
    COMPUTED(BattlePoints, Core::Ref<TreasuryStock>);
    COMPUTED(IsTimerActive, bool) { return !Model->IsRefillTimerExpired(); }
    // Without a refill time this is a default DateTime, so look at IsTimerActive() before showing
    // it.
    COMPUTED(RefillTime, Core::DateTime) { return Model->RefillTime().value_or(Core::DateTime()); }
    COMPUTED(IsChampionshipActive, bool) { return Model->IsChampionshipActive(); }
    COMPUTED(IsAdButtonActive, bool) { return Model->IsTreasuryEmpty(); }
    COMPUTED(IsGetVipButtonActive, bool) {
        // All three must hold: an ad is to be had, no pass is active, and the test that hides the
        // button is off.
        return Model->IsAdAvailable() && !Model->IsVipPassActive() && !Model->IsHideVipAbTestActive();
    }
    PROPERTY(AdButton,
             Core::Client::UI::SubViewModel<AdButton::AdTreasuryButtonViewModel, &TreasuryModel::AdButton>);
    METHOD(ShopClickHandler) { Model->RequestOpenShop(); }
    METHOD(VipPassClickHandler) { Model->RequestOpenVipPass(); }
    // Overrides the method of App::IBackButton, through which the device's button closes the
    // screen too.
    METHOD(CloseClickHandler) override { Model->SafeDispose(); }

protected:
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Treasury
