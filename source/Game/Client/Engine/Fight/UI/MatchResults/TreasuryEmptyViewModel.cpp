/*
 * Supplies the two stocks that the window about an empty treasury displays, the text of its ad
 * button, and the event of its showing. Both stocks are made by StockOf, so Vudovaz and Bp follow
 * the same rule for the refill.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryEmptyViewModel.h"

#include "Game/Client/Engine/Fight/UI/MatchResults/VipPassOfferBattleViewModel.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(AdTreasuryBattleButtonViewModel);
MEMBERS(TreasuryEmptyViewModel);

std::string AdTreasuryBattleButtonViewModel::TreasuryAdDescription() const {
    return Core::Format(Localize("TREASURY_AD_DESCRIPTION"), Model->CurrentRewardIndex(),
                        Model->RewardAmount());
}

Core::Ref<TreasuryStock> TreasuryEmptyViewModel::StockOf(int value, int capacity, int refill) const {
    // The half is an integer division: a capacity of 25 gives 12. Without a video the refill from
    // the model's volume is passed on as it is.
    return Core::Make<TreasuryStock>(value, capacity, IsRewardedVideoAvailable() ? capacity / 2 : refill);
}

Core::Ref<TreasuryStock> TreasuryEmptyViewModel::Murbles() const {
    const auto volume = Model->Volume();
    return StockOf(Model->Treasury.Vudovaz, volume.VudovazCapacity, volume.VudovazRefillAmount);
}

Core::Ref<TreasuryStock> TreasuryEmptyViewModel::BattlePoints() const {
    const auto volume = Model->Volume();
    return StockOf(Model->Treasury.Bp, volume.BpCapacity, volume.BpRefillAmount);
}

void TreasuryEmptyViewModel::OnVisibilityChanged(bool isShown) {
    // Hiding the window publishes nothing.
    if (isShown) Publish<GameViewEvents::GameViewEventTreasuryViewEnabled>();
}

void AdTreasuryBattleButtonViewModel::CheckShowVipPassOffer() {
    Offer<VipPassOfferBattleViewModel>();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
