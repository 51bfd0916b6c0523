#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Records/Record.h"
#include "Game/Client/Contexts/Shop/SpecialOffer.h"

namespace Game::Client::Contexts {

ENUM(OrderingSteps, int, BySlots, ByCurrency, ByContentType, ByPriority, ByExpireTime, ByProfitability,
     ByPrice);
ENUM(OrderingDirection, int, Ascending, Descending);

/// In which order offers are put forward.
struct OfferOrderingConfig {
    RECORD(OfferOrderingConfig);

    struct Step {
        RECORD(Step);
        Contexts::OrderingSteps OrderingStep = Contexts::OrderingSteps::BySlots;
        Contexts::OrderingDirection OrderingDirection = Contexts::OrderingDirection::Ascending;
    };

    Core::List<Step> OrderingStepsInfo;
    Core::Map<int, int> SlotsWeights; // by group
    int DefaultSlotWeight = 0;
    Core::Map<Common::Definitions::Enums::ResourceType, int> CurrencyWeights;
    int DefaultCurrencyWeight = 0;
    Core::Map<ContentTypeCode, int> ContentTypeWeights;
    int DefaultContentTypeWeight = 0;
};

class OfferOrderingSettingsAdapter {
public:
    /// It comes with the content.
    void Use(OfferOrderingConfig config) { _config = std::move(config); }

    /// Those that have expired first, then the largest goods, then by the configured steps; by priority
    /// without them.
    SpecialOfferList OrderOffersDueToSettings(SpecialOfferList offers, Core::DateTime serverNow) const;

private:
    int64_t KeyOf(OrderingSteps step, const SpecialOffer& offer) const;

    Core::Dep<Core::ILogger> _log = Core::Service;
    std::optional<OfferOrderingConfig> _config;
};

} // namespace Game::Client::Contexts
