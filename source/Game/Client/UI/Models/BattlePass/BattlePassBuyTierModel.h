#pragma once

#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::UI::Models::BattlePass {

/// Asks whether the player wants the next tier for that price.
class BattlePassBuyTierModel : public Core::Client::UI::ModelBase {
    CLASS(BattlePassBuyTierModel, Core::Client::UI::ModelBase)
    PROPERTY(Price, int) = 0;

public:
    void InitializeFromData(int tierPrice) { SetPrice(tierPrice); }
    void BuyTier() { _battlePass->BuyTier(); }

protected:
    void OnInitialize() override;

private:
    void OnPurchased();

    Core::Dep<Contexts::IBattlePassContext> _battlePass = Core::Service;
    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
};

} // namespace Game::Client::UI::Models::BattlePass
