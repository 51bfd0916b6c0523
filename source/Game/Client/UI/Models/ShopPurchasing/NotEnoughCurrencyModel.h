#pragma once

#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::UI::Models::ShopPurchasing {

using Client::Purchasing::ResourceType;

/// Something costs more than the player has. Here is the pack that helps him, if one is sold.
class NotEnoughCurrencyModel : public Core::Client::UI::ModelBase {
    CLASS(NotEnoughCurrencyModel, Core::Client::UI::ModelBase)
    PROPERTY(Currency, ResourceType) = ResourceType::Undefined;
    PROPERTY(ResourceAmount, int) = 0;                           // the whole price
    PROPERTY(PurchaseButton, Core::Ref<PurchaseButtonSubModel>); // none without a pack
    PROPERTY(CurrencyStuffData, Core::Ref<Stuff::StuffData>);    // what is in it

public:
    void InitializeFromData(const GoodDef& good) { InitializeFromData(good.CurrencyAmount, good.Currency); }
    void InitializeFromData(int amount, ResourceType currency);

private:
    Core::Dep<IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<Stuff::StuffExtractorService> _stuff = Core::Service;
};

} // namespace Game::Client::UI::Models::ShopPurchasing
