#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::UI::Models::ShopPurchasing {

MEMBERS(PurchaseButtonSubModel);

/// Also of what others buy; and nothing comes when the player hasn't got enough.
void PurchaseButtonSubModel::OnInitialize() {
    _purchasing->Rewards()
        .Subscribe([this](const Client::Purchasing::PurchaseResult& result) {
            if (result.Operation.GoodId != GoodId() || !std::exchange(_isBuying, false)) return;
            OnPurchased.Invoke(result.Operation.IsPurchased());
        })
        .AddTo(CompositeDisposable());
}

void PurchaseButtonSubModel::PurchaseGood() {
    if (!GoodId()) return;
    _isBuying = true;
    _purchasing->BuyGood(GoodId());
}

} // namespace Game::Client::UI::Models::ShopPurchasing
