#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodPrice.h"

#include "Game/Client/Extensions/ShopExtensions.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

using Common::Definitions::Enums::ResourceType;

namespace {

/// Up to two decimals, where there are any.
std::string PriceText(double price) {
    auto text = fmt::format("{:.2f}", price);
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return text;
}

/// "12,500"
std::string WholePriceText(double price) {
    auto text = fmt::format("{:.0f}", std::round(price));
    for (auto place = static_cast<int>(text.size()) - 3; place > 0; place -= 3)
        text.insert(static_cast<size_t>(place), ",");
    return text;
}

} // namespace

GoodPrice PriceOf(const Common::Definitions::Models::StoreShop::GoodDef& good,
                  Client::Purchasing::IStorePurchasing& store, int iconPercent) {
    if (!good.IsStoreProduct()) {
        const bool isKnown = good.Currency == ResourceType::ZidaDurudud || good.Currency == ResourceType::DiverOdodadu;
        const auto icon = fmt::format(R"(<size={}%><sprite="CommonFontIcons" name="Icons-{}"></size>)", iconPercent,
                                      isKnown ? good.Currency : ResourceType::Vudovaz);
        const auto old = Extensions::CalculateOldPrice(good);
        return {icon + std::to_string(good.CurrencyAmount), old ? icon + WholePriceText(*old) : "", true};
    }
    const auto product = store.GetProduct(good.StoreProductId);
    if (!product) return {};
    const auto old = Extensions::CalculateOldPrice(good, product->Price());
    return {fmt::format("{} {}", PriceText(product->Price()), product->CurrencyCode()),
            old ? fmt::format("{} {}", WholePriceText(*old), product->CurrencyCode()) : "",
            product->State() == Client::Purchasing::StoreProductState::Ready};
}

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
