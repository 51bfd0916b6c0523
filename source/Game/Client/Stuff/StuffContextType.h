#pragma once

#include "Core/Base/Enum.h"

namespace Game::Client::Stuff {

/// Where a thing is shown; content names these.
ENUM(StuffContextType, int, None, SmallReward, BigReward, PurchaseBigWindow = 11, OwningSmall = 21,
     OwningFull, Currency, Common = 106, QuestIcon, QuestReward, ShopOffers);

} // namespace Game::Client::Stuff
