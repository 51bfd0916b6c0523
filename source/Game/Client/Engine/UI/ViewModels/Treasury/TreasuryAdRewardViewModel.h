/*
 * Shows both stocks of the treasury and offers the close button after four seconds. OnInitialize()
 * starts the coroutine that later flips the property, while the stocks are computed from the
 * model.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryStock.h"
#include "Game/Client/UI/Models/Treasury/TreasuryModel.h"

namespace Game::Client::Engine::UI::ViewModels::Treasury {

/// What is in the treasury after a video. The player looks at it for a while.
class TreasuryAdRewardViewModel
    : public Core::Client::UI::ViewModelBase<Client::UI::Models::Treasury::TreasuryModel> {
    CLASS(TreasuryAdRewardViewModel,
          Core::Client::UI::ViewModelBase<Client::UI::Models::Treasury::TreasuryModel>,
          Core::Client::UI::Screen<"prefabs_screens_treasuryadrewardscreen">)
    COMPUTED(Murbles, Core::Ref<TreasuryStock>) {
        // With a refill of 0 both shares of the stock are equal and the label has no "+" part.
        return Core::Make<TreasuryStock>(Model->Vudovaz(), Model->VudovazCapacity(), 0);
    }
    COMPUTED(BattlePoints, Core::Ref<TreasuryStock>) {
        return Core::Make<TreasuryStock>(Model->Bp(), Model->BpCapacity(), 0);
    }
    PROPERTY(IsCloseButtonAvailable, bool) = false;
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override { Run(OfferToClose()); }

private:
    Core::Coroutines::Coroutine OfferToClose() {
        constexpr float CloseButtonDelay = 4;
        // A yielded number is a wait in seconds; the property stays false until then.
        co_yield CloseButtonDelay;
        SetIsCloseButtonAvailable(true);
    }
};

} // namespace Game::Client::Engine::UI::ViewModels::Treasury
