/*
 * Turns what a good costs, in game currency or in the store, into texts for the present and the
 * old price, with a flag for whether the price is settled.
 */
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodPrice.h"

#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

using namespace Client::UI::Extensions;

GoodPrice PriceOf(const Common::Definitions::Models::StoreShop::GoodDef& good,
                  Client::Purchasing::IStorePurchasing& store, int iconPercent) {
    // A price in currency stands in the definition itself, so it is known at once and the store is
    // not asked.
    if (!good.IsStoreProduct()) {
        const auto icon = CurrencyIconText(good.Currency, fmt::format("{}%", iconPercent));
        const auto old = Client::Extensions::CalculateOldPrice(good);
        return {icon + std::to_string(good.CurrencyAmount), old ? icon + WholePriceText(*old) : "", true};
    }
    const auto product = store.GetProduct(good.StoreProductId);
    // Until the store gives the product, both texts are empty and IsKnown is false.
    if (!product) return {};
    const auto old = Client::Extensions::CalculateOldPrice(good, product->Price());
    // The texts are filled as soon as there is a product, but IsKnown waits for its Ready state.
    return {fmt::format("{} {}", PriceText(product->Price()), product->CurrencyCode()),
            old ? fmt::format("{} {}", WholePriceText(*old), product->CurrencyCode()) : "",
            product->State() == Client::Purchasing::StoreProductState::Ready};
}

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
