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

} // namespace Game::Client::Engine::UI::ViewModels::Treasury
