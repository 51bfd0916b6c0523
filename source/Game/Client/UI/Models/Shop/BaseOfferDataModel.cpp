/*
 * Holds one good of the shop together with the timer of its offer, and derives from them what kind
 * of content it is and when it ends. UpdateCurrentOffer replaces both together; disposal calls it
 * with nothing, which also ends the timer.
 */
#include "Game/Client/UI/Models/Shop/BaseOfferDataModel.h"

namespace Game::Client::UI::Models::Shop {

MEMBERS(BaseOfferDataModel);

using Contexts::ContentTypeCode;

void BaseOfferDataModel::UpdateCurrentOffer(std::optional<GoodData> good) {
    // The old timer is disposed even if no new one follows, so a good without an offer has none.
    // The offer is read before the good is moved away below.
    if (const auto before = std::exchange(_expiry, nullptr)) before->Dispose();
    if (good && good->Offer) _expiry = _timers->GetClientServerTimer(good->Offer->ExpireTime);
    SetCurrentGood(std::move(good));
}

bool BaseOfferDataModel::IsLastChance() const {
    return CurrentGood() && _expiry && _expiry->IsExpired();
}

std::optional<Core::DateTime> BaseOfferDataModel::RefreshTime() const {
    const auto& good = CurrentGood();
    return good && good->Offer ? std::optional(good->Offer->ExpireTime) : std::nullopt;
}

ContentTypeCode BaseOfferDataModel::ContentType() const {
    using Stuff::ClientStuffType;
    const auto& good = CurrentGood();
    if (!good) return ContentTypeCode::None;
    // An offer names its own type, which goes before that of the thing in it.
    if (good->Offer) return good->Offer->ContentType;
    switch (good->StuffData ? good->StuffData->Type : ClientStuffType::None) {
    case ClientStuffType::Resources_MurbleMultipliers:
    case ClientStuffType::Resources_BpMultipliers: return ContentTypeCode::Doublers;
    case ClientStuffType::InventoryPedestal: return ContentTypeCode::Stand;
    case ClientStuffType::InventorySkin: return ContentTypeCode::Skin;
    case ClientStuffType::Character: return ContentTypeCode::Character;
    case ClientStuffType::Chest: return ContentTypeCode::EpicChest;
    case ClientStuffType::ChestCustomize: return ContentTypeCode::SlickChest;
    case ClientStuffType::MurblePass: return ContentTypeCode::MurblePass;
    default: return ContentTypeCode::None;
    }
}

} // namespace Game::Client::UI::Models::Shop
