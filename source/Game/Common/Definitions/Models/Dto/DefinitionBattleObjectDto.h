/*
 * Groups the definitions of what a level can contain besides its players: obstacles, traps, enemy
 * views, pickups and pickup tables.
 */
#pragma once

#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"
#include "Game/Common/Definitions/Models/Loot/PickupTableDef.h"

namespace Game::Common::Definitions::Models::Dto {

struct DefinitionBattleObjectDto {
    RECORD(DefinitionBattleObjectDto);

    Defs<Level::ObstacleDef> ObstacleDefs;
    Defs<Level::TrapDef> TrapDefs;
    // An enemy subtype holds only an EnemyViewDefId and looks its view up by it.
    Defs<Enemies::EnemyViewDef> EnemyViewDefs;
    Defs<Loot::PickupDef> PickupDefs;
    Defs<Loot::PickupTableDef> PickupTableDefs;
};

} // namespace Game::Common::Definitions::Models::Dto
