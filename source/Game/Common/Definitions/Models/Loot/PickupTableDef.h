#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Loot {

struct PickupItemDef {
    RECORD(PickupItemDef);

    int16_t PickupDefId = 0;
    uint8_t Group = 0; // of each group one entry drops, chosen by weight
    int16_t Weight = 0;
    int16_t Amount = 0; // 0 drops nothing
};

/// What drops when something dies or opens.
struct PickupTableDef {
    RECORD(PickupTableDef);
    int Id = 0;
    Core::List<Core::Box<PickupItemDef>> Items;
};

} // namespace Game::Common::Definitions::Models::Loot
