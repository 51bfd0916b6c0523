/*
 * Groups the definitions behind chests: the chests, their sequences and types, and the random
 * selection sets.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Models/Chests/ChestDef.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/Loot/RandomSelectionSetDef.h"

namespace Game::Common::Definitions::Models::Dto {

struct DefinitionChestDto {
    RECORD(DefinitionChestDto);

    Defs<Chests::ChestDef> ChestDefs;
    Defs<Chests::ChestSequenceDef> ChestSequenceDefs;
    // Keyed by the type itself, so a chest type has at most one definition.
    Core::SortedMap<Chests::ChestType, Core::Box<Chests::ChestTypeDef>> ChestTypeDefs;
    Defs<Loot::RandomSelectionSetDef> RandomSelectionSetDefs;
};

} // namespace Game::Common::Definitions::Models::Dto
