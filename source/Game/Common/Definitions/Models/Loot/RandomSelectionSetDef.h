#pragma once

#include "Game/Common/Base/IntegerInterval.h"

namespace Game::Common::Definitions::Models::Loot {

struct RandomSelectionSetItem {
    RECORD(RandomSelectionSetItem);
    int StuffId = 0;
    int Weight = 1;
    Core::Box<Base::IntegerInterval> AmountInterval = Base::IntegerInterval{1, 1};
};

/// Of these the server gives one, chosen by weight.
struct RandomSelectionSetDef {
    RECORD(RandomSelectionSetDef);
    int Id = 0;
    Core::List<Core::Box<RandomSelectionSetItem>> Items;
};

} // namespace Game::Common::Definitions::Models::Loot
