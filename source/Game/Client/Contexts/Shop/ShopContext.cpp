/*
 * Answers questions about the shop from the shared definitions, and tells the server when a reward
 * timer has run out. It keeps no data of its own: each lookup goes to the definitions anew.
 */
#include "Game/Client/Contexts/Shop/ShopContext.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattleBoosterModel.h"
#include "Game/Common/Definitions/Derived/TreasuryModel.h"

namespace Game::Client::Contexts {

MEMBERS(ShopContext);

using Common::Definitions::BaseDataFacade;

const Core::SortedMap<Common::Definitions::Models::StoreShop::StoreGroupType, Core::List<int>>&
ShopContext::StoreGroupDefs() const {
    return BaseDataFacade::Instance().Shop().StoreGroupDefs();
}

const std::set<int>& ShopContext::BattleBoostersGoodIds() const {
    return BaseDataFacade::Instance().BattleBoosterModel().BoosterGoodIdsForShop();
}

std::optional<int> ShopContext::TryGetTreasuryBoosterGoodId(int boosterLevel) const {
    const int goodId = BaseDataFacade::Instance().TreasuryModel().GetNextBoosterGoodId(boosterLevel);
    // The model gives 0 when there is no next booster, and the empty optional keeps callers from
    // taking that for a good's id.
    return goodId != 0 ? std::optional(goodId) : std::nullopt;
}

// The result tells whether the timer has to start again, and until when.
Core::Rx::Observable<UpdateByTimerData> ShopContext::UpdateShopByTimer(RewardTimerType type) {
    Common::Protocol::CheckRewardTimerC2S request;
    request.RewardTimerType = type;
    return AskBeside(request, [](const auto& reply) { return NextTimer(*reply); });
}

} // namespace Game::Client::Contexts
