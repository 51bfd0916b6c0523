#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Models/BattleEvent/BattleEventConfig.h"

namespace Game::Common::Definitions::Models::BattleEvent {

/// Switches an enemy zone on or off.
struct SpawnTrigger {
    RECORD(SpawnTrigger);
    int DelayMs = 0; // from the event
    Core::Poly<BattleEventConfigBase> BattleEvent;
};

} // namespace Game::Common::Definitions::Models::BattleEvent
