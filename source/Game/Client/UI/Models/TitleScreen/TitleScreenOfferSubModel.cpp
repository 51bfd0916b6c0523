/*
 * Turns the active special offer into the good that the hub puts forward. OnInitialize follows the
 * offer and passes what it finds to UpdateCurrentOffer; Reward and the header's IsOnSale then read
 * CurrentGood.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenOfferSubModel.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenOfferSubModel);

using Core::Rx::Follow;

void TitleScreenOfferSubModel::OnInitialize() {
    Follow([this] { return _offers->ActiveSpecialOffer(); },
           [this](const std::optional<Contexts::SpecialOffer>& offer) {
               // When the offer ends the good is cleared too, or Reward would go on giving the old
               // one.
               if (!offer) return UpdateCurrentOffer({});
               const auto& good = *offer->GoodDef;
               using Common::Definitions::Models::StoreShop::GoodSize;
               using Shop::ClientStoreGroupType;
               // Large goods go to Offers, all other sizes to OffersMedium. The fields have to
               // stay in the order in which GoodData declares them, as C++ asks of designated
               // initializers.
               UpdateCurrentOffer(Shop::GoodData{.GoodDef = offer->GoodDef,
                                                 .StuffData = _stuff->GetData(good.StuffId, good.Amount),
                                                 .GroupType = good.Size == GoodSize::Large
                                                                  ? ClientStoreGroupType::Offers
                                                                  : ClientStoreGroupType::OffersMedium,
                                                 .Offer = offer});
           })
        .AddTo(CompositeDisposable());
}

Core::Ref<Stuff::StuffData> TitleScreenOfferSubModel::Reward() const {
    if (!CurrentGood()) return nullptr;
    const auto items = Stuff::ItemsOf(CurrentGood()->StuffData);
    return items.empty() ? nullptr : items.front();
}

} // namespace Game::Client::UI::Models::TitleScreen
