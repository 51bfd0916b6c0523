/*
 * Names the fields of the offer slots and of the record that holds them for FIELDS.
 */
#include "Game/Common/Entities/SpecialOffer/UserSpecialOfferEntry.h"

namespace Game::Common::Entities::SpecialOffer {

FIELDS(UserSpecialOfferSlotEntry, GroupId, GoodId, State, ExpireTime);
FIELDS(UserSpecialOfferEntry, CurrentMainGroup, Slots, Groups, PausedUntil, GroupMainExpire);

} // namespace Game::Common::Entities::SpecialOffer
