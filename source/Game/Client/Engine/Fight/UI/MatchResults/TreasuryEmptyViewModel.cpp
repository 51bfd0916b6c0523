#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryEmptyViewModel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(TreasuryStock);
MEMBERS(AdTreasuryBattleButtonViewModel);
MEMBERS(TreasuryEmptyViewModel);

TreasuryStock::TreasuryStock(int value, int capacity, int refill) {
    IsRefilled = value == capacity;
    if (capacity > 0) {
        FillValue = static_cast<float>(value) / static_cast<float>(capacity);
        RefillValue = static_cast<float>(value + refill) / static_cast<float>(capacity);
    }
    Label = IsRefilled ? std::to_string(value)
                       : fmt::format("{} <color=#00FE0A>+{}", std::max(value, 0), refill);
}

std::string AdTreasuryBattleButtonViewModel::TreasuryAdDescription() const {
    return Core::Format(Localize("TREASURY_AD_DESCRIPTION"), Model->CurrentRewardIndex(), Model->RewardAmount());
}

Core::Ref<TreasuryStock> TreasuryEmptyViewModel::StockOf(int value, int capacity, int refill) const {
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
    if (isShown) Publish<GameViewEvents::GameViewEventTreasuryViewEnabled>();
}

void AdTreasuryBattleButtonViewModel::CheckShowVipPassOffer() {
    Offer<Engine::UI::ViewModels::VipPassOfferBattleViewModel>();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
