#pragma once

#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/Shop/OfferContext.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/UI/Models/Shop/BaseOfferDataModel.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::UI::Models::ShopPurchasing {

/// How a good is shown before it is bought.
ENUM(PurchasingData, int, None, Common, Offer, SingleGoodOffer);

/// Shows one good closely, before it is bought.
class ShopPurchasingModel : public Shop::BaseOfferDataModel {
    CLASS(ShopPurchasingModel, Shop::BaseOfferDataModel)
    COMPUTED(PurchasingData, ShopPurchasing::PurchasingData);
    COMPUTED(OfferRareness, Common::Definitions::Enums::RarenessCode);
    COMPUTED(IsChampionshipActive, bool) { return _championships->IsChampionshipActive(); }
    PROPERTY(PurchaseButton, Core::Ref<PurchaseButtonSubModel>);

public:
    /// It may have opened by itself.
    void SetGood(Shop::GoodData good, bool isAuto);
    /// An offer whose time has run out is gone then.
    void HandleClose();

protected:
    void OnInitialize() override { SetPurchaseButton(CreateSubModel<PurchaseButtonSubModel>()); }

private:
    void TellAnalytics(const Shop::GoodData& good, bool isAuto) const;

    Core::Dep<Contexts::IOfferContext> _offers = Core::Service;
    Core::Dep<Contexts::IChampionshipsContext> _championships = Core::Service;
    Core::Dep<GameServer::GameServerState> _server = Core::Service;
};

} // namespace Game::Client::UI::Models::ShopPurchasing
