/*
 * Asks for a currency pack to suit a price and sets up a button that buys it.
 */
#include "Game/Client/UI/Models/ShopPurchasing/NotEnoughCurrencyModel.h"

namespace Game::Client::UI::Models::ShopPurchasing {

MEMBERS(NotEnoughCurrencyModel);

void NotEnoughCurrencyModel::InitializeFromData(int amount, ResourceType currency) {
    // A range test, so it depends on the order of the enum's values; both ends are allowed.
    if (currency < ResourceType::Vudovaz || currency > ResourceType::DiverOdodadu) {
        SafeDispose(); // there is nothing to show
        Core::Fail(Core::ErrorKind::Argument, "currency");
    }
    SetCurrency(currency);
    SetResourceAmount(amount);
    const auto pack = _purchasing->FindBestCurrencyGoodDef(amount, currency);
    // Currency and price are already set by now; only the pack's contents and the button stay
    // empty.
    if (!pack) return Log().Warn("Can't find any currency good for buy ({0}-{1})", amount, currency);
    SetCurrencyStuffData(_stuff->GetData(pack->StuffId, pack->Amount));
    const auto button = CreateSubModel<PurchaseButtonSubModel>();
    button->InitializeFromData(pack->Id);
    button->OnPurchased.Add([this](bool isPurchased) {
        // A purchase that fails leaves the model open.
        if (isPurchased) SafeDispose();
    });
    SetPurchaseButton(button);
}

} // namespace Game::Client::UI::Models::ShopPurchasing
