#pragma once

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Extensions/ShopExtensions.h"

namespace Game::Client::Analytics {

/// How analytics hears of a good that is about to be bought, in the shop or in the lobby.
template <class Event> Event BuyEventOf(const Common::Definitions::Models::StoreShop::GoodDef& good) {
    constexpr int DailyRewardCurrency = 99;
    return {.ItemId = good.Id,
            .MarkerType = static_cast<int>(good.MarkerType),
            .CurrencyType = good.IsDailyReward() ? DailyRewardCurrency : static_cast<int>(good.Currency),
            .Price = static_cast<float>(good.CurrencyAmount),
            .PriceOld =
                static_cast<float>(Extensions::CalculateOldPrice(good).value_or(good.CurrencyAmount))};
}

} // namespace Game::Client::Analytics
