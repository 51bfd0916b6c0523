#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Fight::StatsTracker {

ENUM(GameEntityStatType, uint8_t, None, HealthChange);

/// One change of an actor's statistics within a tick.
struct GameEntityStat {
    RECORD(GameEntityStat);

    GameEntityStatType Type = GameEntityStatType::None;
    int OwnerEntityId = 0;
    int Delta = 0;
    int ReasonEntityId = 0; // 0 for none
};

} // namespace Game::Common::Fight::StatsTracker
