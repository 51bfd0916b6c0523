#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"

namespace Game::Client::UI::Models::ShopPurchasing {

using Client::Purchasing::GoodDef;
using Client::Purchasing::IPurchasingContext;

ENUM(PurchaseButtonType, int, Yellow, Green, Pink);

/// A button that buys one good. What comes of it is shown by others; the button tells its screen.
class PurchaseButtonSubModel : public Core::Client::UI::ModelBase {
    CLASS(PurchaseButtonSubModel, Core::Client::UI::ModelBase)
    PROPERTY(GoodId, int) = 0; // 0 while there is none
    PROPERTY(ButtonType, PurchaseButtonType) = PurchaseButtonType::Yellow;

public:
    Core::Event<bool> OnPurchased; // false when nothing was bought in the end

    void InitializeFromData(int goodId) { SetGoodId(goodId); }
    Core::Ptr<const GoodDef> Good() const { return GoodId() ? &_purchasing->GetGoodById(GoodId()) : nullptr; }
    void PurchaseGood();

protected:
    void OnInitialize() override;

private:
    Core::Dep<IPurchasingContext> _purchasing = Core::Service;
    bool _isBuying = false;
};

} // namespace Game::Client::UI::Models::ShopPurchasing
