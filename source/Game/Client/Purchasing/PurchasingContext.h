/*
 * Declares the purchasing service, which takes orders through BuyGood and answers later through
 * two streams. Callers get no result from the call itself, so they subscribe before they buy. A
 * purchase holds its block on the interface until its outcome is known.
 */
#pragma once

#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"
#include "Game/Client/Services/ApiServiceBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Purchasing {

using Common::Protocol::Service::ApiMsgPurchase;

class PurchasingContext : public Services::ApiServiceBase<IPurchasingContext, Services::PurchaseApi> {
    using Base = Services::ApiServiceBase<IPurchasingContext, Services::PurchaseApi>;
    CLASS(PurchasingContext, Base)
    PROPERTY(LocalPrices, Core::Box<LocalShopInfo>);

public:
    PurchasingContext(Core::Dep<Messaging::IGameServerApi> serverApi, Core::Dep<Core::ILogger> logger);

    void BuyGood(int goodId) override;
    // Wraps the subject, so callers can listen but not publish. Outcomes of all purchases share
    // this stream; a listener tells them apart by GoodId.
    Core::Rx::Observable<PurchaseResult> Rewards() const override {
        return Core::Rx::Observable<PurchaseResult>(_results);
    }
    Core::Rx::Observable<Core::Ptr<const GoodDef>> NotEnoughCurrencyForPurchase() const override {
        return Core::Rx::Observable<Core::Ptr<const GoodDef>>(_notEnoughCurrency);
    }
    const GoodDef& GetGoodById(int goodId) const override;
    Core::Ptr<const GoodDef> FindBestCurrencyGoodDef(int amount, ResourceType currency) const override;

protected:
    // Registers OnModel for the server's initial model, which brings the local prices.
    void OnInitialize() override { Handle(&PurchasingContext::OnModel); }

private:
    void OnModel(const Core::Ref<const ApiMsgPurchase::ClientModelInitS2C>& message);
    void BuyInStore(const GoodDef& good);
    /// `onEnd` runs before the outcome is told.
    void BuyFromServer(int goodId, std::function<void()> onEnd);
    // A bundle means that the good was bought. Without one, `hasFailed` separates an error from a
    // player who declined.
    void Tell(int goodId, std::optional<RewardBundle> bundle, bool hasFailed = false);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<IStorePurchasing> _store = Core::Service;
    Core::Dep<AsyncOperationBlocker::IAsyncOperationBlocker> _blocker = Core::Service;
    // Created in the constructor, so subscribing works before OnInitialize.
    Core::Ref<Core::Rx::ISubject<PurchaseResult>> _results;
    Core::Ref<Core::Rx::ISubject<Core::Ptr<const GoodDef>>> _notEnoughCurrency;
};

} // namespace Game::Client::Purchasing
