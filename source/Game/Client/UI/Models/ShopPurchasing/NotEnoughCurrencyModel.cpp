#include "Game/Client/UI/Models/ShopPurchasing/NotEnoughCurrencyModel.h"

namespace Game::Client::UI::Models::ShopPurchasing {

MEMBERS(NotEnoughCurrencyModel);

void NotEnoughCurrencyModel::InitializeFromData(const GoodDef& good) {
    SetCurrency(good.Currency);
    SetResourceAmount(good.CurrencyAmount);
    const auto pack = _purchasing->FindBestCurrencyGoodDef(good.CurrencyAmount, good.Currency);
    if (!pack) return Log().Warn("Can't find any currency good for buy ({0}-{1})", good.CurrencyAmount, good.Currency);
    SetCurrencyStuffData(_stuff->GetData(pack->StuffId, pack->Amount));
    const auto button = CreateSubModel<PurchaseButtonSubModel>();
    button->InitializeFromData(pack->Id);
    button->OnPurchased.Add([this](bool isPurchased) {
        if (isPurchased) SafeDispose();
    });
    SetPurchaseButton(button);
}

} // namespace Game::Client::UI::Models::ShopPurchasing
