/*
 * Names the fields of the purchase messages for the record macros; the base has none.
 */
#include "Game/Common/Protocol/Service/ApiMsgPurchase.h"

namespace Game::Common::Protocol::Service {

FIELDS(ApiMsgPurchase);
FIELDS(ApiMsgPurchase::MakeInternalC2S, GoodId);
FIELDS(ApiMsgPurchase::MakeInternalS2C, Result, Rewards);
FIELDS(ApiMsgPurchase::ClientModelInitS2C, LocalShopInfo);

} // namespace Game::Common::Protocol::Service
