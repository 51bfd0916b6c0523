/*
 * Answers three small hub features: the VIP pass is read from the shared definitions, while card
 * conversion and foreign profiles are requests to the server. Each request goes through Ask, whose
 * lambda turns the reply into what the caller gets.
 */
#include "Game/Client/Contexts/MetaContexts.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/ShopSharedModel.h"

namespace Game::Client::Contexts {

MEMBERS(VipPassContext);
MEMBERS(UniversalCardsContext);
MEMBERS(ProfileContext);

using Common::Definitions::BaseDataFacade;

Core::Ptr<const Common::Definitions::Models::StoreShop::VipPassDef> VipPassContext::VipPassDef() const {
    return BaseDataFacade::Instance().VipPass();
}

// Collects the goods behind the pass's subscription plans. Without a pass definition the map is
// empty, and a plan whose good the shop doesn't know is left out, so there may be fewer goods than
// plans.
IVipPassContext::Goods VipPassContext::VipPassGoodDefs() const {
    Goods goods;
    if (const auto def = VipPassDef())
        for (const auto& plan : def->VipPassSubscriptionPlans)
            if (const auto good = BaseDataFacade::Instance().Shop().Goods().Get(plan->GoodId))
                goods.emplace(plan->GoodId, good);
    return goods;
}

Core::Rx::Observable<bool> UniversalCardsContext::ConvertUniversalCards(int characterId) {
    Common::Protocol::ConvertUniversalCardsC2S request;
    request.CharacterId = characterId;
    return Ask(request, [this](const auto& reply) {
        // Sent before the status is returned, so listeners of Rewards() have the list by the time
        // the caller learns the outcome. It is passed on whatever the status says.
        _rewards->OnNext(reply->Rewards);
        return reply->Status == Common::Protocol::StatusCode::Ok;
    });
}

Core::Rx::Observable<Core::Ref<const Common::Protocol::GetAnotherUserProfileS2C>>
ProfileContext::GetPlayerProfileInfo(int64_t userId) {
    Common::Protocol::GetAnotherUserProfileC2S request;
    request.UserId = userId;
    return Ask(request, [](const auto& reply) { return reply; });
}

} // namespace Game::Client::Contexts
