#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"

namespace Game::Common::Entities::SpecialOffer {

ENUM(SpecialOfferState, int, PendingOffer, Active, Closed, Finished);

struct UserSpecialOfferSlotEntry {
    RECORD(UserSpecialOfferSlotEntry);

    int GroupId = 0;
    int GoodId = 0; // 0 for none
    SpecialOfferState State = SpecialOfferState::PendingOffer;
    Core::DateTime ExpireTime; // of a pending offer: when it falls due
};

struct UserSpecialOfferEntry {
    RECORD(UserSpecialOfferEntry);

    int CurrentMainGroup = 0;
    Core::List<Core::Box<UserSpecialOfferSlotEntry>> Slots;
    Core::SortedMap<int, Core::List<int>> Groups; // what belongs to each group
    Core::DateTime PausedUntil;
    Core::DateTime GroupMainExpire;
};

} // namespace Game::Common::Entities::SpecialOffer
