/*
 * Groups the definitions that belong to no larger section, from licences and currency to ads and
 * friend gifts. Licences form a collection; each of the other fields is a single boxed object that
 * describes its whole feature.
 */
#pragma once

#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Definitions/Models/Badges/BadgesDef.h"
#include "Game/Common/Definitions/Models/BattleBoosters/BattleBoostersDef.h"
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"
#include "Game/Common/Definitions/Models/DailyReward/DailyLoginRewardDef.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/FriendGifts/FriendGiftsDef.h"
#include "Game/Common/Definitions/Models/Licences/LicenceDef.h"
#include "Game/Common/Definitions/Models/StoreShop/StorageDef.h"
#include "Game/Common/Definitions/Models/StoreShop/VipPassDef.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"

namespace Game::Common::Definitions::Models::Dto {

struct DefinitionCommonDto {
    RECORD(DefinitionCommonDto);

    Defs<Licences::LicenceDef> LicenceDefs;
    // The type is qualified because the member takes the same name, which would otherwise change
    // its meaning within the struct.
    Core::Box<StoreShop::VipPassDef> VipPassDef;
    // No include is named after this type; it comes in through one of the others.
    Core::Box<StoreShop::CurrencyDef> CurrencyDef;
    Core::Box<Badges::BadgesDef> BadgesDef;
    Core::Box<DailyReward::DailyLoginRewardDef> DailyLoginRewardDef;
    Core::Box<Ads::AdsDef> Ads;
    Core::Box<StoreShop::StorageDef> StorageDef;
    Core::Box<Treasury::TreasuryDef> TreasuryDef;
    Core::Box<BattleBoosters::BattleBoostersDef> BattleBoostersDef;
    Core::Box<BattleRewards::BattleRewardsDef> BattleRewardsDef;
    Core::Box<FriendGifts::FriendGiftsDef> FriendGiftsDef;
};

} // namespace Game::Common::Definitions::Models::Dto
