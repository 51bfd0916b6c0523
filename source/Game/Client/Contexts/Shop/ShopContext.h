#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"

#include <set>

namespace Game::Client::Contexts {

using Common::Protocol::RewardTimerType;
using TimerLogic::UpdateByTimerData;

class IShopContext {
public:
    virtual ~IShopContext() = default;

    /// Ids of the goods in each part of the shop.
    virtual const Core::SortedMap<Common::Definitions::Models::StoreShop::StoreGroupType, Core::List<int>>&
    StoreGroupDefs() const = 0;
    virtual const std::set<int>& BattleBoostersGoodIds() const = 0;
    /// The good that sells the booster after that level; none after the last.
    virtual std::optional<int> TryGetTreasuryBoosterGoodId(int boosterLevel) const = 0;
    /// Tells the server that the timer of a daily good has run out.
    virtual Core::Rx::Observable<UpdateByTimerData> UpdateShopByTimer(RewardTimerType type) = 0;
};

class ShopContext final : public ContextBase, public IShopContext {
    CLASS(ShopContext, ContextBase, IShopContext)
public:
    using ContextBase::ContextBase;

    const Core::SortedMap<Common::Definitions::Models::StoreShop::StoreGroupType, Core::List<int>>&
    StoreGroupDefs() const override;
    const std::set<int>& BattleBoostersGoodIds() const override;
    std::optional<int> TryGetTreasuryBoosterGoodId(int boosterLevel) const override;
    Core::Rx::Observable<UpdateByTimerData> UpdateShopByTimer(RewardTimerType type) override;
};

} // namespace Game::Client::Contexts
