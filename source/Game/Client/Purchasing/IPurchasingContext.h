#pragma once

#include "Game/Client/Services/IApiService.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"
#include "Game/Common/Definitions/Models/StoreShop/LocalShopInfo.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Client::Purchasing {

using Common::Definitions::Enums::ResourceType;
using Common::Definitions::Models::StoreShop::GoodDef;
using Common::Definitions::Models::StoreShop::LocalShopInfo;
using Common::Definitions::Models::Stuff::RewardList;

ENUM(PurchaseOperationState, int, None, NotPurchased = 300, Purchased);

struct StorePurchaseOperation {
    int GoodId = 0;
    PurchaseOperationState PurchaseState = PurchaseOperationState::None;

    bool IsPurchased() const { return PurchaseState == PurchaseOperationState::Purchased; }
};

/// What was given together.
struct RewardBundle {
    RewardList Rewards;
};

struct PurchaseResult {
    StorePurchaseOperation Operation;
    std::optional<RewardBundle> Bundle; // none when nothing was bought
    bool HasFailed = false;             // else it was the player who didn't want to
};

/// Buys what the shop sells, for the game's currencies and for money.
class IPurchasingContext : public Services::IApiService {
public:
    /// The outcome comes by Rewards, or by NotEnoughCurrencyForPurchase.
    virtual void BuyGood(int goodId) = 0;
    /// Of all purchases, whoever asked for them.
    virtual Core::Rx::Observable<PurchaseResult> Rewards() const = 0;
    virtual Core::Rx::Observable<Core::Ptr<const GoodDef>> NotEnoughCurrencyForPurchase() const = 0;

    virtual const GoodDef& GetGoodById(int goodId) const = 0;
    /// The pack to offer to a player who needs that much. Empty when none is sold.
    virtual Core::Ptr<const GoodDef> FindBestCurrencyGoodDef(int amount, ResourceType currency) const = 0;
    /// The prices in the player's country; may be absent. Whoever asks hears of changes.
    virtual const Core::Box<Common::Definitions::Models::StoreShop::LocalShopInfo>& LocalPrices() const = 0;
};

} // namespace Game::Client::Purchasing
