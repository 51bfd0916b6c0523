/*
 * Lists the fields of a special offer, from the good it sells to its conditions.
 */
#include "Game/Common/Definitions/Models/SpecialOffer/SpecialOfferEntry.h"

namespace Game::Common::Definitions::Models::SpecialOffer {

FIELDS(SpecialOfferEntry, GoodId, GroupId, Expire, ContentType, BasePriority, OrderId, Rareness, Conditions);

} // namespace Game::Common::Definitions::Models::SpecialOffer
