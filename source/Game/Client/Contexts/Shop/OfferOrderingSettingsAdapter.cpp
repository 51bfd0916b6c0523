/*
 * Orders offers by giving each a list of numbers and comparing those lists from left to right, so
 * a later number matters only where all earlier ones are equal. KeyOf supplies the number for one
 * configured step, either a weight from the config or a value of the offer itself. The config is
 * handed in through Use, and until then priority alone decides.
 */
#include "Game/Client/Contexts/Shop/OfferOrderingSettingsAdapter.h"

namespace Game::Client::Contexts {

FIELDS(OfferOrderingConfig::Step, OrderingStep, OrderingDirection);
FIELDS(OfferOrderingConfig, OrderingStepsInfo, SlotsWeights, DefaultSlotWeight, CurrencyWeights,
       DefaultCurrencyWeight, ContentTypeWeights, DefaultContentTypeWeight);

namespace {

// The default is for keys without an entry; a weight that is listed as 0 stays 0.
template <class K> int WeightOf(const Core::Map<K, int>& weights, K key, int defaultWeight) {
    const auto weight = weights.Get(key);
    return weight ? *weight : defaultWeight;
}

} // namespace

int64_t OfferOrderingSettingsAdapter::KeyOf(OrderingSteps step, const SpecialOffer& offer) const {
    switch (step) {
    case OrderingSteps::BySlots:
        return WeightOf(_config->SlotsWeights, offer.GroupId, _config->DefaultSlotWeight);
    case OrderingSteps::ByCurrency:
        return WeightOf(_config->CurrencyWeights, offer.GoodDef->Currency, _config->DefaultCurrencyWeight);
    case OrderingSteps::ByContentType:
        return WeightOf(_config->ContentTypeWeights, offer.ContentType, _config->DefaultContentTypeWeight);
    case OrderingSteps::ByPriority: return offer.Priority;
    case OrderingSteps::ByExpireTime: return offer.ExpireTime.Ticks();
    case OrderingSteps::ByProfitability: return offer.Profitability;
    case OrderingSteps::ByPrice: return offer.GoodDef->CurrencyAmount;
    }
    // Reached by a value outside the enum. Every offer then gets the same 0, so the step has no
    // effect on the order.
    _log->Error("Unknown offer ordering step {0}", step);
    return 0;
}

SpecialOfferList OfferOrderingSettingsAdapter::OrderOffersDueToSettings(SpecialOfferList offers,
                                                                        Core::DateTime serverNow) const {
    if (offers.empty()) return offers;
    if (!_config) _log->Error("Offer ordering IOfferOrderingConfig config wasn't found");
    // serverNow is fixed for the whole sort, so an offer can't change from live to expired between
    // two comparisons.
    const auto keysOf = [&](const SpecialOffer& offer) {
        if (!_config) return std::vector<int64_t>{offer.Priority};
        // Lower keys come first, and false counts as 0. An expired offer of size 1 gives 0, -1 and
        // precedes a live one of size 3 with 1, -3, which precedes a live one of size 1 with 1,
        // -1.
        std::vector<int64_t> keys = {offer.ExpireTime > serverNow,
                                     -static_cast<int64_t>(offer.GoodDef->Size)};
        for (const auto& step : _config->OrderingStepsInfo) {
            const auto key = KeyOf(step.OrderingStep, offer);
            // Negating turns the order round: 10 and 5 become -10 and -5, so 10 comes first.
            keys.push_back(step.OrderingDirection == OrderingDirection::Ascending ? key : -key);
        }
        return keys;
    };
    // Stable, so offers with equal keys stay in the order in which they came.
    std::ranges::stable_sort(offers, {}, keysOf);
    return offers;
}

} // namespace Game::Client::Contexts
