/*
 * Turns an amount, a capacity and a refill into two shares of a bar and a label.
 */
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryStock.h"

#include <algorithm>

namespace Game::Client::Engine::UI::ViewModels::Treasury {

MEMBERS(TreasuryStock);

TreasuryStock::TreasuryStock(int value, int capacity, int refill) {
    const auto share = [&](int amount) {
        // Without a capacity the share is 0, which also avoids a division by zero.
        return capacity > 0
                   ? std::clamp(static_cast<float>(amount) / static_cast<float>(capacity), 0.0f, 1.0f)
                   : 0;
    };
    IsRefilled = capacity > 0 && value >= capacity;
    FillValue = share(value);
    RefillValue = share(value + refill);
    // 12 of 200 with a refill of 50 gives shares of 0.06 and 0.31, and "12" followed by a coloured
    // "+50".
    Label = IsRefilled || refill == 0 ? StockText(value, capacity)
                                      : fmt::format("{} <color=mint>+{}", std::max(value, 0), refill);
}

std::string StockText(int amount, int capacity) {
    return capacity > 0 && amount > capacity ? fmt::format("{} / {}", amount, capacity)
                                             : std::to_string(amount);
}

} // namespace Game::Client::Engine::UI::ViewModels::Treasury
