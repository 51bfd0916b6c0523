#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Inventory {

/// The price of one upgrade.
struct UpgradeRequirementsDef {
    RECORD(UpgradeRequirementsDef);
    int CardsAmount = 0;
    int VudovazAmount = 0;
};

struct ItemUpgradeLevelsDef {
    RECORD(ItemUpgradeLevelsDef);
    int Id = 0;
    Core::List<Core::Box<UpgradeRequirementsDef>> LevelRequirements; // by the present level
};

} // namespace Game::Common::Definitions::Models::Inventory
