/*
 * Carries a purchase from request to reply, and the shop's contents as a push. A client names a
 * good by its id alone, so price and rewards are the server's to settle, and the reply brings back
 * what was granted.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Models/StoreShop/LocalShopInfo.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol::Service {

using Definitions::Models::Stuff::RewardList;

/// Purchases with the currency of the game.
struct ApiMsgPurchase {
    // MakeInternalC2S is set to 3, which makes its reply 4; 1 and 2 stay unassigned.
    MEMBER_ENUM(Type, uint8_t, Undefined, MakeInternalC2S = 3, MakeInternalS2C, ClientModelInitS2C = 100);
    FAMILY(ApiMsgPurchase, Type, 33);

    struct MakeInternalC2S;
    struct MakeInternalS2C;
    struct ClientModelInitS2C;
};

struct ApiMsgPurchase::MakeInternalC2S : ApiMsgPurchase {
    VARIANT(MakeInternalC2S, ApiMsgPurchase, Type::MakeInternalC2S);
    using Response = MakeInternalS2C;

    int GoodId = 0;
};

struct ApiMsgPurchase::MakeInternalS2C : ApiMsgPurchase {
    VARIANT(MakeInternalS2C, ApiMsgPurchase, Type::MakeInternalS2C);

    StatusCode Result = StatusCode::Error;
    // Filled by the server, since the request says nothing about what the good contains.
    RewardList Rewards;
};

struct ApiMsgPurchase::ClientModelInitS2C : ApiMsgPurchase {
    VARIANT(ClientModelInitS2C, ApiMsgPurchase, Type::ClientModelInitS2C);

    Core::Box<Definitions::Models::StoreShop::LocalShopInfo> LocalShopInfo;
};

} // namespace Game::Common::Protocol::Service
