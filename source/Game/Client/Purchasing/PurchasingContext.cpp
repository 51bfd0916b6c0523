/*
 * Carries a purchase from the player's wish to its outcome. BuyGood sends store products through
 * the platform's store first, and checks the balance for all other goods. Both ways meet in
 * BuyFromServer, and Tell then publishes the result to those who listen to Rewards. A balance that
 * is too small ends on a subject of its own instead.
 */
#include "Game/Client/Purchasing/PurchasingContext.h"

#include "Game/Client/Analytics/BuyEvent.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/CurrencyModel.h"
#include "Game/Common/Definitions/ShopSharedModel.h"

namespace Game::Client::Purchasing {

MEMBERS(StoreProductDefinition);
MEMBERS(PurchasingContext);

using Common::Definitions::BaseDataFacade;

namespace {

constexpr auto BlockerKey = AsyncOperationBlocker::AsyncOperationBlockerCode::PurchaseOperationAwaiter;

using Goods = Common::Definitions::Derived::CurrencyModel::Goods;

/// The smallest pack that is large enough, else the largest.
Core::Ptr<const GoodDef> FirstOfAmount(const Goods& packs, int amount) {
    // The first match is the smallest only while the packs are sorted by rising amount. With packs
    // of 100, 500 and 1200, an amount of 300 gives 500, and 5000 gives 1200.
    for (const auto& pack : packs)
        if (pack->Amount >= amount) return pack;
    return packs.empty() ? nullptr : packs.back();
}

} // namespace

PurchasingContext::PurchasingContext(Core::Dep<Messaging::IGameServerApi> serverApi,
                                     Core::Dep<Core::ILogger> logger)
    : Base(std::move(serverApi), std::move(logger))
    , _results(Core::Rx::RxExtensions::CreateSubject<PurchaseResult>())
    , _notEnoughCurrency(Core::Rx::RxExtensions::CreateSubject<Core::Ptr<const GoodDef>>()) {}

void PurchasingContext::OnModel(const Core::Ref<const ApiMsgPurchase::ClientModelInitS2C>& message) {
    // A message without shop info leaves the earlier prices in place.
    if (message->LocalShopInfo) SetLocalPrices(message->LocalShopInfo);
}

const GoodDef& PurchasingContext::GetGoodById(int goodId) const {
    return BaseDataFacade::Instance().Shop().GetGoodById(goodId);
}

void PurchasingContext::BuyGood(int goodId) {
    const auto& good = GetGoodById(goodId);
    Publish(Analytics::BuyEventOf<Analytics::GameEventShopItemBuy>(good));
    // Comes before the balance check, because such a good is paid for in the store and not from
    // the balance.
    if (good.IsStoreProduct()) return BuyInStore(good);
    // A balance equal to the price is enough: at a price of 50, 50 goes on and 49 stops here.
    if (_profile->GetResourceValue(good.Currency) < good.CurrencyAmount) {
        Publish(Analytics::GameViewEventNotEnoughCurrencyScreenAction{.GoodId = goodId, .ActionName = "Buy"});
        return _notEnoughCurrency->OnNext(&good);
    }
    BuyFromServer(goodId, [] {});
}

/// The player may take his time in the store. The server gives what he has bought there.
void PurchasingContext::BuyInStore(const GoodDef& good) {
    const int goodId = good.Id;
    _blocker->IncrementBlockCount(BlockerKey);
    _blocker->SetInfinity(true);
    // Must run exactly once per purchase, to match the increment above. A refusal or a store error
    // runs it through `end`; after a successful payment BuyFromServer runs it when the server has
    // answered or the request has failed.
    const auto release = [this] {
        _blocker->SetInfinity(false);
        _blocker->DecrementBlockCount(BlockerKey);
    };
    const auto end = [this, release, goodId](bool hasFailed) {
        release();
        Tell(goodId, std::nullopt, hasFailed);
    };
    Subscriptions.Add(_store->Purchase(good.StoreProductId)
                          .Subscribe(
                              [this, release, end, goodId](bool isPurchased) {
                                  // The time spent in the store must not count against the block,
                                  // so its clock starts anew before the limit applies again. The
                                  // block itself stays until the server has answered.
                                  _blocker->ResetBlockTimeStart();
                                  _blocker->SetInfinity(false);
                                  // Not a failure: false tells listeners that the player changed
                                  // his mind.
                                  if (!isPurchased) return end(false);
                                  BuyFromServer(goodId, release);
                              },
                              [this, end](const std::exception_ptr& error) {
                                  Logger->Error("The store has failed", error);
                                  end(true);
                              }));
}

void PurchasingContext::BuyFromServer(int goodId, std::function<void()> onEnd) {
    ApiMsgPurchase::MakeInternalC2S request;
    request.GoodId = goodId;
    Request(
        request,
        [this, goodId, onEnd](const auto& reply) {
            // Released first, so that listeners to Rewards no longer find this block in place.
            onEnd();
            if (reply->Result == Common::Protocol::StatusCode::Ok)
                return Tell(goodId, RewardBundle{reply->Rewards});
            Tell(goodId, std::nullopt, true);
        },
        [this, goodId, onEnd](const std::exception_ptr&) {
            onEnd();
            Tell(goodId, std::nullopt, true);
        },
        true);
}

void PurchasingContext::Tell(int goodId, std::optional<RewardBundle> bundle, bool hasFailed) {
    using enum PurchaseOperationState;
    // Braces evaluate from left to right, so the bundle is tested before it is moved.
    _results->OnNext({{goodId, bundle ? Purchased : NotPurchased}, std::move(bundle), hasFailed});
}

Core::Ptr<const GoodDef> PurchasingContext::FindBestCurrencyGoodDef(int amount, ResourceType currency) const {
    const auto& currencies = BaseDataFacade::Instance().CurrencyModel();
    // With 500 needed and 350 owned, 150 are missing. When the player has enough already, this is
    // zero or less and the first pack will do.
    const int missing = amount - _profile->GetResourceValue(currency);
    if (currency == ResourceType::ZidaDurudud)
        return FirstOfAmount(currencies.HardCurrencyExternalStoreGoodDefs, missing);
    if (currency != ResourceType::Vudovaz) return nullptr;
    // A pack for game currency goes first, but only if it covers the whole gap and the player can
    // pay for it now; otherwise one from the external store is offered.
    for (const auto& pack : currencies.SoftCurrencyGameStoreGoodDefs)
        if (pack->Amount >= missing && _profile->GetResourceValue(pack->Currency) >= pack->CurrencyAmount)
            return pack;
    return FirstOfAmount(currencies.SoftCurrencyExternalStoreGoodDefs, missing);
}

} // namespace Game::Client::Purchasing
