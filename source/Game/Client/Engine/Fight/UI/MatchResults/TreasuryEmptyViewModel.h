/*
 * Connects the window about an empty treasury with its model: the stocks of both resources, a
 * button for a rewarded video and a way to the store. The window's view model holds the button's
 * as a sub view model, bound to the model's AdButtonModel. Clicks go straight to the model, which
 * is disposed on closing.
 */
#pragma once

#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryStock.h"
#include "Game/Client/Fight/UI/MatchResults/TreasuryEmptyModel.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using Client::Fight::UI::MatchResults::TreasuryEmptyModel;
using Engine::UI::ViewModels::Treasury::EmptyTreasuryHeader;
using Engine::UI::ViewModels::Treasury::TreasuryStock;

class AdTreasuryBattleButtonViewModel final : public Engine::UI::ViewModels::AdButton::AdButtonViewModel {
    CLASS(AdTreasuryBattleButtonViewModel, Engine::UI::ViewModels::AdButton::AdButtonViewModel)
    COMPUTED(TreasuryAdDescription, std::string);

private:
    void HandReward(const RewardList&) override {} // the page behind the window shows it
    void CheckShowVipPassOffer() override;
};

class TreasuryEmptyViewModel final : public Core::Client::UI::ViewModelBase<TreasuryEmptyModel> {
    CLASS(TreasuryEmptyViewModel, Core::Client::UI::ViewModelBase<TreasuryEmptyModel>,
          Core::Client::UI::Screen<"prefabs_screens_treasuryemptyscreen">)
    COMPUTED(Header, std::string) {
        // The helper is told what is still there, Vudovaz first: with 0 Vudovaz and 5 Bp it gets
        // false and true.
        return Localize(EmptyTreasuryHeader(Model->Treasury.Vudovaz > 0, Model->Treasury.Bp > 0));
    }
    COMPUTED(Murbles, Core::Ref<TreasuryStock>);
    COMPUTED(BattlePoints, Core::Ref<TreasuryStock>);
    COMPUTED(IsRewardedVideoAvailable, bool) {
        // Rests on the room left in the treasury alone. StockOf reads it too, so a change here
        // also changes the refill that both stocks show.
        return Client::Fight::UI::MatchResults::HasRoom(Model->Treasury);
    }
    COMPUTED(IsGetVipPassButtonActive, bool) {
        // Either an active pass or the model's test flag is enough to hide the button.
        return !Model->IsVipPassActive() && !Model->IsHideVipAbTestActive;
    }
    PROPERTY(AdButton, Core::Client::UI::SubViewModel<AdTreasuryBattleButtonViewModel,
                                                      &TreasuryEmptyModel::AdButtonModel>);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }
    METHOD(VipPassClickHandler) { Model->GoToStore(); }

protected:
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }
    void OnVisibilityChanged(bool isShown) override;

private:
    /// By a video it is half of the capacity, otherwise what comes with time.
    Core::Ref<TreasuryStock> StockOf(int value, int capacity, int refill) const;

    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
