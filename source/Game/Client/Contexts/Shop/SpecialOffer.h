/*
 * Joins what the player's slot says about an offer with what the shop defines for its good, as a
 * plain value that can be sorted, copied and compared.
 */
#pragma once

#include "Game/Common/Definitions/Models/SpecialOffer/SpecialOfferEntry.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"
#include "Game/Common/Entities/SpecialOffer/UserSpecialOfferEntry.h"

namespace Game::Client::Contexts {

using Common::Definitions::Models::SpecialOffer::ContentTypeCode;
using Common::Definitions::Models::StoreShop::GoodDef;
using Common::Entities::SpecialOffer::SpecialOfferState;

/// A good that the player can buy for a while.
struct SpecialOffer {
    // Must be set before the offer is used: AssociatedGoodId and the ordering read through it
    // without a check. OfferContext leaves out slots whose good isn't found.
    Core::Ptr<const Contexts::GoodDef> GoodDef;
    int GroupId = 0;
    SpecialOfferState State = SpecialOfferState::PendingOffer;
    Core::DateTime ExpireTime; // by the server's time
    ContentTypeCode ContentType = ContentTypeCode::None;
    Common::Definitions::Enums::RarenessCode Rareness = Common::Definitions::Enums::RarenessCode::None;
    int Profitability = 0;
    // Lower comes first when no ordering is configured.
    uint8_t Priority = 0;

    int AssociatedGoodId() const { return GoodDef->Id; }
    friend bool operator==(const SpecialOffer&, const SpecialOffer&) = default;
};

using SpecialOfferList = std::vector<SpecialOffer>;

} // namespace Game::Client::Contexts
