#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"

namespace Game::Common::Definitions::Models::StoreShop {

ENUM(GoodCategory, int, Undefined, Character, CharacterUpgrade, Customization, Booster, Pass, HardCurrency,
     SuperLeague = 6);
ENUM(GoodMarkerType, uint8_t, None, Discount, Bestseller, MostProfitable, NPercentLarger, TimeLimited,
     Benefit);
ENUM(GoodSize, uint8_t, Small, Medium, Large);
ENUM(GoodType, int, Regular, DailyReward, TreasuryBooster, SpecialOffer = 4, VipDailyReward, Subscription);

/// Empty for a good without a marker.
std::string_view GetLocalisationKey(GoodMarkerType markerType);

/// Something that is sold.
struct GoodDef {
    RECORD(GoodDef);

    int Id = 0;
    Enums::ResourceType Currency = Enums::ResourceType::Undefined;
    int CurrencyAmount = 0; // the price
    int StuffId = 0;        // what it gives
    int Amount = 1;         // and how much
    bool IsOnSale = false;
    int DiscountPercents = 0;
    Core::Text StoreProductId; // empty for what isn't paid with real money
    GoodMarkerType MarkerType = GoodMarkerType::None;
    Core::List<Core::Text> MarkerParams = Core::New; // for the marker's text
    GoodSize Size = GoodSize::Medium;
    StoreShop::GoodType GoodType = StoreShop::GoodType::Regular;
    bool IsOneBuy = false;
    bool IsFree = false;
    int ChampScore = 0; // championship points for buying it
    GoodCategory Category = GoodCategory::Undefined;
    int ForceUpOfferGroup = 0;

    bool IsRegular() const { return GoodType == StoreShop::GoodType::Regular; }
    bool IsDailyReward() const { return GoodType == StoreShop::GoodType::DailyReward; }
    bool IsVipDailyReward() const { return GoodType == StoreShop::GoodType::VipDailyReward; }
    /// Whether a platform's store sells it.
    bool IsStoreProduct() const { return !StoreProductId.empty(); }
    /// Whether a store knows it by that id, which may have a prefix.
    bool MarkedStoreProduct(std::string_view storeProductId) const;
    bool IsSuperLeague() const;
};

} // namespace Game::Common::Definitions::Models::StoreShop
