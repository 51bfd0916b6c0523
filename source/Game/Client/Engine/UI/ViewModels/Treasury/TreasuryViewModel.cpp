#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Treasury {

MEMBERS(TreasuryViewModel);

namespace {

/// A video brings half of what there is room for; without one something comes with time.
Core::Ref<TreasuryStock> StockOf(const TreasuryModel& treasury, int value, int capacity, int refill) {
    return Core::Make<TreasuryStock>(value, capacity, treasury.IsTreasuryEmpty() ? capacity / 2 : refill);
}

} // namespace

Core::Ref<TreasuryStock> TreasuryViewModel::Murbles() const {
    return StockOf(*Model, Model->Vudovaz(), Model->VudovazCapacity(), Model->VudovazRefillAmount());
}

Core::Ref<TreasuryStock> TreasuryViewModel::BattlePoints() const {
    return StockOf(*Model, Model->Bp(), Model->BpCapacity(), Model->BpRefillAmount());
}

} // namespace Game::Client::Engine::UI::ViewModels::Treasury
