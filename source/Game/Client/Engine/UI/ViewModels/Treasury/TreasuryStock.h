#pragma once

#include "Core/Rx/ReactiveObject.h"

namespace Game::Client::Engine::UI::ViewModels::Treasury {

/// What the treasury has of a resource, and what a refill would make of it.
class TreasuryStock : public Core::Rx::ReactiveObject {
    CLASS(TreasuryStock, Core::Rx::ReactiveObject)
    FIELD(IsRefilled, bool) = false;
    FIELD(FillValue, float) = 0;
    FIELD(RefillValue, float) = 0;
    FIELD(Label, std::string); // "12 +50"

public:
    TreasuryStock(int value, int capacity, int refill);
};

/// "120", or "470 / 200" when there is more than time would bring.
std::string StockText(int amount, int capacity);

/// The key of a header that says what is empty.
constexpr std::string_view EmptyTreasuryHeader(bool hasMurbles, bool hasBattlePoints) {
    if (hasMurbles == hasBattlePoints) return "TREASURY_EMPTY";
    return hasMurbles ? "TREASURY_EMPTY_BATTLE_POINTS" : "TREASURY_EMPTY_VUDOVAZ";
}

} // namespace Game::Client::Engine::UI::ViewModels::Treasury
