#pragma once

#include <string>
#include <string_view>

#include "Game/Common/Definitions/Enums/ResourceType.h"

/// Prices and the small pictures that stand in texts.
namespace Game::Client::UI::Extensions {

/// Up to two decimals, where there are any.
std::string PriceText(double price);

/// "12,500"
std::string WholePriceText(double price);

/// The markup of an icon among letters: "Vudovaz", "Reputation", … `size` is that of the markup, "150%" or
/// "40".
std::string IconText(std::string_view name, std::string_view size = "100%");

/// The icon of a currency. What isn't one of the three purses looks like murbles.
std::string CurrencyIconText(Common::Definitions::Enums::ResourceType currency,
                             std::string_view size = "100%");

} // namespace Game::Client::UI::Extensions
