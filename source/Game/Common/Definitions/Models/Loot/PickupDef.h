#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/ArenaResourceType.h"

namespace Game::Common::Definitions::Models::Loot {

/// Something that lies on the map to be picked up.
struct PickupDef {
    RECORD(PickupDef);

    int Id = 0;
    Core::Text Name;
    Enums::ArenaResourceType ResourceType{};
    float Value = 0;    // how much of it
    int LifetimeMs = 0; // below 1: until somebody takes it
};

} // namespace Game::Common::Definitions::Models::Loot
