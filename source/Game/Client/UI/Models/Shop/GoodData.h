#pragma once

#include "Game/Client/Contexts/Shop/SpecialOffer.h"
#include "Game/Client/Stuff/StuffData.h"

namespace Game::Client::UI::Models::Shop {

/// The parts of the shop, as the player sees them. Those up to 12 are the numbers of the definitions' groups.
ENUM(ClientStoreGroupType, int, Undefined, Offers, DailyReward, Chests, SoftCurrency, HardCurrency, Skins,
     MurbleMultipliers, BpMultipliers, Championships, VipPassReward, SuperLeague, SuperLeagueSmall,
     HighScores, OffersMedium = 1001, AdvertisingReward, Bonuses = 1008, VipPass = 10000);

/// Something that the shop shows.
struct GoodData {
    Core::Ptr<const Contexts::GoodDef> GoodDef;
    Core::Ref<Stuff::StuffData> StuffData;
    bool IsAvailable = true; // whether it can be taken now
    ClientStoreGroupType GroupType = ClientStoreGroupType::Undefined;
    std::optional<Contexts::SpecialOffer> Offer;

    friend bool operator==(const GoodData&, const GoodData&) = default;
};

} // namespace Game::Client::UI::Models::Shop
