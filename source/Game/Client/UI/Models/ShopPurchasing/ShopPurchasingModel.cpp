/*
 * Opens one good for a closer look, passes its id to the purchase button and reports the opening
 * to analytics. What is shown, its layout and its rareness, is computed from the current good.
 */
#include "Game/Client/UI/Models/ShopPurchasing/ShopPurchasingModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::UI::Models::ShopPurchasing {

MEMBERS(ShopPurchasingModel);

using Common::Definitions::Enums::RarenessCode;
using Shop::ClientStoreGroupType;
using Stuff::ClientStuffType;

void ShopPurchasingModel::SetGood(Shop::GoodData good, bool isAuto) {
    constexpr size_t MaxItems = 3;
    // Checked before anything is set, so a refused offer leaves no trace: 3 items pass, 4 close
    // the model. Goods without an offer have no such limit.
    if (const auto count = Stuff::ItemsOf(good.StuffData).size(); good.Offer && count > MaxItems) {
        Log().Error("Unable to show offer! More then 3 items aren't supported. Current count: {0}", count);
        return SafeDispose();
    }
    UpdateCurrentOffer(good);
    // The good must have a GoodDef, which the cards for the VIP pass and for advertising don't.
    PurchaseButton()->InitializeFromData(good.GoodDef->Id);
    if (good.Offer) _offers->SetLastOfferShowTime(good.GoodDef->Id);
    TellAnalytics(good, isAuto);
}

void ShopPurchasingModel::TellAnalytics(const Shop::GoodData& good, bool isAuto) const {
    const auto& def = *good.GoodDef;
    if (!good.Offer)
        return Publish(Analytics::GameViewEventShopPurchasingOpen{
            .ItemId = def.Id, .MarkerType = static_cast<int>(def.MarkerType)});
    const auto rest = (good.Offer->ExpireTime - _server->TimeSync().GetServerNow()).TotalMilliseconds();
    Publish(Analytics::GameViewEventOfferScreenEnabled{
        .OfferMode = IsLastChance() ? "last_chance" : "standard",
        .IsAutoOpen = isAuto,
        .TimeMs = static_cast<int>(std::clamp<double>(rest, 0, std::numeric_limits<int>::max())),
        .ProductId = def.StoreProductId});
}

void ShopPurchasingModel::HandleClose() {
    // Has to come before SafeDispose, as it still reads the current good.
    if (IsLastChance()) _offers->SkipSpecialOffer(CurrentGood()->Offer->AssociatedGoodId());
    SafeDispose();
}

PurchasingData ShopPurchasingModel::PurchasingData() const {
    const auto& good = CurrentGood();
    // Within the class the bare name means this method, so the enum needs its namespace.
    if (!good) return ShopPurchasing::PurchasingData::None;
    if (good->GroupType == ClientStoreGroupType::Offers ||
        good->GroupType == ClientStoreGroupType::OffersMedium)
        return ShopPurchasing::PurchasingData::Offer;
    // A good without stuff data counts as None and ends up as Common.
    const auto type = good->StuffData ? good->StuffData->Type : ClientStuffType::None;
    return type == ClientStuffType::InventorySkin || type == ClientStuffType::Character
               ? ShopPurchasing::PurchasingData::SingleGoodOffer
               : ShopPurchasing::PurchasingData::Common;
}

RarenessCode ShopPurchasingModel::OfferRareness() const {
    const auto& good = CurrentGood();
    if (!good) return RarenessCode::None;
    // The offer's own rareness goes before that of its contents.
    if (good->Offer) return good->Offer->Rareness;
    return good->StuffData ? good->StuffData->Rareness : RarenessCode::None;
}

} // namespace Game::Client::UI::Models::ShopPurchasing
