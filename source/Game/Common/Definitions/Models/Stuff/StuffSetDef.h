#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Common::Definitions::Models::Stuff {

/// Several rewards under one stuff id; some may be sets again.
struct StuffSetDef {
    RECORD(StuffSetDef);
    int Id = 0;
    Core::List<Core::Box<StuffRewardDescription>> Stuffs;
};

} // namespace Game::Common::Definitions::Models::Stuff
